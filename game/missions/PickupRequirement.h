#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/MissionRequirement.h"

namespace game {

class Throwable;
class ToolsShop;

// The player holds a thing of one kind. Until then the arrow leads to the nearest one; when there is none, to the shop
// that sells it.
class PickupRequirement : public MissionRequirement {
public:
	void Activate(MissionTask& task, ThrowableType type);
	void Deactivate();
	void Lead();
	// Once the thing is gone or out of reach, or another one is much nearer, that is the one; or the shop. False when
	// there is neither.
	bool LookAgain();
	bool IsAchieved() const override;
	TaskLocalizedData Text() const override;  // "Pick up the apple"

	// There is such a thing in the city, or the shop sells it to the player by now.
	static bool CanBeMet(ThrowableType type);

	// Things that lie there have done their part.
	void LeaveAlone(const glm::vec3& place, float radius) { leftAlone_ = {place, radius}; }

private:
	void HandleRequirement();
	void Follow(Throwable* item);
	void VisitShop(bool visit);
	bool IsToBeHad(const Throwable& item) const;
	Throwable* Nearest() const;

	engine::Ref<MissionTask> missionTask;
	ThrowableType throwableType = ThrowableType::Any;
	engine::Ref<Throwable> throwableItem;
	engine::Ref<ToolsShop> shop_;  // while there is no such thing in the city
	bool wasAchieved_ = false;
	struct Circle {
		glm::vec3 centre{0};
		float radius = 0;
	} leftAlone_;
};

}  // namespace game
