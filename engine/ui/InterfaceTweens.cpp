/*
 * Builds tweens that carry one property of an interface element to a target value. Tween::To
 * receives the element's address, a getter, a setter, the target and the length in seconds. The
 * getter and setter hold the element by reference, so they must not run once it is gone; the
 * address that goes first ties the tween to that element.
 */
#include "engine/ui/InterfaceTweens.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"

namespace engine {

Tween FadeTo(Graphic& graphic, float alpha, float seconds) {
	return Tween::To(
		&graphic, [&graphic] { return graphic.Alpha(); }, [&graphic](float value) { graphic.SetAlpha(value); }, alpha,
		seconds);
}

Tween FadeTo(CanvasGroup& group, float alpha, float seconds) {
	return Tween::To(
		&group, [&group] { return group.Alpha(); }, [&group](float value) { group.SetAlpha(value); }, alpha, seconds);
}

Tween ColourTo(Graphic& graphic, const Colour& colour, float seconds) {
	return Tween::To(
		&graphic, [&graphic] { return graphic.GetColour(); },
		[&graphic](const Colour& value) { graphic.SetColour(value); }, colour, seconds);
}

Tween FillTo(Picture& picture, float amount, float seconds) {
	return Tween::To(
		&picture, [&picture] { return picture.FillAmount(); },
		[&picture](float value) { picture.SetFillAmount(value); }, amount, seconds);
}

// The setter goes through SetValue, as any other change of the slider would; its parameter is
// called number because value is already the target.
Tween SlideTo(Slider& slider, float value, float seconds) {
	return Tween::To(
		&slider, [&slider] { return slider.Value(); }, [&slider](float number) { slider.SetValue(number); }, value,
		seconds);
}

Tween MoveTo(RectTransform& rect, const glm::vec2& position, float seconds) {
	return Tween::To(
		&rect, [&rect] { return rect.AnchoredPosition(); },
		[&rect](const glm::vec2& value) { rect.SetAnchoredPosition(value); }, position, seconds);
}

Tween SizeTo(RectTransform& rect, const glm::vec2& size, float seconds) {
	return Tween::To(
		&rect, [&rect] { return rect.Size(); }, [&rect](const glm::vec2& value) { rect.SetSize(value); }, size,
		seconds);
}

}  // namespace engine
