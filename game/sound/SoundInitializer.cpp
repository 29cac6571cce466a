/*
 * Turns authored lists of sounds into tables that are looked up by sound. Init fills the six
 * static tables from their containers, and Destroyed empties them, since static members would
 * otherwise outlive the component.
 */
#include "game/sound/SoundInitializer.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_ASSET(SoundContainer);
REGISTER_COMPONENT(SoundInitializer);

void SoundInitializer::Init() {
	playerSounds = ConvertSoundDataAsDictionary(playerSoundContainer->sounds);
	npcSounds = ConvertSoundDataAsDictionary(npcSoundContainer->sounds);
	followerSounds = ConvertSoundDataAsDictionary(followerSoundContainer->sounds);
	itemSounds = ConvertSoundDataAsDictionary(itemSoundContainer->sounds);
	interactablePropsSounds = ConvertSoundDataAsDictionary(interactableSoundContainer->sounds);
	UISounds = ConvertSoundDataAsDictionary(UISoundContainer->sounds);
}

// Entries of one sound gather under one key in their authored order, so three of them give three
// records to draw from. Each record is made once here and then shared, which lets the manager
// count by address how often it plays.
SoundTable SoundInitializer::ConvertSoundDataAsDictionary(const std::vector<SoundData>& sounds) {
	SoundTable table;
	for (const SoundData& data : sounds) table[data.sound].push_back(std::make_shared<const SoundData>(data));
	return table;
}

void SoundInitializer::Destroyed() {
	for (SoundTable* table :
		 {&playerSounds, &npcSounds, &followerSounds, &itemSounds, &interactablePropsSounds, &UISounds}) {
		table->clear();
	}
}

}  // namespace game
