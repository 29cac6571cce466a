/*
 * Hands the layers of a piece to a StemPlayer in every audible frame, with the takes before, now
 * and next. The player becomes the music only once a layer is to be heard, and then fades out what
 * was there. When other music replaces it, the component turns itself off.
 */
#include "engine/sound/Stems.h"

#include "engine/scene/ClassInfo.h"
#include "engine/sound/Sound.h"

namespace engine {

REGISTER_COMPONENT(Stems);

void Stems::Enabled() {
	player_ = std::make_shared<StemPlayer>();
	hasBegun_ = false;
}

void Stems::LateFrame() {
	Sound& sound = Sound::Current();
	if (!sound.IsAudible()) return;
	if (hasBegun_ && sound.Music() != player_) return SetEnabled(false);  // another piece has taken over
	std::vector<StemPlayer::Stem> turned;
	float lowPass = Mixer::Open;
	for (Stem& stem : stems) {
		turned.push_back(Turned(stem, sound.Mix().Loudness(stem.group)));
		// One filter serves the whole player, so the lowest cutoff of all the groups wins.
		lowPass = std::min(lowPass, sound.Mix().LowPass(stem.group));
	}
	const bool isHeard = std::ranges::any_of(turned, [](const auto& stem) { return stem.loudness > 0; });
	player_->Turn(std::move(turned), lowPass);
	if (!isHeard || std::exchange(hasBegun_, true)) return;
	// The former player must be set before SetMusic, since afterwards the thread of the
	// loudspeakers may read it without a lock.
	if (sound.Music()) player_->FadeOut(sound.Music());
	sound.SetMusic(player_);
}

// A layer is made when it is first to be heard; by then all others are somewhere in the middle.
StemPlayer::Stem Stems::Turned(Stem& stem, float loudness) const {
	const double seconds = stem.piece->Seconds();
	const double played = static_cast<double>(player_->Frame()) / Samples::Rate / seconds;
	const int now = static_cast<int>(played);
	constexpr double ahead = 0.7;  // of a take: then the next one is made
	std::erase_if(stem.takes, [now](const auto& entry) { return entry.first < now - 1; });
	for (const int number : {now, now + 1}) {
		// At 2.8 takes played, `now` is 2 and 0.8 is beyond 0.7, so take 3 is begun. Take 1 is
		// kept to ring on, older ones are gone.
		const bool isWanted = loudness > 0 && (number == now || played - now > ahead);
		if (isWanted && !stem.takes.contains(number)) stem.takes.emplace(number, stem.piece->Play(number));
	}
	const auto take = [&](int number) {
		const auto found = stem.takes.find(number);
		return found == stem.takes.end() ? nullptr : found->second.Ready();
	};
	return {take(now),     loudness, take(now - 1),
			take(now + 1), now,      static_cast<std::size_t>(std::llround(seconds * Samples::Rate))};
}

void Stems::Disabled() {
	Sound::Current().EndMusic(player_);
	player_.reset();
	for (Stem& stem : stems) stem.takes.clear();
}

}  // namespace engine
