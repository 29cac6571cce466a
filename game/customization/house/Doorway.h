#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

class HouseEnter;

// One side of a building's door: the player who steps, or drives, into its trigger goes through.
class Doorway : public engine::Component {
protected:
	void Started() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	static bool IsPlayer(const engine::Collider& other);

	engine::Ref<HouseEnter> house_;
	int spotIndex_ = 0;
	bool leadsOut_ = false;
	BOOST_DESCRIBE_CLASS(Doorway, (engine::Component), (), (), (house_, spotIndex_, leadsOut_))
};

}  // namespace game
