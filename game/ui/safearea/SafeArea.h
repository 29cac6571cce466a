#pragma once

#include "engine/scene/Component.h"
#include "game/ui/safearea/SafeAreaSides.h"

namespace engine {
class RectTransform;
}

namespace game {

struct SafeAreaSize;

// Keeps a panel that stretches over its parent away from notches and rounded corners, on the chosen sides. The sides
// are those of the screen, whatever the language: the panel's rectangle wants "keepSides".
class SafeArea : public engine::Component {
public:
	// On the next frame, once the layout has settled.
	void FixSize();

protected:
	void Created() override;
	void Enabled() override { FixSize(); }
	virtual void Fit(engine::RectTransform& rect, const SafeAreaSize& size);

private:
	engine::Routine Apply();
	SafeAreaSides safeAreaSides = SafeAreaSides::Default;
	BOOST_DESCRIBE_CLASS(SafeArea, (engine::Component), (FixSize), (), (safeAreaSides))
};

}  // namespace game
