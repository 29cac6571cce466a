#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace game {

class TabController;

// Lets the open tab's button pop up and show its text.
class CustomTabScaleEffect : public engine::Component {
public:
	void OnTabChange(int id);

protected:
	void Created() override;

private:
	engine::Ref<TabController> _tabController;
	float _scaleMultiplayer = 0.25f;
	float _duration = 0.2f;  // seconds
	engine::Ref<engine::Object> _currentSelected;
	engine::Tween popping_;
	BOOST_DESCRIBE_CLASS(CustomTabScaleEffect, (engine::Component), (), (),
						 (_tabController, _scaleMultiplayer, _duration))
};

}  // namespace game
