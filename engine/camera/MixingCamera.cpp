/*
 * Steps the virtual cameras on the child objects and folds their poses into one by weight, child
 * by child.
 */
#include "engine/camera/MixingCamera.h"

#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(MixingCamera);

void MixingCamera::SetWeight(int child, float weight) {
	if (child < 0) return;
	const auto index = static_cast<std::size_t>(child);
	if (index >= weights_.size()) weights_.resize(index + 1);
	weights_[index] = std::max(weight, 0.f);
}

float MixingCamera::Weight(int child) const {
	const auto index = static_cast<std::size_t>(child);
	return child >= 0 && index < weights_.size() ? weights_[index] : 0;
}

void MixingCamera::Step(float seconds) {
	float sum = 0;
	for (int i = 0; i < Owner().ChildCount(); ++i) {
		auto* part = Owner().Child(i)->Get<VirtualCamera>();
		const float weight = Weight(i);
		if (!part || !part->IsActive()) continue;
		if (Follow()) part->SetFollow(Follow());
		part->Step(seconds);  // one without weight follows too, so that it is in place when it gets some
		if (weight <= 0) continue;
		sum += weight;
		// A running mean: weights 1, 1 and 2 give the parts 1, 1/2 and 2/4. The first replaces the
		// old pose; without any weight that pose stays.
		pose_ = Mix(pose_, part->Pose(), weight / sum);
	}
}

}  // namespace engine
