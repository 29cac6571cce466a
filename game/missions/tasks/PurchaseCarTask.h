#pragma once

#include "game/missions/MissionTask.h"

namespace game {

// Buy a car, or have it already.
class PurchaseCarTask : public MissionTask {
public:
	std::string carName;  // its id; empty: any

	bool BringsCar() const override { return true; }

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;

private:
	static void AskFor(const std::string& car);  // the dealer shows it first
	void CheckMissionRequirement(const EventData& event);
	BOOST_DESCRIBE_CLASS(PurchaseCarTask, (MissionTask), (carName), (), ())
};

}  // namespace game
