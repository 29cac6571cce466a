/*
 * Declares the shared sound tables and the containers they are made from. The tables are static
 * and can be read without an instance, but they are empty until Init has run and again after
 * Destroyed.
 */
#pragma once

#include "engine/scene/Component.h"
#include "game/sound/SoundContainer.h"

namespace game {

// Makes the tables from which everything that sounds takes its sounds. They last as long as this component.
class SoundInitializer : public engine::Component {
public:
	static inline SoundTable playerSounds;
	static inline SoundTable npcSounds;
	static inline SoundTable followerSounds;
	static inline SoundTable itemSounds;
	static inline SoundTable interactablePropsSounds;
	static inline SoundTable UISounds;

	// Assigns whole tables, so a second call replaces the records instead of adding to them.
	// Handlers that copied from a table before keep the old ones.
	void Init();
	static SoundTable ConvertSoundDataAsDictionary(const std::vector<SoundData>& sounds);

protected:
	void Destroyed() override;

private:
	// Init reads all six containers, so each must be set by then.
	engine::Asset<SoundContainer> playerSoundContainer;
	engine::Asset<SoundContainer> npcSoundContainer;
	engine::Asset<SoundContainer> followerSoundContainer;
	engine::Asset<SoundContainer> itemSoundContainer;
	engine::Asset<SoundContainer> interactableSoundContainer;
	engine::Asset<SoundContainer> UISoundContainer;

	BOOST_DESCRIBE_CLASS(SoundInitializer, (engine::Component), (), (),
						 (playerSoundContainer, npcSoundContainer, followerSoundContainer, itemSoundContainer,
						  interactableSoundContainer, UISoundContainer))
};

}  // namespace game
