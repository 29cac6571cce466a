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
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Ref<Throwable> throwable;  // that made it
	BOOST_DESCRIBE_CLASS(Slippery, (engine::Component), (), (), ())
};

}  // namespace game
