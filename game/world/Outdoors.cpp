/*
 * Plays random calls around the player and muffles the ambience indoors. The Call routine and the
 * Frame update run side by side: one places the source, the other eases inside_ and passes it to
 * the mixer.
 */
#include "game/world/Outdoors.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(Outdoors);

void Outdoors::Enabled() {
	Run(Call());
}

engine::Routine Outdoors::Call() {
	using engine::Random;
	auto& source = *Get<engine::AudioSource>();
	while (true) {
		co_await engine::Seconds(Random::Range(pause.x, pause.y));
		const engine::Object* player = CityPlayer::Place();
		// The wait comes before this test, so the loop doesn't spin while there is no player.
		if (!player) continue;
		const glm::vec3 way = engine::FromEuler({0, Random::Range(0.f, 360.f), 0}) * glm::vec3(0, 0, 1);
		Owner().SetPosition(player->Position() + way * Random::Range(distance.x, distance.y));
		source.SetPitch(Random::Range(0.85f, 1.15f));
		source.PlayOneShot(*Random::Pick(calls), Random::Range(0.5f, 1.f));
	}
}

void Outdoors::Frame() {
	constexpr float SecondsToDoor = 0.5f;
	const bool isInside = CityPlayer::Character() && CityPlayer::Character()->inHouse;
	// The whole way from 0 to 1 takes half a second of real time.
	inside_ = engine::MoveTowards(inside_, isInside ? 1.f : 0.f, engine::Clock::RealDelta() / SecondsToDoor);
	Muffle(inside_);
}

void Outdoors::Disabled() {
	// The mixer is shared, so the muffling would outlast this component.
	Muffle(0);
}

void Outdoors::Muffle(float part) const {
	engine::Mixer& mixer = engine::Sound::Current().Mix();
	mixer.Set("Ambience", loudnessIndoors * part);
	// Interpolates by ratio: 0 gives Open, 1 gives lowPassIndoors, and one half gives their
	// geometric mean.
	mixer.Set("LowPassAmbience", engine::Mixer::Open * std::pow(lowPassIndoors / engine::Mixer::Open, part));
}

}  // namespace game
