#pragma once

#include "engine/animation/StateBehaviour.h"

namespace engine {

// Gives parameters a value when the state begins or ends: {"SetParameters": {"left": {"Attack": 0}}}
class SetParameters : public StateBehaviour {
public:
	void Entered(Animator& animator) const override;
	void Left(Animator& animator) const override;

	std::map<std::string, float> entered;
	std::map<std::string, float> left;

	BOOST_DESCRIBE_CLASS(SetParameters, (), (entered, left), (), ())
};

}  // namespace engine
