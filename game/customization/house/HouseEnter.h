#pragma once

#include <functional>

#include "engine/scene/Component.h"

namespace game {

class WorldBuilding;

// Lets people into the building on its object and out again, by doors that have numbers. The introduction can keep
// some of them shut.
class HouseEnter : public engine::Component {
public:
	using Rule = std::function<bool(int spotIndex)>;

	void OnHouseEnter(int spotIndex);
	void OnHouseExit(int spotIndex);

	bool CheckIfCanEnter(int spotIndex) const { return !enterRules || enterRules(spotIndex); }
	bool CheckIfCanLeave(int spotIndex) const { return !exitRules || exitRules(spotIndex); }
	void SetRules(Rule enter, Rule exit);
	void ClearRules() { SetRules({}, {}); }

protected:
	void Created() override;

private:
	engine::Ref<WorldBuilding> building;
	Rule enterRules;
	Rule exitRules;
	BOOST_DESCRIBE_CLASS(HouseEnter, (engine::Component), (OnHouseEnter, OnHouseExit), (), ())
};

}  // namespace game
