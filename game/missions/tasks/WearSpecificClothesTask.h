#pragma once

#include <map>

#include "game/missions/MissionTask.h"
#include "rules/Customization.h"

namespace game {

// Put these clothes on, at home.
class WearSpecificClothesTask : public MissionTask {
public:
	std::map<rules::Customization, std::string> customizationOutfit;  // the item of each slot that matters

	bool CanBeOffered() const override { return !IsWorn(); }

protected:
	void Begin() override;
	void End() override;

private:
	bool IsWorn() const;
	void CheckMissionProgress();
	void PointOut();
	BOOST_DESCRIBE_CLASS(WearSpecificClothesTask, (MissionTask), (customizationOutfit), (), ())
};

}  // namespace game
