#pragma once

#include "engine/scene/Object.h"

namespace engine {

// How the engine's systems reach the hooks of an object's components. Disabled components hear them too, so that
// they can switch themselves on; destroyed ones and inactive objects don't. A hook may destroy whatever it likes.
class Messages {
public:
	static void TriggerEntered(Object& object, Collider& other) { Send(object, &Component::TriggerEntered, other); }
	static void TriggerStayed(Object& object, Collider& other) { Send(object, &Component::TriggerStayed, other); }
	static void TriggerLeft(Object& object, Collider& other) { Send(object, &Component::TriggerLeft, other); }
	static void Touched(Object& object, const Contact& contact) { Send(object, &Component::Touched, contact); }
	static void TouchStayed(Object& object, const Contact& contact) { Send(object, &Component::TouchStayed, contact); }
	static void TouchEnded(Object& object, Collider& other) { Send(object, &Component::TouchEnded, other); }
	static void BecameVisible(Object& object) { Send(object, &Component::BecameVisible); }
	static void BecameInvisible(Object& object) { Send(object, &Component::BecameInvisible); }

private:
	static void Failed(const Component& component, const std::exception& error);

	template <class... P, class... A>
	static void Send(Object& object, void (Component::*hook)(P...), A&... arguments) {
		// Components added by a hook don't hear this message; the list may grow, so places are counted, not pointed to.
		const std::size_t count = object.Components().size();
		for (std::size_t i = 0; i < count && object.IsActive(); ++i) {
			Component& component = *object.Components()[i];
			if (component.IsGone() || !component.created_) continue;
			try {
				(component.*hook)(arguments...);
			} catch (const std::exception& error) {
				Failed(component, error);
			}
		}
	}
};

}  // namespace engine
