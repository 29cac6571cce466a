#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Box.h"

namespace engine {

// The sheet on which a part of the interface is laid out, in units of its own that fit every screen.
// A canvas within another one is a part of it that may have its own place in the order.
class Canvas : public Component {
public:
	enum class Fit {
		Expand,  // the whole reference size is on the screen
		Shrink,  // the screen shows no more than the reference size
		Match    // between width (0) and height (1)
	};

	// Pixels to a unit.
	float ScaleFactor() const;
	static float ScaleFor(const glm::vec2& screen, const glm::vec2& reference, Fit fit, float match);
	static bool IsUpright(const glm::vec2& screen) { return screen.y > screen.x; }
	bool IsRoot() const;
	Canvas& Root();

	int SortOrder() const { return sortOrder; }
	void SetSortOrder(int order) { sortOrder = order; }
	bool OverridesSorting() const { return overrideSorting; }
	void SetOverrideSorting(bool on) { overrideSorting = on; }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	friend class Interface;
	glm::vec2 referenceSize{1920, 1080};
	Fit fit = Fit::Expand;
	float match = 0.5f;
	int sortOrder = 0;
	bool overrideSorting = false;
	bool mirrors = true;  // turns round with languages that read from the right

	BOOST_DESCRIBE_CLASS(Canvas, (Component), (), (), (referenceSize, fit, match, sortOrder, overrideSorting, mirrors))
};
BOOST_DESCRIBE_ENUM(Canvas::Fit, Expand, Shrink, Match)

}  // namespace engine
