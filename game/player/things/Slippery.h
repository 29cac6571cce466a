#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class Throwable;

// A patch on which everybody loses their footing.
class Slippery : public engine::Component {
public:
	void SetThrowableItem(Throwable* item);
	ThrowableType GetThrowableType() const;

protected:
	void Enabled() override { ++lying_; }
	void Disabled() override { --lying_; }
	void TriggerEntered(engine::Collider& other) override;

private:
	static inline int lying_ = 0;
	engine::Ref<Throwable> throwable;  // that made it
	BOOST_DESCRIBE_CLASS(Slippery, (engine::Component), (), (), ())
};

}  // namespace game
