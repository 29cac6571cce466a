#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Component.h"

namespace game {

// A billboard that settles for one of two advertisements soon after it has come into the world.
class InGameAd : public engine::Component {
protected:
	void Started() override;

private:
	engine::Routine Choose();

	std::shared_ptr<engine::Material> mat1;
	std::shared_ptr<engine::Material> mat2;
	BOOST_DESCRIBE_CLASS(InGameAd, (engine::Component), (), (), (mat1, mat2))
};

}  // namespace game
