/*
 * Holds up to two sessions, a lobby and a mini game, and ConnectToRunner fills the slot of either.
 * A game's session starts without a scene, as a gathering; when Frame finds that it must begin,
 * the host loads the level. The start of that scene sets inDungeon_ and leaves the lobby, which is
 * noted in returnsTo_. When the game's session ends, OnDungeonShutdown reads the same flag to tell
 * a lost gathering from a played game, and leads back to the city after the latter.
 */
#include "game/online/ConnectionManager.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/core/LoadingManager.h"
#include "game/online/Gathering.h"
#include "game/online/PlayerMovement.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/online/SessionNews.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_ASSET(ConnectionData);
REGISTER_COMPONENT(ConnectionManager);

using engine::GameMode;
using engine::Scenes;
using engine::ShutdownReason;

namespace {

// Where another account was is no place to begin at.
const PlayFabDataManager::AtLogin anew([](rules::protocol::PlayerInfoPayload) -> engine::Task<> {
	CityPlayer::TakeWakeUpPlace();
	if (ConnectionManager::Instance) ConnectionManager::Instance->TakeLobbyToReturnTo();
	co_return;
});

}  // namespace

void ConnectionManager::Created() {
	// The first one stays across scenes, so a later one removes itself.
	if (Instance) return Owner().Destroy();
	Instance = this;
	Owner().KeepAcrossScenes();
}

void ConnectionManager::Frame() {
	if (!inDungeon_ && _miniGameConnection.IsRunning() && Gathering::MustBegin(*_miniGameConnection.Runner))
		LoadDungeonLevel();
}

// The data is taken by value because the coroutine still needs its own copy after the caller has
// gone on.
engine::Task<> ConnectionManager::ConnectToRunner(ConnectionData connectionData, OnInitialized onInitialized,
												  OnFailed onFailed) {
	// A call that comes while another connects is dropped, and neither of its callbacks is called.
	if (IsConnecting()) {
		engine::Log::Info("Don't call connect twice");
		co_return;
	}
	const bool toLobby = connectionData.Target == ConnectionTarget::Lobby;
	ConnectionContainer& slot = toLobby ? _lobbyConnection : _miniGameConnection;
	// A new lobby also ends a gathering, by LeaveLobby; a new game replaces only the game's slot,
	// so that players can wait for it in the lobby.
	toLobby ? LeaveLobby() : ShutdownRunner(slot);
	slot.Connects = true;
	slot.ActiveConnection = connectionData;

	const std::string name(engine::EnumName(connectionData.ID));
	slot.Runner = &engine::World::Current().Create(name, &Owner()).Add<engine::Session>();
	slot.Runner->SetRules(connectionData.Rules);
	if (!toLobby) {
		inDungeon_ = false;
		slot.Runner->Ended.Add(this, &ConnectionManager::OnDungeonShutdown);
		slot.Runner->SceneBegins.Add(this, [this] {
			// Must be set before the lobby is left: LeaveLobby shuts the game's session down too
			// while this is false.
			inDungeon_ = true;
			CityPlayer::WakeUpHere();
			LeaveLobbyForGame();
		});
	}
	// Players meet by this string: PublicLobby with the name "abc" gives "PublicLobby/abc", and
	// without a name just "PublicLobby".
	const engine::SessionRoom room{.kind = connectionData.Name.empty() ? name : name + "/" + connectionData.Name,
								   .playerLimit = connectionData.MaxClients};
	std::optional<engine::SessionScene> place;
	// The lobby's scene is added to those that are there. A game gets none yet; LoadDungeonLevel
	// loads it once the gathering is over.
	if (toLobby) place = {Scenes::NameOf(connectionData.SceneIndex), Scenes::Mode::Added};
	const auto start = slot.Runner->Start(toLobby ? GameMode::Shared : GameMode::AutoHostOrClient, room, place);
	const ShutdownReason result = co_await start;
	slot.Connects = false;
	if (result != ShutdownReason::Ok) {
		slot.Runner->Owner().Destroy();
		if (onFailed) onFailed(result);
		co_return;
	}
	if (onInitialized) onInitialized(*slot.Runner);
}

void ConnectionManager::ShutdownRunner(ConnectionContainer& container) {
	// An empty slot is fine, so callers needn't look first.
	if (!container.Runner) return;
	container.Runner->Shutdown();
	container.Runner->Owner().Destroy();
	container.Runner = nullptr;
}

std::string ConnectionManager::FriendsLobby() {
	const bool isInLobby = Instance && Instance->_lobbyConnection.IsRunning();
	return isInLobby ? Instance->_lobbyConnection.ActiveConnection.Name : "";
}

std::string ConnectionManager::FriendsLobbyToReturnTo() {
	return Instance && Instance->returnsTo_ ? Instance->returnsTo_->Name : "";
}

int ConnectionManager::FriendsThere() {
	// A name that isn't empty proves that there is an instance with a running lobby, so both can
	// be used here. The public lobby has no name and gives 0.
	return FriendsLobby().empty() ? 0 : static_cast<int>(Instance->_lobbyConnection.Runner->Players().size());
}

void ConnectionManager::LeaveLobby() {
	if (!inDungeon_) ShutdownRunner(_miniGameConnection);
	ShutdownRunner(_lobbyConnection);
}

void ConnectionManager::LeaveLobbyForGame() {
	PrivateLobbyManager::OnLobbyEntered.Clear();  // whoever accepts from now on is met after the game
	if (!_lobbyConnection.Runner) return;
	const bool isLost = !_lobbyConnection.IsRunning() && !_lobbyConnection.IsConnecting();
	// A lobby that neither runs nor connects was lost before; an earlier place to return to is
	// then kept.
	if (!isLost) returnsTo_ = _lobbyConnection.ActiveConnection;
	// Has to be sent before LeaveLobby, while there is still a session to carry it.
	for (auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>()) {
		if (figure->IsLocal()) figure->CallOn(engine::NetworkBehaviour::Peers::All, "RPC_GoToPlay");
	}
	LeaveLobby();
}

void ConnectionManager::LoadDungeonLevel() {
	// Frame calls this for every player in the gathering, but only the host may close and load.
	if (!IsMultiplayerHost()) return;
	engine::Session& session = *_miniGameConnection.Runner;
	// Closed before the scene loads, so that nobody joins a game that is under way.
	session.CloseToNewPlayers();
	session.LoadScene(Scenes::NameOf(_miniGameConnection.ActiveConnection.SceneIndex), Scenes::Mode::Alone);
}

// However it ended: from where it was played the way leads through the city.
void ConnectionManager::OnDungeonShutdown(ShutdownReason reason) {
	// A session that ends before its level began was only a gathering: the player is still in the
	// city, so no scene is loaded, and an ordinary end isn't mentioned.
	if (!std::exchange(inDungeon_, false)) {
		if (reason != ShutdownReason::Ok) GatheringLost(reason);
		return;
	}
	TellWhy(reason);
	LevelLoading::LoadingManager::Instance().LoadScenes(*city_, LevelLoading::LoadingVisual::Icon);
}

bool ConnectionManager::IsMultiplayerHost() const {
	return _miniGameConnection.IsRunning() && _miniGameConnection.Runner->IsMaster();
}

}  // namespace game
