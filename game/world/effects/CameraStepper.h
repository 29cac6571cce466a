/*
 * Passes three callbacks of the engine through one gate: they name their moment to StepIf, which
 * lets through only the one chosen in when.
 */
#pragma once

#include "engine/scene/Component.h"

namespace engine {
class CameraBrain;
}

namespace game {

// Decides when the camera brain beside it moves on.
class CameraStepper : public engine::Component {
public:
	enum class When { EveryFrame, LateInTheFrame, EveryPhysicsStep };
	BOOST_DESCRIBE_NESTED_ENUM(When, EveryFrame, LateInTheFrame, EveryPhysicsStep)

protected:
	void Created() override;
	void Frame() override { StepIf(When::EveryFrame); }
	void LateFrame() override { StepIf(When::LateInTheFrame); }
	void PhysicsStep() override { StepIf(When::EveryPhysicsStep); }

private:
	void StepIf(When moment);

	// With this default the calls from Frame and PhysicsStep return at once.
	When when = When::LateInTheFrame;
	// Looked up in Created and not described below, unlike when.
	engine::Ref<engine::CameraBrain> brain_;

	BOOST_DESCRIBE_CLASS(CameraStepper, (engine::Component), (), (), (when))
};

}  // namespace game
