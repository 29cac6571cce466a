#pragma once

#include "engine/scene/Component.h"

namespace game {

// Lets its button open the settings.
class SettingsButton : public engine::Component {
public:
	void OpenSettingsPanel();

protected:
	void Started() override;

private:
	BOOST_DESCRIBE_CLASS(SettingsButton, (engine::Component), (OpenSettingsPanel), (), ())
};

}  // namespace game
