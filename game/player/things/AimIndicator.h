#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace engine {
class LineRenderer;
}

namespace game {

class Player_Pick;

// Shows while the player aims which way the thing will fly and where it will land; in red when somebody is in the way.
class AimIndicator : public engine::Component {
protected:
	void Enabled() override;
	void LateFrame() override;

private:
	void WatchTheWay();
	void PutMarkOnGround();
	void DrawArc();

	engine::Ref<engine::LineRenderer> _lineRenderer;  // authored in this object's space
	engine::Ref<Player_Pick> _playerPick;
	engine::Ref<engine::Object> plusSign;  // the mark at the end
	engine::LayerMask _layerMask;
	float distanceToX = 0;
	bool _isDetect = false;

	std::vector<glm::vec3> usualPoints_;
	glm::vec3 usualMark_{0};
	std::vector<glm::vec3> points_;
	BOOST_DESCRIBE_CLASS(AimIndicator, (engine::Component), (), (), (_lineRenderer, _playerPick, plusSign, _layerMask))
};

}  // namespace game
