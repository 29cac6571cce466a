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
	// With `isLogin` off only the account is read anew.
	static engine::Task<bool> TryInitializePlayfabData(rules::protocol::PlayerInfoPayload payload, bool isLogin = true);

	// What a feature reads for itself once the catalogue and the player are there: at every login, or of the account,
	// which each new city reads, too. It says so for good:
	//   const PlayFabDataManager::OfAccount friends([](auto payload) -> engine::Task<> { ... });    in its .cpp
	using Reader = std::function<engine::Task<>(rules::protocol::PlayerInfoPayload)>;
	struct AtLogin {
		explicit AtLogin(Reader read) { Readers().push_back({std::move(read), true}); }
	};
	struct OfAccount {
		explicit OfAccount(Reader read) { Readers().push_back({std::move(read), false}); }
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
	struct Feature {
		Reader read;
		bool atLoginOnly = false;
	};
	static std::vector<Feature>& Readers();

	// --- the title
	static engine::Task<> GetTitleData();
	static bool NeedsForceUpdate();
	static void AskForUpdate();
	static engine::Task<> GetAndFilterCatalogItems();
	static engine::Task<bool> FetchCatalogue();

	// --- the player
	static void ForgetAccount();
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
	static engine::Task<> LetFeaturesRead(rules::protocol::PlayerInfoPayload payload, bool isLogin);
	static void SetVideoEditorData(const Records& readOnly);
	static void SetStudioData(const Records& readOnly);
	static engine::Task<> InitMeetAndGreetData(Records readOnly);
	static engine::Task<> InitCheckinData(Records readOnly);
	static engine::Task<> InitDailyObjectives(Records readOnly);
};

}  // namespace game
