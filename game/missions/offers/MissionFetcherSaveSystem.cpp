/*
 * Stores the offers as one JSON text under a single key in the settings. Load parses it and then
 * prunes what no longer fits; a text that fails to parse is logged and gives empty data, which the
 * fetcher fills anew.
 */
#include "game/missions/offers/MissionFetcherSaveSystem.h"

#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "game/core/ConstStrings.h"
#include "game/missions/MissionTaskKinds.h"

namespace game {
namespace {

using Settings = engine::StoredSettings;
const char* const Key = ConstStrings::PlayerPrefsKeys::MissionFetcher;

}  // namespace

bool MissionFetcherSaveSystem::ContainsData() {
	return Settings::Has(Key);
}

MissionFetcherSaveData MissionFetcherSaveSystem::Load(std::size_t writtenMissions) {
	MissionFetcherSaveData data;
	try {
		data = engine::ParseJson<MissionFetcherSaveData>(Settings::GetText(Key));
	} catch (const std::exception& error) {
		engine::Log::Error("The missions on offer can't be read, so there are new ones: {}", error.what());
		return {};
	}
	// With 20 written missions, places 0 to 19 stay, while -1 and 20 go.
	const auto isGone = [&](int place) { return place < 0 || place >= static_cast<int>(writtenMissions); };
	std::erase_if(data.completedMissions, isGone);
	std::erase_if(data.fetchedMissions, isGone);
	// The null test has to come first, as the stages are read through the pointer.
	std::erase_if(data.randomFetchedMissions, [](const auto& mission) { return !mission || mission->stages.empty(); });
	return data;
}

void MissionFetcherSaveSystem::Save(const MissionFetcherSaveData& data) {
	Settings::SetText(Key, engine::ToJsonText(data, {.enumNames = true}));
}

}  // namespace game
