#pragma once

#include "engine/base/Log.h"
#include "engine/base/Reflect.h"
#include "engine/scene/World.h"

namespace game {

// A part of the city that the scene's file doesn't name.
template <class T>
void LookFor(engine::Ref<T>& part) {
	if (!part) part = engine::World::Current().Find<T>(true);
	if (!part) engine::Log::Error("The city has no {}", engine::TypeName<T>());
}

}  // namespace game
