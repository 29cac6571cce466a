#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/ui/SpriteAsset.h"

namespace game {

class TabController;

// Lifts the open tab's button out of the row and gives it another picture. A button has two: a mark, seen only then,
// and its own.
class CustomTabEffect : public engine::Component {
public:
	void OnTabChange(int id);

protected:
	void Created() override;

private:
	static void Dress(engine::Object& button, bool marked, const engine::Asset<engine::Sprite>& sprite);

	engine::Ref<TabController> _tabController;
	engine::Ref<engine::Object> _tabContainer;
	engine::Ref<engine::Object> _highlightTabContainer;
	engine::Ref<engine::Object> _currentHighlited;
	engine::Asset<engine::Sprite> _highlightSprite;
	engine::Asset<engine::Sprite> _normalSprite;
	BOOST_DESCRIBE_CLASS(CustomTabEffect, (engine::Component), (), (),
						 (_tabController, _tabContainer, _highlightTabContainer, _highlightSprite, _normalSprite))
};

}  // namespace game
