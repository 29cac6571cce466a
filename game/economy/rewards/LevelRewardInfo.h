#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "rules/Awards.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// A small slot of a tile, for one award.
struct ElementRewardUI {
	engine::Ref<engine::Object> rewardObj;
	engine::Ref<engine::Picture> rewardImage;
	engine::Ref<engine::Label> rewardText;
	BOOST_DESCRIBE_CLASS(ElementRewardUI, (), (rewardObj, rewardImage, rewardText), (), ())
};

// A tile of a track: what one level, or one day, brings, and whether it is reached.
class LevelRewardInfo : public engine::Component {
public:
	void Init(const rules::Award& award, const std::vector<rules::Award>& extras, int level, bool finish, bool isLock,
			  bool activeBoarder);
	void SetBoarder(bool on);
	void SetLock(bool on);
	void SetFinish(bool on);
	void ViewGiftBanner();

private:
	void ShowAmount(const rules::Award& award);
	void ShowTitle(const rules::Award& award, bool finish);

	engine::Ref<engine::LocalizedText> _levelText;  // speaks of a level {LV} or a day {DY}
	engine::Ref<engine::Object> _lockUI;
	engine::Ref<engine::Object> _finishUI;
	engine::Ref<engine::Object> _boarder;
	engine::Ref<engine::Object> _shineUI;
	engine::Ref<engine::Object> _hiddenImage;
	engine::Ref<engine::Picture> _rewardItemImage;
	ElementRewardUI _levelRewardUI;
	ElementRewardUI _titleRewardUI;
	std::vector<ElementRewardUI> extraRewardsUI;
	BOOST_DESCRIBE_CLASS(LevelRewardInfo, (engine::Component), (), (),
						 (_levelText, _lockUI, _finishUI, _boarder, _shineUI, _hiddenImage, _rewardItemImage,
						  _levelRewardUI, _titleRewardUI, extraRewardsUI))
};

}  // namespace game
