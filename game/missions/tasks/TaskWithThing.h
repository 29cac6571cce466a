#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/MissionTask.h"
#include "game/missions/PickupRequirement.h"

namespace game {

// A kind of task that is done with a thing. Whoever has none in their hands is led to one, or to the shop; when there
// is none to be had, the task has failed.
template <class Kind>
class TaskWithThing : public Kind {
public:
	ThrowableType throwableType = ThrowableType::Apple;

	bool CanBeOffered() const override { return PickupRequirement::CanBeMet(throwableType); }
	void SetMissionTarget() override {
		Kind::SetMissionTarget();
		if (NeedsThing()) missionRequirement.Lead();
	}
	TaskLocalizedData GetTaskDescription() const override {
		return !NeedsThing() || missionRequirement.IsAchieved() ? this->GetTaskLocalizedData()
																: missionRequirement.Text();
	}
	void Watch() override {
		const bool needs = NeedsThing();
		if (std::exchange(neededThing_, needs) != needs) {
			if (this->isActive) SetMissionTarget();
			this->TellProgress();
		}
		if (needs && !missionRequirement.LookAgain() && FailsWithoutThing())
			this->Fail(MissionFailReason::ObjectiveFailed);
	}

protected:
	void Begin() override {
		neededThing_ = NeedsThing();
		Kind::Begin();
		missionRequirement.OnRequirementStateChanged.Add(this, [this] { this->TellProgress(); });
		missionRequirement.Activate(*this, throwableType);
	}
	void End() override {
		Kind::End();
		missionRequirement.Deactivate();
	}
	virtual bool NeedsThing() const { return true; }  // just now
	virtual bool FailsWithoutThing() const { return true; }

	PickupRequirement missionRequirement;

private:
	bool neededThing_ = true;
};

}  // namespace game
