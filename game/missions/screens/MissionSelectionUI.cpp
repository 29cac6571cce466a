/*
 * Keeps the list of missions on offer and decides whether one may begin. Offers come from the
 * fetcher, and ShowOffers turns them into spawned buttons again whenever the fetcher reports a
 * change. A press leads to InitMission or InitTutorialMission, which both ask CanLoadMission and
 * MayTake before they hand the mission to MissionsInitializer and close the screens. A mission
 * interrupted when the game was closed waits in left_ until OfferLeftMission asks about it or
 * InitMission takes it up. Created has to run first, because it builds the fetcher.
 */
#include "game/missions/screens/MissionSelectionUI.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/ActiveMissions.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/offers/MissionFetcher.h"
#include "game/missions/screens/MissionDialog.h"
#include "game/missions/screens/MissionSelectButton.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/missions/screens/QuickMissionPopup.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/Phone.h"
#include "game/ui/UIManager.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/CurrencyForumlas.h"
#include "rules/Energy.h"

namespace game {

REGISTER_COMPONENT(MissionSelectionUI);

using rules::CurrencyForumlas;

// Defined here and not in the header, where MissionFetcher is only declared: the unique_ptr needs
// the whole type to delete it.
MissionSelectionUI::MissionSelectionUI() = default;
MissionSelectionUI::~MissionSelectionUI() = default;

void MissionSelectionUI::Created() {
	Instance = this;
	// A card works out its reward texts once, in SetData, so a change of boosters has to draw the
	// cards anew.
	GlobalEventSystem::Instance->Listen(GEvent::BoostersChanged, this, &MissionSelectionUI::ShowOffers);
	GlobalEventSystem::Instance->Listen(GEvent::MissionNotifcationEvent, this,
										&MissionSelectionUI::UpdateWhatCanBeTaken);
	engine::Console::Add("DrawMission", "Draws the specified mission", this, &MissionSelectionUI::DrawMission);
	engine::Console::Add("DrawAllMissions", "Draws all missions", this, &MissionSelectionUI::DrawAllMissions);
	engine::Console::Add("LogMission", "Writes a mission into the log, by its number", this,
						 &MissionSelectionUI::LogMission);
	Initialize();
	Run(CheckOffers());
	const auto left = ActiveMissions::Load().missionDataHolder;
	// Only the first saved mission is kept. It must be set before OfferLeftMission starts, as that
	// routine ends at once when left_ is empty.
	if (!left.empty()) left_ = left.front();
	Run(OfferLeftMission());
	// Once the phone can show that there is something to do.
	Later(1, [] { GlobalEventSystem::Instance->CallEvent(GEvent::MissionNotifcationEvent); });
}

void MissionSelectionUI::Initialize() {
	fetcher_ = std::make_unique<MissionFetcher>(*missionContainer);
	// The fetcher is listened to before the first drawing, so later changes of the offers arrive
	// without anybody asking.
	fetcher_->OnOffersChanged.Add(this, &MissionSelectionUI::ShowOffers);
	ShowOffers();
}

// --- the offers

engine::Routine MissionSelectionUI::CheckOffers() {
	while (!CityPlayer::HasBegun()) co_await engine::NextFrame();
	fetcher_->ReplaceHopeless();
}

void MissionSelectionUI::ShowOffers() {
	const auto offers = fetcher_->GetCurrentMissions();
	// Leaves before anything is cleared, so without offers the earlier buttons stay. It also makes
	// sure that front() below has a button to give.
	if (offers.empty() || !MissionsInitializer::Instance) return;
	ClearMissionSelectButtons();
	for (const Offer& offer : offers) DrawMissionButton(offer);
	// Keys begin where a mission is taken, not where it tells more about itself.
	if (auto* screen = missionsList->GetInParents<engine::FocusArea>())
		screen->first = missionSelectButtons.front()->GetAcceptButton();
}

MissionSelectButton& MissionSelectionUI::DrawMissionButton(Offer mission) {
	auto& button = missionSelectButton->Spawn<MissionSelectButton>(missionsList);
	button.SetData(*mission);
	button.SetCanBeTaken(MissionsInitializer::Instance->CanLoadMission());
	// The handlers hold their own shared pointer to the mission, so its data lives as long as they
	// do, even when the fetcher has let go of it. Tutorial missions take another way because their
	// button has to be removed by hand.
	button.OnAccept.Add(
		this, [this, mission] { mission->IsTutorial() ? InitTutorialMission(mission) : InitMission(mission); });
	button.OnDetails.Add(this,
						 [mission] { MissionTrackingUI::Instance->GetMissionDialog().ShowMissionDetails(*mission); });
	missionSelectButtons.emplace_back(&button);
	return button;
}

MissionSelectButton& MissionSelectionUI::DrawCustomMissionButton(Offer mission) {
	return DrawMissionButton(std::move(mission));
}

void MissionSelectionUI::ReEnableTutorialMission(Offer mission) {
	// Gives back the same amount that the card shows as its cost and that MayTake asks for.
	PlayerData::Current().energy += CurrencyForumlas::GetMissionEnergy(mission->missionDifficulty);
	DrawCustomMissionButton(std::move(mission));
}

engine::Button* MissionSelectionUI::GetAcceptButton() const {
	for (const auto& button : missionSelectButtons) {
		// A reference can be empty while it is still in the list, so the first one that holds a
		// button counts.
		if (button) return button->GetAcceptButton();
	}
	return nullptr;
}

// One mission at a time.
void MissionSelectionUI::UpdateWhatCanBeTaken() {
	for (const auto& button : missionSelectButtons) {
		if (button) button->SetCanBeTaken(MissionsInitializer::Instance->CanLoadMission());
	}
}

void MissionSelectionUI::ClearMissionSelectButtons() {
	for (const auto& button : missionSelectButtons) {
		// The objects have to be destroyed before the list is cleared, as the list is how they are
		// found.
		if (button) button->Owner().Destroy();
	}
	missionSelectButtons.clear();
}

void MissionSelectionUI::UpdateMission(const MissionData& missionToRemove, bool quickShowMission) {
	fetcher_->OnMissionEnded(missionToRemove);
	// The one that is over is still leaving.
	if (quickShowMission) Later(0.1, &MissionSelectionUI::QuickShowMissionFromAvailableMissions);
}

void MissionSelectionUI::QuickShowMissionFromAvailableMissions() {
	// There may be nothing to fetch, and another mission may have begun during the short delay
	// before this runs. Accepting in the popup goes through InitMission, so energy and storage are
	// checked there and not here.
	const Offer mission = fetcher_->FetchRandomMissionFromFetchedMissions();
	if (!mission || !MissionsInitializer::Instance->CanLoadMission()) return;
	quickMissionPopup->Show(*mission, {this, &MissionSelectionUI::InitMission, mission});
}

// Whoever closed the game in the middle of a mission may go on with it for nothing, once no screen is in the way.
engine::Routine MissionSelectionUI::OfferLeftMission() {
	constexpr float Calm = 1.5f;  // seconds
	// Counts the time without a break in which the player is free. One busy frame sets it back: at
	// 0.02 seconds a frame it takes about 75 free frames in a row. The loop also ends as soon as
	// InitMission has emptied left_.
	for (float calm = 0; left_ && calm < Calm; calm += engine::Clock::Delta()) {
		co_await engine::NextFrame();
		// HasBegun stands first, so the rest isn't asked before the player is in the city.
		const bool isFree = CityPlayer::HasBegun() && MissionsInitializer::Instance->CanLoadMission() &&
							!fetcher_->GetCurrentMissions().empty() && !engine::Focus::Current().Area() &&
							Controls::Current().Steers() != Controls::Seat::Away;
		if (!isFree) calm = 0;
	}
	if (!left_) co_return;  // they have taken it on the phone
	// Taken out of left_ before the question is shown, so it is asked only once, and InitMission
	// no longer treats this mission as paid for.
	const MissionDataHolder left = *std::exchange(left_, {});
	// Those made by chance are only there, and a written one may have lost its place among the offers.
	auto offers = fetcher_->GetCurrentMissions();
	// The current offers stay in front, so a mission found in both lists is matched by its offer.
	offers.insert(offers.end(), missionContainer->missions.begin(), missionContainer->missions.end());
	const auto found =
		std::ranges::find_if(offers, [&](const Offer& offer) { return ActiveMissions::IsIt(*offer, left); });
	if (found == offers.end()) {
		// Nothing matches what was saved, so there is nothing to ask. The active missions are
		// saved just as when the player declines in DropLeftMission.
		MissionsInitializer::Instance->SaveActiveMissions();
		co_return;
	}
	engine::Localization& texts = engine::Localization::Get();
	const std::string name = texts.Text(LocalizationKeys::Instance().MissionsTable, (*found)->missionName);
	// Going on leads straight to LoadLeftMission and not through MayTake, so this class asks for
	// no energy here. Declining drops the mission and lets another take its place.
	DialogMenuMaster::Instance->OpenDialogDoubleOption(
		"LeftMission", texts.Text("GameStrings", "LeftMissionDescription", {{"M", name}}),
		{MissionsInitializer::Instance.Get(), &MissionsInitializer::LoadLeftMission, *found, left},
		{this, &MissionSelectionUI::DropLeftMission, *found}, "GoOnWithMission", "LeaveMission");
}

void MissionSelectionUI::DropLeftMission(const Offer& mission) {
	MissionsInitializer::Instance->SaveActiveMissions();
	UpdateMission(*mission, false);
}

// --- taking one

void MissionSelectionUI::InitMission(const Offer& mission) {
	// The player may pick the interrupted mission from the list before the question comes up; it
	// is then recognised here and costs no energy.
	const bool isPaid = left_ && ActiveMissions::IsIt(*mission, *left_);
	// CanLoadMission is asked first, so nobody is shown the advertisement or the storage popup
	// while another mission stands in the way. If MayTake refuses, left_ is still filled and the
	// mission stays paid for.
	if (!MissionsInitializer::Instance->CanLoadMission() || !MayTake(*mission, isPaid)) return;
	if (isPaid)
		MissionsInitializer::Instance->LoadLeftMission(mission, *std::exchange(left_, {}));
	else
		MissionsInitializer::Instance->LoadAndInitialize(mission);
	CloseTheScreens();
}

// Nothing else will take its offer away.
void MissionSelectionUI::InitTutorialMission(const Offer& mission) {
	if (!MissionsInitializer::Instance->CanLoadMission() || !MayTake(*mission)) return;
	// Each matching button is destroyed inside the test, because its reference is gone once
	// erase_if has removed it. Empty references don't match and stay in the list.
	std::erase_if(missionSelectButtons, [&](const auto& button) {
		const bool taken = button && button->MissionID() == mission->_missionId;
		if (taken) button->Owner().Destroy();
		return taken;
	});
	MissionsInitializer::Instance->LoadAndInitializeTutorial(mission);
	CloseTheScreens();
}

bool MissionSelectionUI::MayTake(const MissionData& mission, bool isPaid) {
	// Energy is checked before storage, and the first that is lacking opens its own dialog, so the
	// player never gets both at once. A paid mission skips the energy but not the storage.
	if (!isPaid && !EnergySystem::Instance->CheckIfPlayerHasEnergy(
					   CurrencyForumlas::GetMissionEnergy(mission.missionDifficulty))) {
		OpenDialogWatchAd();
		return false;
	}
	const rules::VideoEditorData& editor = DataContainer::videoEditorData;
	// There must be room for one more clip: with a limit of 20, 19 clips pass and 20 do not.
	if (static_cast<int>(editor.clips.size()) < editor.storageLimit) return true;
	OpenStorageFullPopUp();
	return false;
}

void MissionSelectionUI::CloseTheScreens() {
	panel->SetActive(false);
	// The panel is hidden in any case; the phone is closed only if the world has one.
	if (auto* phone = engine::World::Current().Find<Phone>()) phone->ClosePhoneMenu();
}

void MissionSelectionUI::OpenStorageFullPopUp() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogStorageFull(keys.StorageFullTitle, keys.StorageFullDescription,
													  keys.StorageFullConfirm,
													  {this, &MissionSelectionUI::LeadToStorage});
}

void MissionSelectionUI::LeadToStorage() {
	CloseTheScreens();
	NavigationManager::Instance->NavigateToHouse();
}

// --- energy, for an advertisement or a skip-it

void MissionSelectionUI::OpenDialogWatchAd() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// The count decides whether a skip-it can be chosen and is also shown: with 3 of them the text
	// after the sprite reads "1/3".
	const int skipIts = PlayerData::Current().SkipIts();
	DialogMenuMaster::Instance->OpenDialAd(
		keys.AdEnergyTitle, skipIts > 0,
		fmt::format("{}1/{}", StringUtilities::GetSpriteHTML(HtmlSprites::SkipIts), skipIts), 10,
		{this, &MissionSelectionUI::GrantEnergy}, keys.FreeStore,
		{UIManager::Instance.Get(), &UIManager::RequestNotificationDialog});
}

engine::Task<> MissionSelectionUI::GrantEnergy() {
	DialogMenuMaster::Instance->CloseDialog();  // or what the player is told would wait behind it
	const auto choice = SkipItOrAd::Choose(*this, SkipItOrAd::Gain::Energy);
	const std::optional<rules::ClaimType> claimType = co_await choice;
	// Without a choice there is no claim, and nothing is granted or shown.
	if (!claimType) co_return;
	const engine::Task<bool> grant = EnergySystem::Instance->GrantEnergy(*claimType);
	const bool granted = co_await grant;
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	if (!granted) co_return DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
	// Reached only after the grant has succeeded, so the player never sees a reward that was
	// refused.
	ShowRewardsCommand::Reveal({rules::Energy::AdGrant, "", rules::AwardType::Energy, ""});
}

// --- others

void MissionSelectionUI::RefreshButtonList() {
	fetcher_->Refresh();
}

void MissionSelectionUI::OnRefreshButtonPressed() {
	// The cheap local checks come before the connection is asked for. Require is given this same
	// method, so a call through it goes through the checks again from the top.
	if (!PlayerData::Current().FinishedOnBoarding()) return;
	if (!PlayerData::Current().CanAffordGems(refreshMissionPrice))
		return UIManager::OpenDialogInsufficientCurrency(rules::AwardType::Gem);
	if (ConnectionValidator::Require(this, &MissionSelectionUI::OnRefreshButtonPressed)) BuyRefresh();
}

engine::Task<> MissionSelectionUI::BuyRefresh() {
	// The turn is held until this coroutine ends. A second press while the first purchase is still
	// awaited gets none and leaves, so a refresh isn't bought twice.
	const OneAtATime::Turn turn = refreshing_.Take();
	if (!turn) co_return;
	bool bought = false;
	{
		// Lives only in this block, so the loading screen is gone before the gems are taken and
		// the list is drawn.
		const InGameLoadingScreen::Cover cover;
		bought = co_await PlayFabController::TryBuyRefreshMission();
	}
	if (!bought) co_return;
	// The gems shown to the player go down only after the purchase was confirmed; a failed one
	// changes nothing here.
	PlayerData::Current().DetuctGems(refreshMissionPrice);
	RefreshButtonList();
}

void MissionSelectionUI::DrawMission(int index) {
	// at() throws for a number outside the list, and a negative one becomes a huge index and
	// throws too.
	engine::Object& button = DrawMissionButton(missionContainer->missions.at(static_cast<std::size_t>(index))).Owner();
	button.SetName("Drawn");
	// Moves the button to the top of the list on screen. In missionSelectButtons it is still the
	// last, so GetAcceptButton goes on preferring the earlier ones.
	button.SetSiblingIndex(0);
}

void MissionSelectionUI::DrawAllMissions() {
	// Adds to the buttons already there; the next ShowOffers clears them together.
	for (const auto& mission : missionContainer->missions) DrawMissionButton(mission);
}

void MissionSelectionUI::LogMission(int index) {
	missionContainer->LogMissionDataAsJson(index);
}

// Something to do, and the strength for any of it.
bool MissionSelectionUI::HasNotifcation() {
	// May be asked before Initialize has made the fetcher; then there is nothing to report.
	if (!fetcher_ || !MissionsInitializer::Instance) return false;
	const auto offers = fetcher_->GetCurrentMissions();
	// all_of is true for an empty list, hence the separate test. With 5 energy and offers that
	// cost 3 and 6 the answer is no.
	return MissionsInitializer::Instance->CanLoadMission() && !offers.empty() &&
		   std::ranges::all_of(offers, [](const Offer& offer) {
			   return PlayerData::Current().energy >= CurrencyForumlas::GetMissionEnergy(offer->missionDifficulty);
		   });
}

}  // namespace game
