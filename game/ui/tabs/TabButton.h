#pragma once

#include "engine/ui/Picture.h"

namespace game {

// Lights a tab's button up while its tab is open.
class TabButton : public engine::Component {
public:
	void SwitchToSelected();
	void SwitchToNormal();

protected:
	void LateFrame() override;

private:
	engine::Ref<engine::Picture> _icon;
	engine::Ref<engine::Picture> _shadw;
	engine::Colour _selectedColor = engine::Colour::White();
	engine::Colour _normalColor = engine::Colour::White();
	BOOST_DESCRIBE_CLASS(TabButton, (engine::Component), (), (), (_icon, _shadw, _selectedColor, _normalColor))
};

}  // namespace game
