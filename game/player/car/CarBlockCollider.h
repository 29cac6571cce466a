#pragma once

#include "engine/scene/Component.h"

namespace game {

// A barrier that only cars meet: it is there while the player drives.
class CarBlockCollider : public engine::Component {
public:
	void ActiveCollider();
	void DeactiveCollider();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	engine::Ref<engine::Collider> collider;
	BOOST_DESCRIBE_CLASS(CarBlockCollider, (engine::Component), (), (), ())
};

}  // namespace game
