#pragma once

#include <string>

#include "engine/animation/StateBehaviour.h"

namespace engine {

// Calls what the components beside the animator offer by name, as the events of clips do, but also when the state is
// cut short: {"CallNames": {"entered": "TakePhone", "left": "PutPhoneAway"}}
class CallNames : public StateBehaviour {
public:
	void Entered(Animator& animator) const override;
	void Left(Animator& animator) const override;

	std::string entered;
	std::string left;

	BOOST_DESCRIBE_CLASS(CallNames, (), (entered, left), (), ())
};

}  // namespace engine
