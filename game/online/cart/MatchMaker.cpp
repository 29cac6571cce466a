/*
 * Finds a session for a race, shows who waits there and by which rules, and begins with a track
 * drawn at random. Search enters a session described by the rules; while it waits, each frame
 * counts the players again and may begin the race. Beside this, a loop started in Created asks the
 * backend for waiting rooms and keeps the rules it finds in othersRules_, from which ShowRules
 * makes the offer to join them.
 */
#include "game/online/cart/MatchMaker.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/online/ConnectionManager.h"
#include "game/online/Gathering.h"
#include "game/online/Outing.h"
#include "game/online/RoomLine.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(MatchMaker);

namespace {

constexpr const char* AmongStrangers = "Match/CartRace";
constexpr const char* AmongFriends = "Friends/CartRace/";

void Tell(engine::LocalizedText& text, const CartGameSettingsData& rules) {
	text.SetVariable("speed", rules.maxSpeed);
	text.SetVariable("laps", rules.numberOfLaps);
	text.SetVariable("turning", rules.rotationSpeed);
	text.SetVariable("power", rules.accelerationSpeed);
}

}  // namespace

void MatchMaker::Created() {
	WaitingRoom::Created();
	LookForOthers();
}

void MatchMaker::OpenCartSettings() {
	cartGameSettings->Owner().SetActive(true);
}

void MatchMaker::ShowSearching(bool on) {
	findPanel_->SetActive(!on);
	multiplayerPanel->SetActive(on);
}

void MatchMaker::Search(const CartGameSettingsData& rules) {
	// Nobody waits for two games at once: friends would count on them in both.
	if (ConnectionManager* lobbies = ConnectionManager::Instance)
		lobbies->ShutdownRunner(lobbies->GetMiniGameConnection());
	// An empty lobby name means strangers. Otherwise the name becomes part of the kind: lobby "A"
	// gives "Friends/CartRace/A", which keeps friends apart from strangers and other lobbies.
	const std::string lobby = ConnectionManager::FriendsLobby();
	Enter(*photonManager, engine::GameMode::Shared,
		  {.kind = lobby.empty() ? AmongStrangers : AmongFriends + lobby,
		   .properties = engine::ToJson(rules),
		   .playerLimit = rules.playerCount});
}

void MatchMaker::ShowConnecting() {
	ShowSearching(true);
	// These depend on a running session; ShowPlayers decides on each of them again once there is
	// one.
	for (engine::Object* known :
		 {otherRules_.Get(), &rules_->Owner(), beginButton.Get(), &othersWait_->Owner(), joinButton.Get()})
		known->SetActive(false);
	playerState->Owner().SetActive(true);
	playerState->SetKey("Starting");
	playersCountText->SetText("");
}

// --- those who wait

bool MatchMaker::Waits() const {
	// The order matters: the outing may be null and is tested before it is used.
	return Outing() && Outing()->Runner().IsRunning() && !Outing()->HasBegun();
}

// Others may also come into the lobby, or leave it.
void MatchMaker::Frame() {
	if (Waits()) ShowPlayers();
}

void MatchMaker::ShowPlayers() {
	const engine::Session& session = Outing()->Runner();
	const int count = static_cast<int>(session.Players().size());
	const int friends = ConnectionManager::FriendsThere();
	// Friends needn't fill the session: with a limit of four, one friend needs 2 players, three
	// need 3 and six need 4. Not std::clamp, since a limit of one would put its upper bound below
	// its lower one.
	const int needed = friends > 0 ? std::min(std::max(friends, 2), session.PlayerLimit()) : session.PlayerLimit();
	const bool areAllThere = count >= needed;
	// A third player where two are needed shows as 3/3, not 3/2.
	playersCountText->SetText(fmt::format("{}/{}", count, std::max(count, needed)));
	ShowRules(session);
	if (count > 1 && !areAllThere) {
		Gathering::Tell(*playerState, session);
	} else {
		playerState->Owner().SetActive(true);
		playerState->SetKey(areAllThere ? "RaceBegins" : Gathering::CanOthersCome() ? "Running" : "RaceAlone");
	}
	beginButton->SetActive(!areAllThere && Gathering::CanBegin(session));
	if (areAllThere || Gathering::MustBegin(session)) Begin();
}

void MatchMaker::ShowRules(const engine::Session& session) {
	const auto rules = CartGameSettings::Read(session.Properties());
	rules_->Owner().SetActive(rules.has_value());
	if (rules) Tell(*rules_, *rules);
	CartGameSettingsData own = cartGameSettings->Rules();
	// A different number of players alone doesn't count as other rules, so it is evened out before
	// the comparison.
	if (rules) own.playerCount = rules->playerCount;
	otherRules_->SetActive(ConnectionManager::FriendsThere() > 0 && session.Properties() != engine::ToJson(own));
	// The rules found may be some seconds old, so whether the player is still alone is asked
	// again.
	const bool canJoin = othersRules_ && IsAloneAmongStrangers();
	othersWait_->Owner().SetActive(canJoin);
	joinButton->SetActive(canJoin);
	if (canJoin) Tell(*othersWait_, *othersRules_);
}

void MatchMaker::Begin() {
	// The button and ShowPlayers both lead here; once the outing has begun, a further call does
	// nothing. The list of tracks must not be empty.
	if (Waits())
		Outing()->Begin(tracks.at(static_cast<std::size_t>(engine::Random::Below(static_cast<int>(tracks.size())))));
}

// --- those who wait by other rules

bool MatchMaker::IsAloneAmongStrangers() const {
	return Waits() && Outing()->Runner().Players().size() == 1 && ConnectionManager::FriendsThere() == 0;
}

engine::Task<> MatchMaker::LookForOthers() {
	constexpr double pause = 3;  // seconds
	const rules::protocol::GetWaitingRooms request{RoomLine::KindOf(AmongStrangers)};
	// The pause stands in the loop's last part, so the first look comes at once.
	for (;; co_await engine::RealSeconds(pause)) {
		std::optional<CartGameSettingsData> found;
		if (IsAloneAmongStrangers()) {
			const auto answer = AskBackend(PlayFabBridge::AsyncPlayFabMethod(request), "Nobody knows who else waits");
			const rules::protocol::WaitingRooms waiting = co_await answer;
			// The first properties that can be read win; the others are passed over.
			for (const engine::Json& properties : waiting.properties) {
				if (!found) found = CartGameSettings::Read(properties);
			}
		}
		// Also clears an old offer, as nothing is found while the player isn't alone among
		// strangers.
		othersRules_ = found;
	}
}

void MatchMaker::JoinOthers() {
	// Copied before leaving, so the search doesn't depend on what happens to the field meanwhile.
	const auto theirs = othersRules_;
	Leave();
	if (theirs) Search(*theirs);
}

}  // namespace game::CartMiniGame
