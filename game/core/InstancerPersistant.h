#pragma once

#include "engine/scene/World.h"

namespace game {

// An Instancer that can also be told which one it is.
template <class T>
class InstancerPersistant : public engine::Component {
public:
	static T* Instance() {
		if (!instance_) instance_ = engine::World::Current().Find<T>();
		return instance_;
	}
	static void SetInstance(T* instance) { instance_ = instance; }

private:
	static inline engine::Ref<T> instance_;

	BOOST_DESCRIBE_CLASS(InstancerPersistant, (engine::Component), (), (), ())
};

}  // namespace game
