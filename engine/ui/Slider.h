#pragma once

#include "engine/ui/Arranger.h"
#include "engine/ui/Selectable.h"

namespace engine {

class RectTransform;

// A number between two others, set by moving along a line. Locked, without a handle, it is a progress bar.
class Slider : public Selectable, public DragHandler {
public:
	Event<float> OnChanged;

	float Value() const { return value; }
	void SetValue(float number);
	void SetWithoutNotify(float number);
	float Lowest() const { return lowest; }
	float Highest() const { return highest; }
	void SetBounds(float low, float high);
	// 0..1
	float Part() const { return highest > lowest ? (value - lowest) / (highest - lowest) : 0; }
	void SetPart(float part) { SetValue(lowest + (highest - lowest) * part); }

	bool TakesMove(const glm::vec2& direction) override;
	void PointerDown(const PointerEvent& event) override;
	bool WantsDrag(const PointerEvent&) override { return IsInteractable(); }
	void Dragged(const PointerEvent& event) override { Follow(event.place); }

protected:
	void Enabled() override { Show(); }
	void LateFrame() override { Show(); }

private:
	void Follow(const glm::vec2& place);
	void Show();

	float value = 0;
	float lowest = 0;
	float highest = 1;
	bool wholeNumbers = false;
	bool upright = false;
	Ref<RectTransform> fill;    // reaches up to the value
	Ref<RectTransform> handle;  // stands at it

	BOOST_DESCRIBE_CLASS(Slider, (Selectable), (), (), (value, lowest, highest, wholeNumbers, upright, fill, handle))
};

}  // namespace engine
