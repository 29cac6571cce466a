#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/World.h"

namespace game {

// For a component of which the loaded scenes hold one: it is looked for when somebody asks for it, and kept in mind.
template <class T>
class Instancer : public engine::Component {
public:
	static T* Instance() {
		if (!_instance) _instance = engine::World::Current().Find<T>();
		return _instance;
	}

protected:
	static inline engine::Ref<T> _instance;
};

}  // namespace game
