#include "engine/sound/Stems.h"

#include "engine/scene/ClassInfo.h"
#include "engine/sound/Sound.h"
#include "engine/sound/StemPlayer.h"

namespace engine {

REGISTER_COMPONENT(Stems);

void Stems::Enabled() {
	player_ = std::make_shared<StemPlayer>();
	Sound::Current().SetMusic(player_);
}

void Stems::LateFrame() {
	Sound& sound = Sound::Current();
	if (!sound.IsAudible()) return;
	std::vector<StemPlayer::Stem> turned;
	float lowPass = Mixer::Open;
	for (const Stem& stem : stems) {
		// A layer is made when it is first to be heard; by then all others are somewhere in the middle.
		const float loudness = sound.Mix().Loudness(stem.group);
		turned.push_back({loudness > 0 ? stem.clip->Ready() : nullptr, loudness});
		lowPass = std::min(lowPass, sound.Mix().LowPass(stem.group));
	}
	player_->Turn(std::move(turned), lowPass);
}

void Stems::Disabled() {
	Sound::Current().EndMusic(player_);
	player_.reset();
}

}  // namespace engine
