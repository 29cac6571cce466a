#pragma once

#include <map>

#include "game/missions/MissionTask.h"
#include "rules/Customization.h"

namespace game {

// Put these clothes on, at home.
class WearSpecificClothesTask : public MissionTask {
public:
	std::map<rules::Customization, std::string> customizationOutfit;  // the item of each slot that matters

protected:
	void Begin() override;
	void End() override;
	engine::Object* NextThing() const override;

private:
	std::vector<std::string> MissingItems() const;  // that are still to be put on
	void CheckMissionProgress();
	void PointOut();
	static engine::Object* Wardrobe();
	BOOST_DESCRIBE_CLASS(WearSpecificClothesTask, (MissionTask), (customizationOutfit), (), ())
};

}  // namespace game
