#pragma once

#include "engine/navigation/NavAgent.h"
#include "engine/scene/World.h"
#include "game/missions/tasks/TaskWithThing.h"
#include "game/player/things/Slippery.h"

namespace game {

// A kind of task in which people slip, on a banana's peel or in a puddle of oil. While there is neither, the player is
// led to what makes one, and then to people's feet.
template <class Kind>
class SlipTask : public TaskWithThing<Kind> {
public:
	SlipTask() { this->throwableType = ThrowableType::Banana; }

	TaskLocalizedData GetTaskDescription() const override {
		const bool holds = NeedsThing() && this->missionRequirement.IsAchieved();
		return holds && !this->rule ? TaskLocalizedData{"LayBeforeFeet", this->TextArguments()}
									: TaskWithThing<Kind>::GetTaskDescription();
	}

protected:
	GEvent Counted() const override { return GEvent::NpcSlip; }
	// What lies where nobody walks is of no use.
	bool NeedsThing() const override { return !Patch(); }
	std::vector<ThrowableType> Things() const override { return {this->throwableType, ThrowableType::OilContainer}; }
	engine::Object* NextThing() const override {
		engine::Object* patch = Patch();
		return patch ? patch : this->NearestOf(Walkers());
	}

private:
	// Those who stand around never step on anything.
	std::vector<engine::Object*> Walkers() const {
		constexpr float Walks = 0.3f;  // m/s
		std::vector<engine::Object*> people = this->WhoCounts(*this, true);
		std::erase_if(people, [](const engine::Object* who) {
			const auto* feet = who->Get<engine::NavAgent>();
			return !feet || glm::length(feet->Velocity()) < Walks;
		});
		return people;
	}
	// One with somebody about to step on it.
	engine::Object* Patch() const {
		constexpr float Steps = 5;  // metres
		const std::vector<engine::Object*> people = Walkers();
		for (Slippery* patch : engine::World::Current().FindAll<Slippery>()) {
			const auto comes = [place = patch->Owner().Position()](const engine::Object* who) {
				return glm::distance(who->Position(), place) < Steps;
			};
			if (std::ranges::any_of(people, comes)) return &patch->Owner();
		}
		return nullptr;
	}
};

}  // namespace game
