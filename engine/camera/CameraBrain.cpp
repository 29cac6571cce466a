/*
 * Leads the real camera in each step: takes the virtual camera wanted for the view, moves it and
 * those still on their way out, and mixes their poses into one. A change puts the camera shown so
 * far on a list of leaving ones, so blends may overlap, and the mix goes from the oldest to the
 * newest. Shaking comes last and goes to the object only, not into the pose that is kept.
 */
#include "engine/camera/CameraBrain.h"

#include "engine/base/Clock.h"
#include "engine/camera/Cameras.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(CameraBrain);

void CameraBrain::Enabled() {
	auto& brains = World::Current().Use<Cameras>().brains_;
	if (std::ranges::find(brains, Ref<CameraBrain>(this)) == brains.end()) brains.emplace_back(this);
	leaving_.clear();
	shown_ = nullptr;
}

void CameraBrain::Step() {
	Step(Clock::Delta());
}

void CameraBrain::Step(float seconds) {
	const Cameras& cameras = World::Current().Use<Cameras>();
	VirtualCamera* const wanted = cameras.Choose(view);
	// Without a choice the camera shown last goes on.
	if (wanted && wanted != shown_.Get()) {
		if (shown_) {
			const Blend blend = Between(*shown_, *wanted);
			if (blend.seconds > 0)
				leaving_.push_back({shown_, shown_->Pose(), 0, blend.seconds, blend.ease});
			else
				leaving_.clear();
		}
		// One that nobody watched for a while begins where it should be; one on its way out just turns back.
		const bool stillSeen =
			std::ranges::any_of(leaving_, [&](const Leaving& l) { return l.camera.Get() == wanted; });
		if (!stillSeen) wanted->Snap();
		shown_ = wanted;
	}
	if (!shown_) return;

	// When the choice turns back during a blend, a camera is both leaving and shown; stepped
	// twice, it would catch up twice as fast.
	std::vector<VirtualCamera*> stepped;
	const auto poseOf = [&](VirtualCamera& camera) {
		if (std::ranges::find(stepped, &camera) == stepped.end()) {
			camera.Step(seconds);
			stepped.push_back(&camera);
		}
		return camera.Pose();
	};
	for (Leaving& leaving : leaving_) {
		leaving.time += seconds;
		if (leaving.camera) leaving.last = poseOf(*leaving.camera);
	}
	// Of three leaving, when the second has run its time, the first two go and the mix starts at
	// the third.
	for (std::size_t i = leaving_.size(); i-- > 0;) {  // what one that has ended led away from is out of sight
		if (leaving_[i].time < leaving_[i].seconds) continue;
		leaving_.erase(leaving_.begin(), leaving_.begin() + static_cast<std::ptrdiff_t>(i) + 1);
		break;
	}

	pose_ = leaving_.empty() ? poseOf(*shown_) : leaving_.front().last;
	for (std::size_t i = 0; i < leaving_.size(); ++i) {
		const CameraPose next = i + 1 < leaving_.size() ? leaving_[i + 1].last : poseOf(*shown_);
		// The seconds are above 0 here, as shorter blends cut and never enter the list.
		pose_ = Mix(pose_, next, leaving_[i].ease.At(leaving_[i].time / leaving_[i].seconds));
	}

	const CameraPose shaken = cameras.Shaken(pose_);
	Owner().SetPose(shaken.position, shaken.rotation);
	if (auto* camera = Get<Camera>()) camera->fieldOfView = shaken.fieldOfView;
}

CameraBrain::Blend CameraBrain::Between(const VirtualCamera& from, const VirtualCamera& to) const {
	for (const Blend& blend : blends_) {
		const bool fits = (blend.from.empty() || blend.from == from.Owner().Name()) &&
						  (blend.to.empty() || blend.to == to.Owner().Name());
		if (fits) return blend;
	}
	return blend_;
}

}  // namespace engine
