#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/sound/SoundData.h"

namespace game {

// Plays what a thing that makes sounds says, at the place of its own object.
//   player.Owner().Add<SoundHandler>().Initialize(player, SoundInitializer::playerSounds);
class SoundHandler : public engine::Component {
public:
	void Initialize(ISoundEntity& entity, const SoundTable& table);
	void Initialize(ISoundEntity& entity, Sounds sound, const std::vector<SoundRecord>& records);
	// What is there already stays as it is.
	void AddSounds(const SoundTable& table) { soundData.insert(table.begin(), table.end()); }
	void AddSounds(Sounds sound, const std::vector<SoundRecord>& records) { soundData.emplace(sound, records); }

	void PlaySound(Sounds sound);
	void StopSound(Sounds sound);
	// From now on it sounds as on that.
	void SetGround(Ground ground) { ground_ = ground; }
	// From now on sounds stay where they began, and outlive the object.
	void SetParentNull() { parentNull = true; }

private:
	void Listen(ISoundEntity& entity);

	SoundTable soundData;
	bool parentNull = false;
	Ground ground_ = Ground::Stone;

	BOOST_DESCRIBE_CLASS(SoundHandler, (engine::Component), (), (), ())
};

}  // namespace game
