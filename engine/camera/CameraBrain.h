#pragma once

#include "engine/camera/CameraPose.h"
#include "engine/scene/Component.h"
#include "engine/tween/Curve.h"

namespace engine {

class VirtualCamera;

// Leads the Camera of its object to the virtual camera that counts most, and blends when that changes.
class CameraBrain : public Component {
public:
	struct Blend {
		std::string from;  // names of virtual cameras' objects; none means any
		std::string to;
		float seconds = 1;  // 0 cuts
		Curve ease = Ease::InOutSine;
		BOOST_DESCRIBE_CLASS(Blend, (), (from, to, seconds, ease), (), ())
	};

	std::string view;            // see VirtualCamera
	bool steppedByHand = false;  // otherwise it steps itself, late in each frame

	// The one it shows or blends to.
	VirtualCamera* Shown() const { return shown_; }
	bool IsBlending() const { return !leaving_.empty(); }
	const CameraPose& Pose() const { return pose_; }

	// Goes on by the present frame's time.
	void Step();
	void Step(float seconds);

protected:
	void Enabled() override;

private:
	struct Leaving {  // a camera on its way out; several when one blend overtakes another
		Ref<VirtualCamera> camera;
		CameraPose last;
		float time = 0;
		float seconds = 0;
		Curve ease;
	};

	Blend Between(const VirtualCamera& from, const VirtualCamera& to) const;

	Blend blend_;                // where none of the others fits
	std::vector<Blend> blends_;  // the first that fits holds

	Ref<VirtualCamera> shown_;
	std::vector<Leaving> leaving_;  // oldest first
	CameraPose pose_;

	BOOST_DESCRIBE_CLASS(CameraBrain, (Component), (view, steppedByHand), (), (blend_, blends_))
};

}  // namespace engine
