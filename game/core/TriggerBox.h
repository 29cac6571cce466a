#pragma once

#include <string>

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace game {

// A place that notices who enters and leaves it. The first check that is switched on decides whom it notices: the
// layer, the tag, or the tag of somebody who plays at this machine. Without any it notices everybody.
class TriggerBox : public engine::Component {
public:
	engine::Event<engine::Object&> OnTrigger;
	engine::Event<engine::Object&> OnExit;

private:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;
	bool Notices(const engine::Object& other) const;

	bool NetworkCheck = false;
	bool layerCheck = false;
	bool tagCheck = false;
	engine::LayerMask effectedLayer;
	std::string effectedTag;
	// The same two, as scenes tell them.
	engine::Calls entered_;
	engine::Calls left_;

	BOOST_DESCRIBE_CLASS(TriggerBox, (engine::Component), (), (),
						 (NetworkCheck, layerCheck, tagCheck, effectedLayer, effectedTag, entered_, left_))
};

}  // namespace game
