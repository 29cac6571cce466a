#pragma once

#include "engine/animation/Skeleton.h"
#include "engine/scene/Component.h"

namespace engine {

class Animator;

// Keeps its object on a bone of the animated body above it: what is held in the hand, a hat, the fist's hit box.
class BoneSocket : public Component {
public:
	// Takes its place now, for those who can't wait for the end of the frame.
	void Follow();

protected:
	void Enabled() override;
	void LateFrame() override { Follow(); }

private:
	Bone bone_ = Bone::RightHand;
	glm::vec3 offset_{0};  // metres from the joint, along the bone's own axes; a hanging hand goes on with -y
	glm::vec3 turn_{0};    // degrees
	Ref<Animator> animator_;

	BOOST_DESCRIBE_CLASS(BoneSocket, (Component), (), (), (bone_, offset_, turn_))
};

}  // namespace engine
