#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"

namespace engine {
class Label;
}

namespace game::CartMiniGame {

class CartGameSettings;
class PhotonManager;

// Finds others who want to race by the same rules, and goes to the track once there are enough.
class MatchMaker : public engine::Component {
public:
	void Open();
	void Close();
	void FindMatch();
	void CancelMatch();
	void OpenCartSettings();

protected:
	void Disabled() override;

private:
	engine::Task<> Search();
	void UpdatePlayerCountUI();
	void ShowSearching(bool on);

	engine::Asset<engine::Template> photonManager;
	engine::Ref<PhotonManager> match_;
	engine::Ref<CartGameSettings> cartGameSettings;
	engine::Ref<engine::Object> findPanel_;
	engine::Ref<engine::Object> multiplayerPanel;  // while there is a session
	engine::Ref<engine::Label> playersCountText;
	int playersCount = 2;

	BOOST_DESCRIBE_CLASS(MatchMaker, (engine::Component), (Open, Close, FindMatch, CancelMatch, OpenCartSettings), (),
						 (photonManager, cartGameSettings, findPanel_, multiplayerPanel, playersCountText))
};

}  // namespace game::CartMiniGame
