#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "game/core/kinds/Area.h"

namespace game {

class MissionTask;
class NpcController;

// The unseen zone where a task happens. People who walk in count as being in the task's area.
class MissionTargetLocation : public engine::Component {
public:
	void SetTask(MissionTask& newTask);
	void SetTargetLocationRadius(float radius);
	// Takes the place of the round zone.
	void AdjustToAreaRaduis(const glm::vec3& position, const glm::vec3& size, const glm::vec3& center);

	bool IsPlayerInRaduis() const;          // with the car, while they drive
	engine::Event<> OnPlayerEnteredRadius;  // or their car, while the task is the one that the arrow leads to
	engine::Event<> OnPlayerLeftRadius;

protected:
	void TriggerEntered(engine::Collider& other) override;
	void TriggerLeft(engine::Collider& other) override;
	void Disabled() override;

private:
	// Empty for whoever is neither the player nor their car.
	bool* InsideOf(const engine::Collider& other);

	engine::Ref<MissionTask> task;
	std::vector<engine::Ref<NpcController>> people_;  // who count as being here
	bool isCharacterInside_ = false;
	bool isCarInside_ = false;  // it may stand there while the player is elsewhere

	BOOST_DESCRIBE_CLASS(MissionTargetLocation, (engine::Component), (), (), ())
};

}  // namespace game
