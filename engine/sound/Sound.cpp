/*
 * Keeps a list of voices, one for each sound being played, and moves them on by real time in
 * BeginFrame, with or without loudspeakers. LateFrame then works out how loud each is and serves
 * the loudest first; a voice that loses its loudspeaker keeps its time and may come back at the
 * right place. A voice leaves the list when it ends, is stopped or has lost its source.
 */
#include "engine/sound/Sound.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/StemPlayer.h"

namespace engine {

namespace {
constexpr float Inaudible = 0.002f;

// Full as far as `full`, then one over the distance, bent so that it reaches zero at `silent`.
// With full 2 and silent 10, a distance of 4 gives 2 / 4 * (1 - 0.25) = 0.375.
float Fading(float distance, float full, float silent) {
	if (distance <= full) return 1;
	return full / distance * (1 - InverseLerp(full, silent, distance));
}
}  // namespace

Sound::Sound() = default;
Sound::~Sound() = default;

void Sound::Open(std::unique_ptr<Loudspeakers> loudspeakers) {
	// The speaker numbers belong to the old loudspeakers and must be given back before those go.
	// The voices themselves stay, and LateFrame can start them on the new ones.
	for (Voice& voice : voices_) Silence(voice);
	loudspeakers_ = std::move(loudspeakers);
	if (loudspeakers_) loudspeakers_->Stream(music_);
}

void Sound::SetListener(AudioListener& listener) {
	listener_ = &listener;
}

void Sound::SetMusic(std::shared_ptr<StemPlayer> music) {
	music_ = std::move(music);
	if (loudspeakers_) loudspeakers_->Stream(music_);
}

void Sound::EndMusic(const std::shared_ptr<StemPlayer>& music) {
	// When another player has taken over already, its music is left alone.
	if (music_ == music) SetMusic(nullptr);
}

// --- what the sources ask for

int Sound::Play(AudioSource& source, const SoundClip& clip, float volume, bool isMain) {
	voices_.push_back({++lastId_, clip, &source, volume, isMain});
	return lastId_;
}

bool Sound::IsPlaying(int id) const {
	return std::ranges::find(voices_, id, &Voice::id) != voices_.end();
}

void Sound::Stop(int id) {
	const auto voice = std::ranges::find(voices_, id, &Voice::id);
	if (voice == voices_.end()) return;
	Silence(*voice);
	voices_.erase(voice);
}

void Sound::StopAll(const AudioSource& source) {
	std::erase_if(voices_, [&](Voice& voice) {
		const bool its = !voice.source || voice.source.Get() == &source;
		if (its) Silence(voice);
		return its;
	});
}

void Sound::Silence(Voice& voice) {
	// A voice has a number only while there are loudspeakers, so the pointer needs no check here.
	// Setting it to -1 makes a second call harmless.
	if (voice.speaker >= 0) loudspeakers_->Stop(std::exchange(voice.speaker, -1));
}

// --- the frame

void Sound::BeginFrame() {
	// Sound goes on in a pause, and so does its time.
	std::erase_if(voices_, [this](Voice& voice) {
		const double length = voice.clip.Seconds();
		const bool loops = voice.source && voice.isMain && voice.source->Loops();
		// A negative pitch counts as standing still, so time never runs backwards.
		if (voice.source) voice.place += static_cast<double>(Clock::RealDelta() * std::max(voice.source->Pitch(), 0.f));
		// A loop of 2 seconds that has come to 2.5 goes on from 0.5, and so never reaches its end
		// below.
		if (loops) voice.place = std::fmod(voice.place, length);
		// Without its source a voice is cut off at once, unlike one that has come to its end.
		if (!voice.source) return Silence(voice), true;
		// What is shorter than a frame must be heard before it is over.
		if (voice.place < length - 1e-6 || !voice.hasBegun) return false;
		// The loudspeakers may be a moment behind; the end isn't cut off.
		if (voice.speaker >= 0) loudspeakers_->LetGo(voice.speaker);
		return true;
	});
}

void Sound::LateFrame() {
	for (Voice& voice : voices_) voice.hasBegun = true;
	if (!loudspeakers_) return;
	FindLoudspeakersAgain();
	struct Heard {
		Voice* voice;
		Loudspeakers::Setting setting;
	};
	// Points into voices_, so nothing may be added there or erased until this frame's work is
	// done.
	std::vector<Heard> heard;
	for (Voice& voice : voices_) {
		if (voice.source) heard.push_back({&voice, SettingOf(voice)});
	}
	// Stable, so that equally loud sounds keep their order and don't take the voices from each
	// other frame by frame.
	std::ranges::stable_sort(heard, std::greater(), [](const Heard& one) { return one.setting.loudness; });

	// Voices are given back before the next loop starts others, so that the loudest find one free.
	for (std::size_t i = 0; i < heard.size(); ++i) {
		if (i >= Loudspeakers::Voices || heard[i].setting.loudness < Inaudible) Silence(*heard[i].voice);
	}
	for (const auto& [voice, setting] : heard) {
		if (voice->speaker >= 0) {
			loudspeakers_->Change(voice->speaker, setting);
		} else if (setting.loudness >= Inaudible) {
			// Clips made only now still begin with their beginning, unless it is long ago.
			const double from = voice->place < 0.3 ? 0 : voice->place;
			// While the samples are still being made this gives nothing, and the next frame asks
			// again.
			if (const auto samples = voice->clip.Ready()) voice->speaker = loudspeakers_->Start(samples, setting, from);
		}
	}
}

// What sounds goes on from where it is by now.
void Sound::FindLoudspeakersAgain() {
	constexpr double Every = 5;  // seconds
	if (Clock::RealNow() < nextLook_) return;
	nextLook_ = Clock::RealNow() + Every;
	if (loudspeakers_->AreConnected()) return;
	// If no others can be opened, the old ones stay until the next look.
	if (auto others = Loudspeakers::Open()) Open(std::move(others));
}

Loudspeakers::Setting Sound::SettingOf(const Voice& voice) const {
	const AudioSource& source = *voice.source;
	Loudspeakers::Setting setting;
	setting.loudness = source.IsMuted() ? 0 : voice.volume * source.Volume() * mixer_.Loudness(source.Group());
	setting.pitch = source.Pitch();
	setting.lowPass = mixer_.LowPass(source.Group());
	setting.loop = voice.isMain && source.Loops();
	setting.inSpace = source.IsInSpace();
	if (!setting.inSpace) return setting;
	const glm::vec3 place = source.Owner().Position();
	// The length of this position serves as the distance below; without a listener it is measured
	// from the origin of the world.
	setting.position = listener_ ? listener_->Hear(place) : place;
	setting.size = source.MinDistance();
	setting.loudness *= Fading(glm::length(setting.position), source.MinDistance(), source.MaxDistance());
	return setting;
}

}  // namespace engine
