#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game {

class Throwable;

// Knows all things in the streets that can be thrown, in the order in which they came.
class ThrowableManager : public engine::Component {
public:
	static inline engine::Ref<ThrowableManager> Instance;

	const std::vector<engine::Ref<Throwable>>& ThrowablesInScene() const { return throwablesInScene; }
	void AddThrowable(Throwable& throwable);
	void RemoveThrowable(Throwable& throwable);

protected:
	void Created() override { Instance = this; }

private:
	std::vector<engine::Ref<Throwable>> throwablesInScene;
	BOOST_DESCRIBE_CLASS(ThrowableManager, (engine::Component), (), (), ())
};

}  // namespace game
