#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

class WorldBuilding;

// A door: whoever plays and steps into its trigger goes in, or out.
class HouseEnter : public engine::Component {
public:
	void EnterHouse();
	void ExitHouse();

protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	engine::Ref<WorldBuilding> building_;
	int spotIndex_ = 0;
	bool leadsOut_ = false;
	BOOST_DESCRIBE_CLASS(HouseEnter, (engine::Component), (EnterHouse, ExitHouse), (),
						 (building_, spotIndex_, leadsOut_))
};

}  // namespace game
