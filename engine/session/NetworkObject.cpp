/*
 * Ties objects to the session and answers for their components who decides about them. A remote
 * call goes out through CallOn, is carried out here, or both, depending on who is meant.
 */
#include "engine/session/NetworkObject.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkBehaviour.h"
#include "engine/session/Session.h"

namespace engine {

REGISTER_COMPONENT(NetworkObject);

// One that nobody has spawned stands in a scene, which the other players have too.
void NetworkObject::Started() {
	if (!session_ && Session::Current()) Session::Current()->Adopt(*this);
}

void NetworkObject::Disabled() {
	// Switching the component off isn't enough to leave the session. Session::Despawn only
	// destroys the owner and leaves the rest to this.
	if (session_ && Owner().IsGone()) session_->Remove(*this);
}

int NetworkObject::StateAuthority() const {
	// Objects of the scene have no creator, so they follow whoever is master. For them session_
	// must be set.
	return creator_ ? creator_ : session_->Master();
}

std::string NetworkObject::PathInScene() const {
	std::string path;
	for (const Object* object = &Owner(); object; object = object->Parent()) path = "/" + object->Name() + path;
	return path;
}

// --- what its components ask

NetworkObject& NetworkBehaviour::Network() const {
	return *Owner().GetInParents<NetworkObject>();
}

Session& NetworkBehaviour::Session() const {
	return Network().Session();
}

bool NetworkBehaviour::HasStateAuthority() const {
	const NetworkObject& object = Network();
	// IsSpawned comes first, because the rest reaches through session_.
	return object.IsSpawned() && object.StateAuthority() == object.Session().LocalPlayer();
}

bool NetworkBehaviour::HasInputAuthority() const {
	const NetworkObject& object = Network();
	return object.IsSpawned() && object.InputAuthority() == object.Session().LocalPlayer();
}

bool NetworkBehaviour::Accepts(std::string_view, int player) const {
	return player == Network().StateAuthority();
}

void NetworkBehaviour::CallOn(Peers peers, std::string_view method, const Json& value) {
	const NetworkObject& object = Network();
	engine::Session& session = object.Session();
	// 0 is no player's number: a call for all is sent and then carried out here too. One for
	// another player is only sent, one for this player only carried out.
	const int player = peers == Peers::All         ? 0
					   : peers == Peers::Authority ? object.StateAuthority()
												   : object.InputAuthority();
	if (player != session.LocalPlayer()) {
		// The receiver finds the behaviour by this index, so the list must have the same order on
		// every peer.
		const auto place = std::ranges::find(object.Behaviours(), this, [](const auto& each) { return each.Get(); });
		session.Send("call",
					 {{"id", object.Id()},
					  {"behaviour", place - object.Behaviours().begin()},
					  {"method", method},
					  {"value", value}},
					 player);
		if (player) return;
	}
	CallByName(method, value);
}

}  // namespace engine
