#pragma once

#include "game/core/kinds/ThrowableType.h"
#include "game/missions/requirements/MissionRequirement.h"

namespace game {

class Throwable;
class ToolsShop;

// The player holds a thing of one kind, or of one of several. Until then they are led to the nearest one, or to the
// shop: when there is none in the city, or it is free there and nearer.
class PickupRequirement : public MissionRequirement {
public:
	void Activate(MissionTask& task, std::vector<ThrowableType> types);
	void Deactivate();
	// Once the thing is gone or out of reach, or another one is much nearer, that is the one; or the shop. False when
	// there is neither.
	bool LookAgain();
	engine::Object* Place() const;  // where it is to be had; none once they hold it
	bool IsAchieved() const override;
	TaskLocalizedData Text() const override;  // "Pick up the apple"
	// Whoever stands there with full hands is told to empty them first.
	static TaskLocalizedData TextFor(const std::string& icon, const engine::Object& thing);
	// There is such a thing in the city, or the shop sells it to the player by now. The money can still be earned.
	static bool CanBeMet(ThrowableType type);
	// Things that lie there have done their part.
	void LeaveAlone(const glm::vec3& place, float radius) { leftAlone_ = {place, radius}; }

private:
	void Choose();
	void HandleMissionRequirement();
	void Follow(Throwable* item);
	void VisitShop(std::optional<ThrowableType> type);
	std::optional<ThrowableType> SoldType(const Throwable* instead) const;
	bool IsToBeHad(const Throwable& item) const;
	Throwable* Nearest() const;

	engine::Ref<MissionTask> missionTask;
	std::vector<ThrowableType> types_;
	engine::Ref<Throwable> throwableItem;
	engine::Ref<ToolsShop> shop_;  // while it is to be had there
	ThrowableType sold_ = ThrowableType::Any;
	bool wasAchieved_ = false;
	struct Circle {
		glm::vec3 centre{0};
		float radius = 0;
	} leftAlone_;
};

}  // namespace game
