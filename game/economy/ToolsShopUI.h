/*
 * Declares the menu that lists a tools shop's offers and starts purchases. It keeps a reference to
 * the shop, while its cells last from one enabling to the next disabling.
 */
#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/ui/widgets/CellList.h"

namespace engine {
class ScrollView;
}

namespace game {

class ToolsItemCell;
class ToolsShop;

// The shelf of the tools shop.
class ToolsShopUI : public engine::Component {
public:
	// Has to come before OpenMenu, which writes the spawn location into the shop.
	void SetToolShop(ToolsShop& shop) { _toolsShop = &shop; }
	// What is bought appears there.
	void OpenMenu(engine::Object& spawnLocation);
	void CloseMenu();
	void BuyButton(int index);
	engine::Routine BuyAndClose(int index);

protected:
	void Enabled() override;
	void Disabled() override;

private:
	void OpenStore();
	void DrawCells();
	engine::Routine PointAtSpecifiedItem();

	engine::Ref<ToolsShop> _toolsShop;
	engine::Asset<engine::Template> cell_;
	engine::Ref<engine::Object> _container;
	engine::Ref<engine::ScrollView> _scrollRect;
	engine::Ref<engine::Object> _specifyArrow;
	CellList<ToolsItemCell> buttons;

	// Boost.Describe gives these members out under their own names, so renaming one changes the
	// name to look it up by.
	BOOST_DESCRIBE_CLASS(ToolsShopUI, (engine::Component), (CloseMenu, OpenStore), (),
						 (cell_, _container, _scrollRect, _specifyArrow))
};

}  // namespace game
