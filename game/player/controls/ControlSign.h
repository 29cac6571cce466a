#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/input/Control.h"
#include "engine/scene/Component.h"

namespace game {

// Names the keys or buttons that do something on the device in the player's hand: as the label itself, or within its
// text. They are actions ("Player/Pick") or controls ("<Mouse>/leftButton", "<Keyboard>/a <Keyboard>/d"), of which the
// first holds that the device has.
class ControlSign : public engine::Component {
public:
	// "F", "Space", "RT": in the player's language.
	static std::string NameOf(const engine::Control& control);

protected:
	void Created() override;
	void Enabled() override { Show(); }
	void Frame() override;

private:
	using Ways = std::vector<std::string>;
	static std::string NamesOf(const Ways& ways);
	static std::string ToldToPress(const Ways& ways);
	void Show();

	Ways controls;
	std::map<std::string, Ways> variables;  // of the LocalizedText beside it
	Ways press;                             // its variable "press" becomes "Press A", or "Tap"
	std::optional<engine::Device> shownFor_;
	BOOST_DESCRIBE_CLASS(ControlSign, (engine::Component), (), (), (controls, variables, press))
};

}  // namespace game
