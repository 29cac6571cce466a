#pragma once

#include "engine/camera/CameraPose.h"
#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"
#include "engine/scene/Object.h"

namespace engine {

// A way to look at things that the real camera can take. A CameraBrain shows the active one of the highest priority,
// of several equal ones the one activated last.
// Without anything to follow or to look at it looks from where its object stands.
class VirtualCamera : public Component {
public:
	// How the offset turns along with what is followed.
	enum class Binding { World, Heading, Target };
	BOOST_DESCRIBE_NESTED_ENUM(Binding, World, Heading, Target)

	int Priority = 10;
	float fieldOfView = 60;  // degrees
	std::string view;        // only brains of the same view take it; the game's main view has no name

	Object* Follow() const { return follow_; }
	void SetFollow(Object* target) { follow_ = target; }
	Object* LookAt() const { return lookAt_; }
	void SetLookAt(Object* target) { lookAt_ = target; }

	const glm::vec3& Offset() const { return offset_; }
	void SetOffset(const glm::vec3& offset) { offset_ = offset; }
	// Nearer below 1, farther above.
	void Zoom(float factor);
	// Stands and looks where it should at once, without damping.
	void Snap() { snaps_ = true; }

	// Works for a MixingCamera above it and is never shown by itself.
	bool IsPart() const;
	const CameraPose& Pose() const { return pose_; }
	// Goes on by so many seconds and moves its object there. Brains do this for the cameras they show.
	virtual void Step(float seconds);

protected:
	void Enabled() override;
	void Disabled() override;

	CameraPose pose_;

private:
	friend class Cameras;
	friend class CameraBrain;

	glm::quat Bearing() const;
	void FollowTarget(float seconds);
	void LookAtTarget(float seconds);
	void Tremble(float seconds);

	Ref<Object> follow_;
	Ref<Object> lookAt_;
	glm::vec3 offset_{0, 2.5f, -5};  // metres from what is followed
	Binding binding_ = Binding::World;
	glm::vec3 damping_{0.4f};  // seconds to catch up, along the offset's axes
	float aimDamping_ = 0.2f;  // seconds
	glm::vec3 aimOffset_{0};   // metres from what is looked at, in its own space
	glm::vec2 zoomLimits_{0.4f, 2.5f};
	float obstacleRadius_ = 0;  // metres kept from walls between it and what is followed; 0 looks through them
	LayerMask obstacles_;       // the layers on which walls are
	float shakiness_ = 0;       // degrees, as of a camera held in the hand

	float zoom_ = 1;
	glm::vec3 place_{0};  // before obstacles
	glm::vec3 lastTarget_{0};
	glm::quat aim_{1, 0, 0, 0};
	glm::quat lastBearing_{1, 0, 0, 0};
	float free_ = 1;  // part of the way from the target that no wall blocks
	float shakeTime_ = 0;
	int activation_ = 0;
	bool snaps_ = true;

	BOOST_DESCRIBE_CLASS(VirtualCamera, (Component), (Priority, fieldOfView, view), (),
						 (follow_, lookAt_, offset_, binding_, damping_, aimDamping_, aimOffset_, zoomLimits_,
						  obstacleRadius_, obstacles_, shakiness_))
};

}  // namespace engine
