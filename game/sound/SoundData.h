#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/sound/SoundClip.h"
#include "game/core/kinds/Sounds.h"

namespace game {

// What whoever makes a sound stands on.
enum class Ground { Any, Stone, Grass, Wood };
BOOST_DESCRIBE_ENUM(Ground, Any, Stone, Grass, Wood)

// One way in which a sound of the game can be heard.
struct SoundData {
	Sounds sound = Sounds::PlayerSprintingSound;
	engine::Asset<engine::SoundClip> clip;
	bool loop = false;
	bool playOnAwake = false;
	bool isMusic = false;  // these two are heard alike everywhere
	bool isUI = false;
	float volume = 0;  // 0 means 1
	Ground ground = Ground::Any;
	std::string group;       // of the mixer; none: that of music or of sounds
	bool isFanfare = false;  // the music steps back for it
	bool atOnce = false;     // also while it is heard already, where others come a moment later
};
BOOST_DESCRIBE_STRUCT(SoundData, (),
					  (sound, clip, loop, playOnAwake, isMusic, isUI, volume, ground, group, isFanfare, atOnce))

// Shared by all who can make the sound, since it is counted how often each one plays.
using SoundRecord = std::shared_ptr<const SoundData>;
// A sound may have several records; one of them is drawn each time.
using SoundTable = std::map<Sounds, std::vector<SoundRecord>>;

}  // namespace game
