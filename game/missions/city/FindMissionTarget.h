#pragma once

#include "engine/base/Event.h"
#include "engine/tween/Tween.h"
#include "game/missions/city/MissionThing.h"

namespace game {

// Something or somebody hidden: outlined, and found once the player has walked up to it. That is celebrated, and counts
// afterwards.
class FindMissionTarget : public MissionThing {
public:
	void Initialize(const glm::vec3& place);
	engine::Event<> OnTargetFound;
	bool IsFound() const { return isFound; }

protected:
	void Frame() override;
	void GiveBack() override;

private:
	void Celebrate();
	void ShowOutline(bool on);

	bool isFound = false;
	float radius_ = 3;  // metres
	engine::Tween bobbing_;

	BOOST_DESCRIBE_CLASS(FindMissionTarget, (MissionThing), (), (), ())
};

}  // namespace game
