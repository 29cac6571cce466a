/*
 * Keeps what is known of each player for the whole game and finds players by number. The owner
 * sends a name to the authority after spawning, and WriteState and ReadState carry it on with team
 * and life to the others.
 */
#include "game/online/hide/PlayerObject.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/PlayerName.h"

namespace game {

REGISTER_COMPONENT(PlayerObject);

std::vector<PlayerObject*> PlayerObject::All() {
	auto players = engine::Session::All<PlayerObject>();
	std::erase_if(players, [](const PlayerObject* each) { return !each->Network().IsSpawned(); });
	// The fixed order gives each machine the same list for the same players.
	std::ranges::sort(players, {}, &PlayerObject::Player);
	return players;
}

PlayerObject* PlayerObject::Of(int player) {
	for (PlayerObject* each : All()) {
		if (each->Player() == player) return each;
	}
	return nullptr;
}

std::string PlayerObject::NameOf(int player) {
	const PlayerObject* found = Of(player);
	return found ? found->Nickname : "";
}

int PlayerObject::LocalPlayer() {
	const engine::Session* session = engine::Session::Current();
	return session ? session->LocalPlayer() : 0;
}

int PlayerObject::Player() const {
	return Network().InputAuthority();
}

void PlayerObject::Spawned() {
	if (HasInputAuthority()) CallOn(Peers::Authority, "Rpc_SetNickname", OnlineLook::OfPlayer().Nickname);
}

bool PlayerObject::Accepts(std::string_view, int player) const {
	// Only the player whose object this is may call its RPCs here.
	return player == Player();
}

void PlayerObject::Rpc_SetNickname(const std::string& nick) {
	// The first name stays. An empty one is ignored, because empty means that the player isn't
	// there yet.
	if (Nickname.empty() && !nick.empty()) Nickname = PlayerName::Of(nick);
}

engine::Json PlayerObject::WriteState() const {
	return engine::session_detail::Write(Nickname, CurrentTeam, Alive);
}

void PlayerObject::ReadState(const engine::Json& state) {
	std::string nick;
	engine::session_detail::Read(state, nick, CurrentTeam, Alive);
	// Read into a local first, so that a name from the state obeys the same rule.
	Rpc_SetNickname(nick);
}

}  // namespace game
