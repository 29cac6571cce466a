#pragma once

#include "engine/scene/Component.h"

namespace engine {
class MeshRenderer;
}

namespace game {

class HouseCustomizationController;

// What one sees of the player's home while its upper floors are out of the picture: the furniture that really stands in
// it. Its children are named after places of the house.
class HomeFromStreet : public engine::Component {
protected:
	void Frame() override;

private:
	static engine::MeshRenderer* FindGroundFloor();
	void Furnish();

	engine::Ref<HouseCustomizationController> home;
	engine::Ref<engine::MeshRenderer> groundFloor_;
	bool isSeen_ = false;

	BOOST_DESCRIBE_CLASS(HomeFromStreet, (engine::Component), (), (), (home))
};

}  // namespace game
