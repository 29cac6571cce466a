#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class Throwable;

// A marked circle on the ground that counts the things of one kind lying in it.
class ThrowableDetector : public engine::Component {
public:
	void SetThrowableType(ThrowableType type) { throwableType = type; }
	int ItemsInside() const { return static_cast<int>(throwablesInArea.size()); }
	void EndAnimation();  // and it is gone

protected:
	void Started() override;
	void Frame() override;
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;

private:
	ThrowableType throwableType = ThrowableType::Any;
	engine::Ref<engine::Object> circle;
	std::vector<engine::Ref<Throwable>> inside_;           // flying, held or lying
	std::vector<engine::Ref<Throwable>> throwablesInArea;  // those that lie

	BOOST_DESCRIBE_CLASS(ThrowableDetector, (engine::Component), (), (), (throwableType, circle))
};

}  // namespace game
