#pragma once

#include "engine/base/Colour.h"
#include "game/ui/widgets/BaseCell.h"

namespace engine {
class Button;
class Graphic;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// A car in a list of cars: its picture, and what it costs or that the player has it.
class CarShopCell : public BaseCell {
public:
	void Show(int index, const std::string& spriteAddress);
	// By a key of the game's texts, or as it stands.
	void SetLabel(const std::string& key);
	void SetPrice(int price, bool isLocked);
	void SetColours(const engine::Colour& badge, const engine::Colour& text);
	// It can't be chosen again.
	void Highlight(bool on);

	engine::Button& TheButton() const { return *button; }

private:
	void LoadPicture(const std::string& spriteAddress);

	engine::Ref<engine::Button> button;
	engine::Ref<engine::Picture> icon;  // hidden until it is loaded
	engine::Ref<engine::Graphic> priceImage;
	engine::Ref<engine::LocalizedText> priceText;
	engine::Ref<engine::Object> lockIcon;
	engine::Ref<engine::Object> newIcon;
	engine::Ref<engine::Object> border;
	BOOST_DESCRIBE_CLASS(CarShopCell, (BaseCell), (), (),
						 (button, icon, priceImage, priceText, lockIcon, newIcon, border))
};

}  // namespace game
