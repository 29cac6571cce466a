/*
 * Holds the player's profile for the whole run and tells listeners when its values change. Other
 * code writes to PlayerData directly; Frame compares it with told_, the values last announced, and
 * calls the matching Call method. Backend data come in through DataContainer, from which
 * SetPlayerData fills the profile when OnDataLoad fires. The remaining methods start a new
 * profile, gather it for storing, check a new name and lead to other screens.
 */
#include "game/account/profile/GameManager.h"

#include <algorithm>

#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/CurrencyData.h"
#include "game/account/profile/DailyObjectiveFetcher.h"
#include "game/account/profile/DefaultHouseData.h"
#include "game/account/profile/EnergySystem.h"
#include "game/core/ConstStrings.h"
#include "game/core/LoadingManager.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/ProfanityFilter.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IScreens.h"
#include "rules/CurrencyForumlas.h"
#include "rules/DataKeys.h"
#include "rules/PlayerName.h"
#include "rules/Protocol.h"
#include "rules/Utf16.h"

namespace game {

REGISTER_COMPONENT(GameManager);

void GameManager::CreateInstance() {
	Instance = &engine::Content::Load<engine::Template>("GameManager").Spawn<GameManager>();
	// Without this the profile would go with the scene in which it was created.
	Instance->Owner().KeepAcrossScenes();
}

void GameManager::Created() {
	gameplaySettings.CarControlId = engine::StoredSettings::GetInt(ConstStrings::PlayerPrefsKeys::CarControls);
	// From here on, a finished data load fills the profile without a further call.
	PlayFabDataManager::OnDataLoad.Add(this, &GameManager::SetPlayerData);
}

void GameManager::Init() {
	levelAwardContainer = ReadBackendTable<rules::LevelAwardContainer>("levels.json");
	DailyLoginAwardContainer = ReadBackendTable<rules::DailyLoginAwardContainer>("dailyLogin.json");
	// The container is an asset set in the template and has to be there before Init runs.
	DailyObjectiveFetcher::InitializeDailyObjectiveContainer(*dailyObjectiveContainer);
}

void GameManager::Destroyed() {
	// The container's data are static and would otherwise outlive this object.
	DataContainer::CleanUp();
}

void GameManager::Frame() {
	using rules::AwardType;
	// While an award of this type is under way the difference simply stays, and a later frame
	// announces it. Without an AwardSystem nothing is held back.
	const auto mayTell = [](AwardType type) {
		return !AwardSystem::Instance || !AwardSystem::Instance->IsUnderWay(type);
	};
	const auto& player = PlayerData;
	if (told_.money != player.Money() && mayTell(AwardType::Money)) CallMoneyChanged();
	if (told_.gems != player.Gems() && mayTell(AwardType::Gem)) CallGemsChanged();
	// Skip-its do not wait for an award; they are told in the next frame.
	if (told_.skipIts != player.SkipIts()) CallSkipitChanged();
	if (told_.energy != player.energy && mayTell(AwardType::Energy)) CallEnergyChange();
	if (told_.followers != player.InfluencePoint.GetValue() && mayTell(AwardType::Follower)) CallInfluanceChanged();
	// Level and experience share one announcement, so a change of either is enough.
	const bool isNewXp = told_.xp != player.xp || told_.level != player.playerLevel;
	if (isNewXp && mayTell(AwardType::Xp)) CallXPChange();
}

void GameManager::CallMoneyChanged() {
	// Noting the value before the event keeps the next Frame from announcing it again.
	told_.money = PlayerData.Money();
	GlobalEventSystem::Instance->CallEvent(GEvent::MoneyUpdated, {.intData = told_.money});
}

void GameManager::CallGemsChanged() {
	told_.gems = PlayerData.Gems();
	GlobalEventSystem::Instance->CallEvent(GEvent::GemsUpdated, {.intData = told_.gems});
}

void GameManager::CallSkipitChanged() {
	told_.skipIts = PlayerData.SkipIts();
	GlobalEventSystem::Instance->CallEvent(GEvent::SkipitUpdated, {.intData = told_.skipIts});
}

void GameManager::CallInfluanceChanged() {
	told_.followers = PlayerData.InfluencePoint.GetValue();
	// Listeners get the whole object, since its groups can hold more than an int.
	InfluenceChange(PlayerData.InfluencePoint);
}

void GameManager::CallXPChange() {
	told_.xp = PlayerData.xp;
	told_.level = PlayerData.playerLevel;
	XpChange(PlayerData.xp);
}

void GameManager::CallTitleChanged() {
	// Titles have no entry in told_, so Frame does not notice them; whoever changes one has to
	// announce it.
	TitleChanged(PlayerData.playerTitleIndex);
}

// Energy that comes back by itself goes on from what the profile says.
void GameManager::CallEnergyChange() {
	told_.energy = PlayerData.energy;
	// The copy is set before the event, so that listeners who ask EnergySystem already find the
	// new count.
	if (EnergySystem::Instance) EnergySystem::Instance->currentEnergy = PlayerData.energy;
	EnergyChange(PlayerData.energy);
}

void GameManager::SetPlayerData() {
	PlayerData.SetPlayerData(DataContainer::playFabCustomData);
}

std::map<std::string, std::string> GameManager::CreatePlayFabCustomPlayerData() {
	// Clears what an earlier profile left behind, such as owned items and finished missions.
	PlayerData = {};
	PlayFabCustomData fresh;
	fresh.equippedHouseCustomization = engine::Content::Load<DefaultHouseData>("DefaultHouseData").items;
	fresh.playerTitleIndex = -1;
	// Goes through the same path as loaded data, so the balances are taken from DataContainer here
	// too.
	PlayerData.SetPlayerData(fresh);
	using Keys = ConstStrings::PlayerDataKeys;
	// These texts have to stay readable for PlayerData::SetPlayerData, which parses them under the
	// same keys.
	return {{Keys::EquipedCar, engine::ToJsonText(fresh.selectedCar)},
			{Keys::EquipedHouseCustomization, engine::ToJsonText(fresh.equippedHouseCustomization)},
			{Keys::EquipedEmote, engine::ToJsonText(fresh.equippedEmote)},
			{Keys::OnBoardingPhase, engine::ToJsonText(fresh.onBoardingPhase)},
			{Keys::PlayerTitle, engine::ToJsonText(fresh.playerTitleIndex)}};
}

// The level only ever rises here: the container's experience is that of the login, older than any level-up since.
void GameManager::SetCurrencyChanges(const CurrencyData& currencyData) {
	// Replaces the balance instead of adding to it; Frame then announces the difference.
	PlayerData.SetMoney(currencyData.money);
	if (PlayerData.FinishedOnBoarding())
		PlayerData.energy = currencyData.energy;  // before, it is the introduction's own
	const int level = rules::CurrencyForumlas::GetPlayerLevel(static_cast<float>(DataContainer::xp));
	// With level 5 in the profile and 4 from the container, 5 stays.
	PlayerData.playerLevel = std::max(PlayerData.playerLevel, level);
}

void GameManager::UpdateOnBoardingMissionsFinished(const std::string& missionID) {
	auto& finished = PlayerData.onBoardingFinishedMissions;
	// A mission reported twice is neither listed nor sent again.
	if (std::find(finished.begin(), finished.end(), missionID) != finished.end()) return;
	finished.push_back(missionID);
	// The whole list is sent, not just the new mission.
	PlayFabController::UpdatePlayfabPlayerData(ConstStrings::PlayerDataKeys::OnBoardingMissions, finished);
}

PlayFabCustomData GameManager::GetCurrentCustomData() const {
	PlayFabCustomData data;
	data.equippedCustomization = PlayerData.equippedCustomization;
	data.equippedHouseCustomization = PlayerData.equippedHouseCustomization;
	data.onBoardingPhase = PlayerData.onBoardingPhase;
	// With no car selected, the field keeps the default of PlayFabCustomData instead of an empty
	// id.
	if (!PlayerData.selectedCar.empty()) data.selectedCar = PlayerData.selectedCar;
	data.playerTitleIndex = PlayerData.playerTitleIndex;
	data.B1 = PlayerData.B1;
	data.B2 = PlayerData.B2;
	data.B3 = PlayerData.B3;
	data.H = PlayerData.H;
	data.T1 = PlayerData.T1;
	data.T2 = PlayerData.T2;
	data.T3 = PlayerData.T3;
	data.T4 = PlayerData.T4;
	return data;
}

void GameManager::SetOnboardingMissionsFinished(std::vector<std::string> missions) {
	PlayerData.onBoardingFinishedMissions = std::move(missions);
}

// --- the name

engine::Task<std::optional<std::string>> GameManager::ChangeName(std::string name) {
	const auto& keys = LocalizationKeys::Instance();
	// The limits count UTF-16 units, so a character outside the basic plane counts twice: one
	// letter and one such emoji make 3 units and reach the minimum.
	const std::u16string units = rules::ToUtf16(name);
	const auto length = static_cast<int>(units.size());
	// Comes first, so that five spaces are reported as an empty name although their length would
	// do. A text without characters ends here too.
	if (units.find_first_not_of(u" \t\r\n\u00A0\u3000") == units.npos) co_return keys.NameEmpty;
	if (ProfanityFilter::ContainsProfanity(name) || !rules::PlayerName::IsReadable(name)) co_return keys.NameNotAllowed;
	if (length < MIN_PLAYFAB_CHAR || length > MAX_PLAYFAB_CHAR) co_return keys.NameExceededLimitation;
	// The backend is asked after the local checks have passed, so a name refused above costs no
	// request.
	const bool kept = co_await PlayFabController::ChangePlayerName(name);
	if (!kept) co_return keys.Failed;
	// No text key means that the name was accepted.
	co_return std::nullopt;
}

void GameManager::SetName() {
	IScreens::Current().AskForName();
}

void GameManager::LinkAccount() {
	// The answer may come after this object is gone; the Ref is then empty and the result is
	// dropped.
	PlayFabLogin::LinkGooglePlayAccount([manager = engine::Ref<GameManager>(this)](bool isLinked) {
		if (manager) manager->HandleLinkAccountResult(isLinked);
	});
}

void GameManager::HandleLinkAccountResult(bool isLinked) {
	const auto& keys = LocalizationKeys::Instance();
	if (isLinked)
		IScreens::Current().Tell("Success", "Successfully linked account");
	else
		IScreens::Current().Tell(keys.Error, keys.Failed);
}

// --- the way out

void GameManager::GoToMainMenu() {
	// A changed time scale would otherwise carry over into the menu.
	engine::Clock::SetScale(1);
	LevelLoading::LoadingManager::Instance().LoadScenes(*_mainMenuGroup, LevelLoading::LoadingVisual::Icon);
}

void GameManager::ExitGame() {
	engine::Program::Quit();
}

}  // namespace game
