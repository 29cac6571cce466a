#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Task.h"
#include "rules/Protocol.h"

namespace game {

// Loads all that the game needs of the backend into the DataContainer, right after the sign-in and in a fixed order.
class PlayFabDataManager {
public:
	// False when this build is too old to go on; the player has been told. Throws when what was loaded can't be used.
	static engine::Task<bool> TryInitializePlayfabData(rules::protocol::PlayerInfoPayload payload);

	// What a feature reads for itself at every login, once the catalogue and the player are there. It says so for good:
	//   const PlayFabDataManager::AtLogin friends([](auto payload) -> engine::Task<> { ... });    in its .cpp
	using LoginReader = std::function<engine::Task<>(rules::protocol::PlayerInfoPayload)>;
	struct AtLogin {
		explicit AtLogin(LoginReader read) { Readers().push_back(std::move(read)); }
	};

	// The tables of the catalogue are made.
	static inline engine::Event<> OnThrowableDataFetched;
	// An existing player's data is in the DataContainer.
	static inline engine::Event<> OnDataLoad;

	// Reads the player's items afresh.
	static engine::Task<> GetInventoryDataAsync();

private:
	using Records = std::map<std::string, rules::protocol::UserDataRecord>;
	using Items = std::vector<rules::ItemInstance>;
	static std::vector<LoginReader>& Readers();

	// --- the title
	static engine::Task<> GetTitleData();
	static bool NeedsForceUpdate();
	static void AskForUpdate();
	static engine::Task<> GetAndFilterCatalogItems();
	static engine::Task<bool> FetchCatalogue();

	// --- the player
	static void SetProfileCurrencyValues(const std::map<std::string, int>& balances,
										 const std::map<std::string, rules::protocol::RechargeTime>& rechargeTimes);
	static void SetupPlayerName(const rules::protocol::PlayerProfile& profile);
	static engine::Task<> InitPlayerData(Records userData, Items inventory);
	static bool CheckIfPlayerExists(const Records& userData);
	static engine::Task<> CreatePlayer();
	static engine::Task<> CreateAndSetShortName();
	static void SetCustomizationData(std::map<std::string, std::string>& data);
	static void GetPlayerInventoryItems(const Items& items);

	// --- the features' records
	static engine::Task<> LetFeaturesRead(rules::protocol::PlayerInfoPayload payload);
	static void SetVideoEditorData(const Records& readOnly);
	static void SetStudioData(const Records& readOnly);
	static engine::Task<> InitMeetAndGreetData(Records readOnly);
	static engine::Task<> InitCheckinData(Records readOnly);
	static engine::Task<> InitDailyObjectives(Records readOnly);
};

}  // namespace game
