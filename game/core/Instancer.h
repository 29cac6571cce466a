#pragma once

#include "engine/scene/World.h"

namespace game {

// For a component of which a scene holds one:  class Garage : public Instancer<Garage>   then   Garage::Instance()
// Searched in the loaded scenes when first asked for, and again once it is gone; empty when there is none.
template <class T>
class Instancer : public engine::Component {
public:
	static T* Instance() {
		if (!instance_) instance_ = engine::World::Current().Find<T>();
		return instance_;
	}

private:
	static inline engine::Ref<T> instance_;

	BOOST_DESCRIBE_CLASS(Instancer, (engine::Component), (), (), ())
};

}  // namespace game
