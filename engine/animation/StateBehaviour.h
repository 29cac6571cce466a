#pragma once

#include <memory>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

class Animator;

// What happens besides when an animator enters or leaves a state, with values from the controller's file:
//   class LayerWeight : public StateBehaviour { ... };    REGISTER_STATE_BEHAVIOUR(LayerWeight);
//   "states": {"Aim": {"clip": "An_Aim", "behaviours": {"LayerWeight": {"layer": 1, "weight": 1}}}}
// One object serves all animators of the controller, so it keeps nothing of its own.
class StateBehaviour {
public:
	virtual ~StateBehaviour() = default;
	virtual void Entered(Animator& animator) const { (void)animator; }
	virtual void Left(Animator& animator) const { (void)animator; }

	// Throws JsonError when there is none of that name.
	static std::shared_ptr<const StateBehaviour> Make(std::string_view name, const Json& fields);

	using Maker = std::shared_ptr<const StateBehaviour> (*)(const Json& fields);
	static void Add(std::string_view name, Maker maker);
};

template <class B>
struct StateBehaviourRegistration {
	StateBehaviourRegistration() {
		StateBehaviour::Add(TypeName<B>(), [](const Json& fields) -> std::shared_ptr<const StateBehaviour> {
			auto made = std::make_shared<B>();
			ReadJson(fields, *made, {.strict = true});
			return made;
		});
	}
};

}  // namespace engine

#define REGISTER_STATE_BEHAVIOUR(Class) static const ::engine::StateBehaviourRegistration<Class> registered##Class
