#pragma once

#include <functional>

#include "game/ui/widgets/BaseCell.h"

namespace engine {
class Button;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// A tool in the shop: to buy, or locked up to a level.
class ToolsItemCell : public BaseCell {
public:
	void SetData(int id, int price, int level, bool locked, const engine::Sprite& sprite,
				 std::function<void()> buyCallBack);

private:
	void ShowPrice(int price);

	engine::Ref<engine::Object> _bottomContainer;
	engine::Ref<engine::Object> _lockedContainer;
	engine::Ref<engine::Picture> _image;
	engine::Ref<engine::Button> _buyButton;
	engine::Ref<engine::LocalizedText> _priceText;
	engine::Ref<engine::LocalizedText> _levelText;
	BOOST_DESCRIBE_CLASS(ToolsItemCell, (BaseCell), (), (),
						 (_bottomContainer, _lockedContainer, _image, _buyButton, _priceText, _levelText))
};

}  // namespace game
