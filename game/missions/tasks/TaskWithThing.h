#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/MissionTask.h"
#include "game/missions/requirements/PickupRequirement.h"

namespace game {

// A kind of task that is done with a thing. Whoever has none in their hands is led to one, or to the shop; when there
// is none to be had, the task has failed, unless it is one that can't be lost.
template <class Kind>
class TaskWithThing : public Kind {
public:
	ThrowableType throwableType = ThrowableType::Apple;

	bool CanBeOffered() const override { return PickupRequirement::CanBeMet(throwableType); }
	engine::Object* Target() const override {
		engine::Object* thing = NeedsThing() ? missionRequirement.Place() : nullptr;
		return thing ? thing : Kind::Target();
	}
	TaskLocalizedData GetTaskDescription() const override {
		return !this->IsRunning() || !NeedsThing() || missionRequirement.IsAchieved() ? this->GetTaskLocalizedData()
																					  : missionRequirement.Text();
	}
	void Watch() override {
		if (NeedsThing() && !missionRequirement.LookAgain() && Kind::CanBeLost)
			this->Fail(MissionFailReason::ObjectiveFailed);
	}

protected:
	void Begin() override {
		Kind::Begin();
		missionRequirement.Activate(*this, Things());
	}
	void End() override {
		Kind::End();
		missionRequirement.Deactivate();
	}
	virtual std::vector<ThrowableType> Things() const { return {throwableType}; }  // any of them will do
	virtual bool NeedsThing() const { return true; }                               // just now

	PickupRequirement missionRequirement;
};

}  // namespace game
