#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/ui/Box.h"

namespace engine {

class Arranger;
class Canvas;
class CanvasGroup;
class Graphic;
class LayoutElement;
class Mask;

// The rectangle of an element of the interface: a size and a place relative to its parent's rectangle. Rotation, scale
// and the point on the screen are those of the object; moving the object moves the rectangle.
// Files write
//   "at": a side or corner (TopLeft, Top, ... BottomRight, Centre), Stretch over the parent, or StretchTop,
//   StretchBottom,
//         StretchLeft, StretchRight, StretchAcross (through the middle) and StretchDown
//   "size": [width, height]; null for as much as the content takes, which is also the rule for a missing size
//   "position": [x, y] from there; "inset": the distance from the parent's edges (see Margins); "pivot": [x, y]
//   "anchors": [left, bottom, right, top] as parts of the parent, in place of "at"
//   "needs": the width, or [width, height], that it is laid out for: where there is less, it is shown smaller as a
//   whole;
//         on a screen held upright it is also shown larger, so that it fills the width
//   "keepSides": true for what stays as it is in languages that read from the right
class RectTransform final : public Component {
public:
	static RectTransform* Of(const Object& object);
	RectTransform* Parent() const;
	Canvas* GetCanvas() const;  // the nearest one above, or its own

	// --- authored place, in the canvas's units, y up
	glm::vec2 AnchorMin() const { return Now().anchorMin; }
	glm::vec2 AnchorMax() const { return Now().anchorMax; }
	void SetAnchors(const glm::vec2& min, const glm::vec2& max);
	glm::vec2 Pivot() const { return Now().pivot; }
	void SetPivot(const glm::vec2& pivot);
	// Of the pivot from its place between the anchors.
	glm::vec2 AnchoredPosition() const { return Now().position; }
	void SetAnchoredPosition(const glm::vec2& position);
	// The size, less the distance of the anchors.
	glm::vec2 SizeDelta() const { return Now().size; }
	void SetSizeDelta(const glm::vec2& size);
	// Of the lower left and the upper right corner from their anchors.
	glm::vec2 OffsetMin() const { return Now().position - Now().size * Now().pivot; }
	glm::vec2 OffsetMax() const { return Now().position + Now().size * (1.0f - Now().pivot); }
	void SetOffsets(const glm::vec2& min, const glm::vec2& max);
	void Stretch(const Margins& inset = 0);
	// Whatever the anchors are.
	void SetSize(const glm::vec2& size);

	// --- as it came out
	glm::vec2 Size() const { return size_; }
	// Around the pivot, in the object's own space.
	Box Rect() const;
	// Order and alignment are turned round, for languages that read from the right.
	bool IsMirrored() const { return mirrored_; }

	// --- the screen, in pixels from its lower left
	glm::vec2 ScreenPosition() const;
	void SetScreenPosition(const glm::vec2& point);
	// Relative to the rectangle's lower left corner.
	glm::vec2 FromScreen(const glm::vec2& point) const;
	glm::vec2 ToScreen(const glm::vec2& inRect) const;
	bool Contains(const glm::vec2& screenPoint) const;
	glm::mat3x2 Matrix() const;

	// Settles this element and all below it now, not only at the end of the frame.
	void Rebuild();

	// --- for those that arrange elements
	// What it would like to measure: as authored, or as its content takes.
	float WantedWidth();
	float WantedHeight(float width);
	// Its width (0) or height (1) was given to it, so that a layout doesn't stretch it.
	bool AsksForSize(int side);
	// Puts it into a box relative to its parent's lower left corner, until the parent arranges it no more.
	void PlaceAt(const Box& box);
	const LayoutElement* Wishes();
	bool IgnoresLayout();

private:
	friend class Interface;
	friend struct JsonForm<RectTransform>;
	struct Placement {
		glm::vec2 anchorMin{0.5f, 0.5f};
		glm::vec2 anchorMax{0.5f, 0.5f};
		glm::vec2 pivot{0.5f, 0.5f};
		glm::vec2 position{0, 0};
		glm::vec2 size{0, 0};
		glm::bvec2 sized{false, false};  // otherwise as large as the content
	};
	// Own: as authored. Arranged: as a layout says. Left: where a layout that was switched off left it.
	enum class Mode { Own, Arranged, Left };

	// The other components of its object that layout and drawing ask for.
	struct Parts {
		std::size_t count = 0;
		const Component* last = nullptr;
		std::vector<Graphic*> graphics;
		Arranger* arranger = nullptr;
		LayoutElement* element = nullptr;
		Canvas* canvas = nullptr;
		CanvasGroup* group = nullptr;
		Mask* mask = nullptr;
	};
	const Parts& GetParts();

	const Placement& Now() const { return mode_ == Mode::Own ? own_ : placed_; }
	Placement& Change() { return mode_ == Mode::Own ? own_ : placed_; }
	void Settle(const RectTransform& parent);
	void SettleRoot(const glm::vec2& screen, float scale, bool mirrored);
	void NoteMove(const RectTransform& parent);
	void Take(const RectTransform& parent);
	template <class Edit>
	void Alter(Edit edit);     // a change of the placement, seen at once as far as the parent is known
	glm::vec2 Origin() const;  // of the object within the rectangle, from its lower left corner
	float ContentWidth();
	float ContentHeight(float width);

	Placement own_;
	Placement placed_;
	Mode mode_ = Mode::Own;
	Box arrangedAt_;
	bool keepSides_ = false;
	glm::vec2 needs_{0, 0};
	bool fitted_ = false;    // the object's scale follows what it needs
	bool fitWidth_ = false;  // by a ContentSizeFitter
	bool fitHeight_ = false;
	friend class ContentSizeFitter;

	glm::vec2 size_{0, 0};
	glm::vec2 written_{0, 0};  // the object's place as it was last set here; another one means that somebody moved it
	bool mirrored_ = false;
	bool turned_ = false;  // placed from the other side, since its parent is mirrored
	bool settled_ = false;
	float paintedScale_ = 1;  // of the object, in the last picture

	Parts parts_;
	struct Measured {
		int pass = -1;
		float width = 0;
		float height = 0;
		float heightFor = -1;
	} measured_;
	static inline int pass_ = 0;

	BOOST_DESCRIBE_CLASS(RectTransform, (Component), (), (),
						 (own_, placed_, mode_, arrangedAt_, keepSides_, needs_, size_, written_, mirrored_, turned_))
};

template <>
struct JsonForm<RectTransform> {
	static Json Write(const RectTransform& value, const JsonStyle& style);
	static void Read(const Json& json, RectTransform& value, const JsonStyle& style);
};

}  // namespace engine
