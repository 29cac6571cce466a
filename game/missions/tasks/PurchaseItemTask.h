#pragma once

#include "game/core/kinds/Equipments.h"
#include "game/missions/MissionTask.h"

namespace engine {
class Object;
}

namespace game {

struct Equipment;

// Buy a thing in the tools shop, which points at it until then.
class PurchaseItemTask : public MissionTask {
public:
	Equipments equipmentIndex = Equipments::Bannana;
	bool _isSpecific = false;  // the shop has it for this mission only

	bool HandsOutThings() const override { return true; }
	bool CanBeOffered() const override;

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;
	std::vector<std::string> TextArguments() const override;

private:
	void CheckPurchase(engine::Object& item, const Equipment& bought);
	BOOST_DESCRIBE_CLASS(PurchaseItemTask, (MissionTask), (equipmentIndex, _isSpecific), (), ())
};

}  // namespace game
