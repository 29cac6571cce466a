#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class Throwable;

// A patch on which everybody loses their footing, and then gets away from it: whoever stands up again within it isn't
// felled anew for a while.
class Slippery : public engine::Component {
public:
	void SetThrowableItem(Throwable* item);
	ThrowableType GetThrowableType() const;

protected:
	void Enabled() override { felled_.clear(); }
	void TriggerEntered(engine::Collider& other) override;

private:
	struct Felled {
		engine::Ref<engine::Object> walker;
		double at;  // seconds
	};
	bool HasJustFelled(const engine::Object& walker);

	std::vector<Felled> felled_;
	engine::Ref<Throwable> throwable;  // that made it
	BOOST_DESCRIBE_CLASS(Slippery, (engine::Component), (), (), ())
};

}  // namespace game
