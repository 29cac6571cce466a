#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/session/Session.h"
#include "game/core/ScenesGroup.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// Brings those who were matched onto the track and back to the city. It outlives both.
class PhotonManager : public engine::Component {
public:
	static inline engine::Ref<PhotonManager> Instance;

	engine::Session& Runner() const { return *runner_; }
	// Its session is over, and the player goes home.
	void CleanUp();

protected:
	void Created() override;

private:
	void InitializePlayer(const std::string& scene);
	void Return();

	std::string cart_;  // its template
	engine::Asset<engine::Template> miniGameCartCanvas;
	engine::Asset<LevelLoading::ScenesGroup> city_;
	engine::Ref<engine::Session> runner_;
	bool racing_ = false;

	BOOST_DESCRIBE_CLASS(PhotonManager, (engine::Component), (), (), (cart_, miniGameCartCanvas, city_))
};

}  // namespace game::CartMiniGame
