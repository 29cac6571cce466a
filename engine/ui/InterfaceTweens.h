#pragma once

#include "engine/tween/Tween.h"

// Tweens for elements of the interface. They belong to what they move.
namespace engine {

class CanvasGroup;
class Graphic;
class Picture;
class RectTransform;
class Slider;

Tween FadeTo(Graphic& graphic, float alpha, float seconds);
Tween FadeTo(CanvasGroup& group, float alpha, float seconds);
Tween ColourTo(Graphic& graphic, const Colour& colour, float seconds);
Tween FillTo(Picture& picture, float amount, float seconds);
Tween SlideTo(Slider& slider, float value, float seconds);
// By its anchored position, in the canvas's units.
Tween MoveTo(RectTransform& rect, const glm::vec2& position, float seconds);
Tween SizeTo(RectTransform& rect, const glm::vec2& size, float seconds);

}  // namespace engine
