/*
 * Fills and empties the card of a player, whether the local one or somebody found on the boards or
 * by a typed code. A lookup runs from AskForShortCode through OpenPanelShortCode and
 * LoadOtherPlayerProfile to OpenPanel, which fills the shared parts first and then branches on
 * whether leaderboard data was handed in. The field shortCodeId ties the steps together: it is set
 * before another player's card opens, it decides which code is shown and copied, and Disabled
 * clears it. Several steps are coroutines, so what is on the card can have changed by the time an
 * answer comes.
 */
#include "game/career/ProfilePanel.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/window/Clipboard.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IPlayersFigure.h"
#include "game/core/kinds/LeaderBoardCountry.h"
#include "game/customization/EmoteShopMenu.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogBox.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/PlayerTitle.h"
#include "game/ui/widgets/TrophyInfoUI.h"

namespace game {

REGISTER_COMPONENT(ProfilePanel);

namespace {

const std::vector<rules::LevelRewardData>& Levels() {
	return GameManager::Instance->levelAwardContainer.awards;
}

}  // namespace

// The two change events keep the card right while it is open, so a new name or title needs no
// second OpenPanel.
void ProfilePanel::Created() {
	GameManager::Instance->TitleChanged.Add(this, &ProfilePanel::SetTitleText);
	GameManager::Instance->NameChanged.Add(this, &ProfilePanel::SetNameText);
	editButton->OnClick.Add(this, &ProfilePanel::OpenEditNameDialog);
	copyButton->OnClick.Add(this, &ProfilePanel::CopyId);
}

// Opening

void ProfilePanel::OpenPanel(const PlayerData& player, const LeaderBoardPlayerData* leaderBoardPlayerData) {
	Owner().SetActive(true);
	SetNameText(player.playerName);
	followersText->SetText(player.InfluencePoint.ToString());
	levelText->SetText(std::to_string(player.playerLevel));
	SetTitleText(player.playerTitleIndex);
	// Has to come before the check of trophyInfoUIs further down, which decides whether the text
	// for an empty list is shown.
	ShowTrophies(player.playerTitleIndex, SeasonTrophy(leaderBoardPlayerData));
	// The pointer alone tells the two cases apart: null means the local player, whatever the
	// player data says.
	const bool isOther = leaderBoardPlayerData != nullptr;
	// Money, gems, the emote button and the name edit belong to the local player. They are set
	// both ways, because the same panel may have shown somebody else before.
	for (engine::Object* own : {money.Get(), gems.Get(), &emoteShopMenu->EmoteButton().Owner(), &editButton->Owner()})
		own->SetActive(!isOther);
	if (isOther)
		ShowOther(player, *leaderBoardPlayerData);
	else
		ShowOwn();
	emptyAchievements->Owner().SetActive(trophyInfoUIs.empty());
	emptyAchievements->SetKey(isOther ? "NoAchievementsOther" : "NoAchievements");
	if (!player.equippedEmote.empty()) IPlayersFigure::Current->LoadAvatarEmote(player.equippedEmote.front());
	// The counterpart of EmoteShopClosed, which Disabled sends when the panel goes away.
	GlobalEventSystem::Instance->CallEvent(GEvent::EmoteShopOpened);
}

// Relies on shortCodeId being set already, as LoadOtherPlayerProfile does before it calls
// OpenPanel.
void ProfilePanel::ShowOther(const PlayerData& player, const LeaderBoardPlayerData& place) {
	SetLeaderBoardData(place.LeaderBoardCountry, place.PlayerPlacementPosition);
	ShowCode(shortCodeId);
	IPlayersFigure::Current->ApplyAvatarCustomziations(player.equippedCustomization);
}

void ProfilePanel::ShowOwn() {
	ShowOwnPlace();
	// Started without waiting, so the card opens at once with the last known place and is
	// corrected later.
	if (!LeaderBoardManager::Instance().IsFresh(LeaderBoardType::Regional)) RefreshOwnPlace();
	ShowCode(DataContainer::shortCodeId);
	IPlayersFigure::Current->ApplyResetCustomizations();
}

// Also runs a second time from RefreshOwnPlace. Without a known location the country code is
// empty, and without a regional board the position is -1; SetLeaderBoardData has an answer for
// both.
void ProfilePanel::ShowOwnPlace() {
	const auto& login = PlayFabLogin::LoggedInPlayer;
	const LeaderBoardManager& boards = LeaderBoardManager::Instance();
	const auto board = boards.LeaderBoardData.find(LeaderBoardType::Regional);
	SetLeaderBoardData(login && login->Location ? login->Location->countryCode : "",
					   board == boards.LeaderBoardData.end() ? -1 : board->second.playerPlacementPosition);
}

// What was known stays until the answer is there.
engine::Task<> ProfilePanel::RefreshOwnPlace() {
	const auto update = LeaderBoardManager::Instance().UpdateLeaderboard(LeaderBoardType::Regional);
	co_await update;
	const bool isKnown = LeaderBoardManager::Instance().IsFresh(LeaderBoardType::Regional);
	// During the wait the update may have failed, the panel may have closed, or another player's
	// card may have taken its place. A filled shortCodeId means the last, and the own place must
	// not overwrite that card.
	if (isKnown && IsActive() && shortCodeId.empty()) ShowOwnPlace();
}

// Positions count from zero, so 0 is shown as #1 and 11 as #12. A negative one stands for no place
// and gives a dash.
void ProfilePanel::SetLeaderBoardData(const std::string& countryCode, int position) {
	leaderBoardTxt->SetText(position < 0 ? "-" : fmt::format("#{}", position + 1));
	// A code that names no entry of the enum, the empty one included, falls back to the flag of
	// Others.
	const auto country = engine::EnumFromName<LeaderBoardCountry>(countryCode).value_or(LeaderBoardCountry::Others);
	flagTxt->SetText(StringUtilities::GetSpriteHTML(engine::EnumName(country)));
}

// The city's stars have none.
void ProfilePanel::ShowCode(const std::string& code) {
	idText->SetVariable("code", code);
	// The copy button goes with the text, as there is nothing to copy without a code.
	for (engine::Object* part : {&idText->Owner(), &copyButton->Owner()}) part->SetActive(!code.empty());
}

// Takes the id by value because the coroutine still needs it for the analytics event after the
// wait, when the caller's string may be gone.
engine::Task<> ProfilePanel::LoadOtherPlayerProfile(std::string playFabID) {
	PlayFabController::Profile profile;
	{
		// The braces end the cover before the error dialog or the panel opens.
		const InGameLoadingScreen::Cover cover;
		const auto answer = PlayFabController::GetPlayerProfileInfo(playFabID);
		const engine::Wait shown = cover.Until(answer);
		co_await shown;
		// The wait can end without an answer. The profile then stays empty and takes the same way
		// out as a failed lookup.
		if (answer.IsDone()) profile = answer.Result();
	}
	if (!profile.player) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
		co_return;
	}
	// Must precede OpenPanel: ShowCode reads it there, and a refresh of the own place still under
	// way sees by it that it has to keep off.
	shortCodeId = profile.player->shortCodeId;
	OpenPanel(*profile.player, profile.leaderBoard.get());
	FirebaseAnalyticsClient::LogEvent(EventName::Viewed_User_Profile, {{"Viewed_User_ID", playFabID}}, true);
}

void ProfilePanel::AskForShortCode() {
	DialogMenuMaster::Instance->OpenDialogWithInputOption("FindPlayer", {this, &ProfilePanel::OpenTypedShortCode});
}

// The dialog's callback carries no text, so it is read from the input field of the dialog that is
// still current. No field or an empty one ends it quietly.
void ProfilePanel::OpenTypedShortCode() {
	const auto* typed = DialogMenuMaster::Instance->currentDialog->Owner().GetInChildren<engine::InputField>();
	if (typed && !typed->Text().empty()) OpenPanelShortCode(typed->Text());
}

// Two steps: the short code is exchanged for a PlayFab id, then that id is loaded like any other
// profile. An unknown code comes back as an empty id and is told to the player, while an exception
// from either step is only logged.
engine::Task<> ProfilePanel::OpenPanelShortCode(std::string shortCode) {
	try {
		const rules::protocol::FindPlayerByShortCode request{shortCode};
		const rules::protocol::PlayerIdResult found = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		if (found.playFabId.empty()) {
			const LocalizationKeys& keys = LocalizationKeys::Instance();
			DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, "PlayerNotFound");
			co_return;
		}
		const auto loading = LoadOtherPlayerProfile(found.playFabId);
		co_await loading;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
}

// What stands on it

void ProfilePanel::SetNameText(const std::string& name) {
	usernameText->SetText(PlayFabLogin::GetPlayerName(name));
}

void ProfilePanel::SetTitleText(int playerTitleIndex) {
	// When there is no title to show for the index, the label gets a dash instead of keeping the
	// former title.
	if (!PlayerTitle::Show(*playerTitle, playerTitleIndex)) playerTitle->Get<engine::Label>()->SetText("-");
}

// The latest come first, and before them what a season has brought.
void ProfilePanel::ShowTrophies(int playerTitleIndex, LeaderBoardPlacement season) {
	for (const auto& row : trophyInfoUIs)
		if (row) row->Destroy();
	trophyInfoUIs.clear();
	if (season != LeaderBoardPlacement::Other) CreateTrophyInfo(std::string(engine::EnumName(season)));
	std::vector<std::string> titles;
	// Levels also bring other kinds of awards; only titles become rows.
	const auto add = [&titles](const rules::Award& award) {
		if (award.awardType == rules::AwardType::PlayerTitle) titles.push_back(award.stringValue);
	};
	for (int level = 0; level <= playerTitleIndex && level < static_cast<int>(Levels().size()); ++level) {
		const rules::LevelRewardData& reward = Levels()[static_cast<std::size_t>(level)];
		add(reward.award);
		for (const rules::Award& award : reward.extraAwardData) add(award);
	}
	for (auto title = titles.rbegin(); title != titles.rend(); ++title) CreateTrophyInfo(*title);
}

// For another player the placement comes with the board data, and Other stands in when it is
// missing. For the local one it is worked out from the boards.
LeaderBoardPlacement ProfilePanel::SeasonTrophy(const LeaderBoardPlayerData* other) {
	if (other) return other->leaderBoardPlacement.value_or(LeaderBoardPlacement::Other);
	const LeaderBoardManager& boards = LeaderBoardManager::Instance();
	// Here places count from one while the enum starts at zero, so second place becomes value 1.
	// Anything outside 1 to 3 must not reach the cast.
	const bool isBest = boards.InLeaderBoard && boards.playerPlacement >= 1 && boards.playerPlacement <= 3;
	return isBest ? static_cast<LeaderBoardPlacement>(boards.playerPlacement - 1) : LeaderBoardPlacement::Other;
}

void ProfilePanel::CreateTrophyInfo(const std::string& id) {
	auto& trophy = trophyInfoPrefab->Spawn<TrophyInfoUI>(achievements);
	trophy.SetData(id, id);
	trophyInfoUIs.emplace_back(&trophy.Owner());
}

// An empty shortCodeId means the own card is showing, so the own code is copied.
void ProfilePanel::CopyId() {
	engine::Clipboard::Set(shortCodeId.empty() ? DataContainer::shortCodeId : shortCodeId);
}

void ProfilePanel::OpenEditNameDialog() {
	GameManager::Instance->SetName();
}

// Closing

void ProfilePanel::Disabled() {
	if (!GlobalEventSystem::Instance || !IPlayersFigure::Current) return;  // the game ends
	// From here on the panel counts as showing the local player again, for CopyId as for a late
	// RefreshOwnPlace.
	shortCodeId.clear();
	emoteShopMenu->CloseMenu();
	// Level -1 and no season leave nothing to build, so this only removes the rows.
	ShowTrophies(-1, LeaderBoardPlacement::Other);
	IPlayersFigure::Current->ReleaseOtherAvatar();
	GlobalEventSystem::Instance->CallEvent(GEvent::EmoteShopClosed);
}

}  // namespace game
