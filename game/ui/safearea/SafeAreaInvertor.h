#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "game/ui/safearea/SafeAreaSides.h"
#include "game/ui/safearea/SafeAreaUtils.h"

namespace game {

// Lets a background within a safe panel reach the screen's edge all the same. Its rectangle wants "keepSides" too.
class SafeAreaInvertor : public engine::Component {
public:
	void FixSize();

protected:
	void Created() override;
	void Enabled() override { FixSize(); }

private:
	engine::Routine Apply();
	SafeAreaSides safeAreaSides = SafeAreaSides::Default;
	std::optional<SafeAreaSize> own_;  // its authored offsets
	BOOST_DESCRIBE_CLASS(SafeAreaInvertor, (engine::Component), (FixSize), (), (safeAreaSides))
};

}  // namespace game
