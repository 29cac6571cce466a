#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game {

enum class LTRProperties {
	MinMaxOffset,
	HorizontalLayoutFlip,
	GridLayoutFlip,
	LocalRotationY,
	InvertScaleX,
	AnchorAndPosition,
	PivotX,
	LayoutGroupChildAlignment,
	AnchorPivotPosition
};
BOOST_DESCRIBE_ENUM(LTRProperties, MinMaxOffset, HorizontalLayoutFlip, GridLayoutFlip, LocalRotationY, InvertScaleX,
					AnchorAndPosition, PivotX, LayoutGroupChildAlignment, AnchorPivotPosition)

struct LTRElement {
	LTRProperties property = LTRProperties::MinMaxOffset;
};
BOOST_DESCRIBE_STRUCT(LTRElement, (), (property))

// Follows the direction of the player's language.
class LTRUI_Base : public engine::Component {
public:
	virtual void UpdateLayout() = 0;

protected:
	void Created() override;
	BOOST_DESCRIBE_CLASS(LTRUI_Base, (engine::Component), (UpdateLayout), (), ())
};

// Turns chosen sides of one element round. For canvases that don't do it by themselves.
class LTRUI : public LTRUI_Base {
public:
	void UpdateLayout() override;

private:
	void Apply(LTRProperties property, bool english, bool mirror);

	std::vector<LTRElement> properties;
	bool isLTR = true;  // as it is laid out now
	BOOST_DESCRIBE_CLASS(LTRUI, (LTRUI_Base), (), (), (properties, isLTR))
};

}  // namespace game
