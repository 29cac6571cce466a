#pragma once

#include "engine/scene/Component.h"
#include "engine/session/Session.h"

namespace game {

// Shows that the lobby is on its way, and why it doesn't come.
class LobbyTestUI : public engine::Component {
protected:
	void Started() override;

private:
	void OnTryToConnect();
	void OnConnectSuccess();
	void OnConnectFail(engine::ShutdownReason reason);

	engine::Ref<engine::Object> Loading;
	BOOST_DESCRIBE_CLASS(LobbyTestUI, (engine::Component), (), (), (Loading))
};

}  // namespace game
