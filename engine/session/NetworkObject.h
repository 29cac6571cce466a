#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

class NetworkBehaviour;
class Session;

// An object that all players of a session see: one that a peer has spawned, or one that stands in their common scene.
class NetworkObject : public Component {
public:
	engine::Session& Session() const { return *session_; }
	bool IsSpawned() const { return session_; }
	const std::string& Id() const { return id_; }

	int StateAuthority() const;                             // a player's number
	int InputAuthority() const { return inputAuthority_; }  // 0: nobody's
	const std::vector<Ref<NetworkBehaviour>>& Behaviours() const { return behaviours_; }

protected:
	void Started() override;
	void Disabled() override;

private:
	friend class Session;
	std::string PathInScene() const;

	Ref<engine::Session> session_;
	std::string id_;
	std::string prefab_;  // empty for those of the scene
	int creator_ = 0;
	int inputAuthority_ = 0;
	std::vector<Ref<NetworkBehaviour>> behaviours_;
	Json sent_;  // their states, as the others know them

	BOOST_DESCRIBE_CLASS(NetworkObject, (Component), (), (), ())
};

}  // namespace engine
