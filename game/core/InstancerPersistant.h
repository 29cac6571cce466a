#pragma once

#include "game/core/Instancer.h"

namespace game {

// An Instancer that can also be told which one it is.
template <class T>
class InstancerPersistant : public Instancer<T> {
public:
	static void SetInstance(T* instance) { Instancer<T>::_instance = instance; }
};

}  // namespace game
