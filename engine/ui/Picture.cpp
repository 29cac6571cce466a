/*
 * Paints a theme style, a sprite or a plain colour into the element's rectangle, tinted by its own
 * colour and by `feel`. Paint first handles the pie, then cuts a partial fill, then draws the
 * shape with the sprite on top. It changes the painter's frame only for a cut sprite and puts it
 * back at the end.
 */
#include "engine/ui/Picture.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Painter.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteAsset.h"

namespace engine {

REGISTER_COMPONENT(Picture);

void Picture::SetSprite(const Sprite& asset) {
	// A pointer without an owner: it frees nothing, yet counts as set in GetSprite. The asset has
	// to outlive its use here.
	shown_ = std::shared_ptr<const Sprite>(std::shared_ptr<void>(), &asset);  // assets stay
}

void Picture::SetSprite(std::string_view address) {
	SetSprite(Content::Load<Sprite>(address));
}

void Picture::Paint(Painter& painter, RectTransform& rect) {
	Colour tint = GetColour();
	tint = {tint.r * feel.tint.r, tint.g * feel.tint.g, tint.b * feel.tint.b, tint.a * feel.tint.a};
	if (tint.a <= 0 || fillAmount <= 0) return;

	const Painter::Frame before = painter.frame;
	Box box = rect.Rect();
	const ShapeStyle* shape = style.Get();
	const Sprite* shown = GetSprite();
	const float amount = std::min(fillAmount, 1.0f);
	if (fill == Fill::Around && !shown) {
		ShapeStyle plain;
		plain.radius = radius;
		const ShapeStyle& look = shape ? *shape : plain;
		const Colour colour{look.fill.r * tint.r, look.fill.g * tint.g, look.fill.b * tint.b, look.fill.a * tint.a};
		return painter.DrawPie(box, colour, look.radius, amount, look.border ? look.border->width : 0);
	}
	// At 0.25 a box from 0 to 200 keeps 0 to 50, or 150 to 200 when mirrored.
	if (fill != Fill::All && amount < 1) {
		Box part = box;
		if (fill == Fill::Up)
			part.to.y = glm::mix(box.from.y, box.to.y, amount);
		else if (rect.IsMirrored())
			part.from.x = glm::mix(box.to.x, box.from.x, amount);
		else
			part.to.x = glm::mix(box.from.x, box.to.x, amount);
		if (shown) {
			// A sprite is clipped rather than squeezed. Mirroring or turning can swap the corners
			// on the screen, hence min and max.
			const glm::vec2 a = painter.ToScreen(part.from), b = painter.ToScreen(part.to);
			painter.frame.clip = painter.frame.clip.Common({glm::min(a, b), glm::max(a, b)});
		} else {
			box = part;  // keeps its round ends
		}
	}
	if (shape) painter.DrawShape(box, *shape, tint, feel.pressed);
	if (shown) {
		// The same face as in DrawShape, so that the sprite sinks with the key.
		if (shape && shape->depth > 0)
			box.from.y += shape->depth * (1 - feel.pressed), box.to.y -= shape->depth * feel.pressed;
		const glm::vec2 less = box.Size() * (1 - spriteSize) * 0.5f;
		// On a shape the sprite takes only the tint of `feel`, as the picture's own colour has
		// gone into the shape.
		PaintSprite(painter, {box.from + less, box.to - less}, shape ? feel.tint : tint, rect.IsMirrored());
	} else if (!shape) {
		painter.DrawBox(box, tint, radius);
	}
	painter.frame = before;
}

float Picture::CornerRadius() const {
	const ShapeStyle* shape = style.Get();
	return shape ? shape->radius : radius;
}

float Picture::ContentLift() const {
	const ShapeStyle* shape = style.Get();
	// How far the middle of the face lies from that of the box: with depth 8, 4 up at rest and 4
	// down when pressed.
	return shape ? shape->depth * (0.5f - feel.pressed) : 0;
}

void Picture::PaintSprite(Painter& painter, const Box& box, const Colour& tint, bool mirrored) const {
	const Sprite& shown = *GetSprite();
	if (!shown.texture || (!cover && radius <= 0)) return PaintSpriteIn(painter, shown, box, tint, mirrored);
	Sprite part = shown;
	const glm::vec2 size = shown.Size();
	const glm::vec2 scale = box.Size() / size;
	// The share of the sprite that stays visible. 200 by 100 in a box of 100 by 100 scales by 0.5
	// and 1, so the middle half of its width is kept.
	const glm::vec2 kept = cover ? scale / std::max(scale.x, scale.y) : glm::vec2(1);
	const glm::vec2 middle = (shown.from + shown.to) * 0.5f;
	const glm::vec2 half = (shown.to - shown.from) * kept * 0.5f;
	part.from = middle - half;
	part.to = middle + half;
	painter.DrawPicture(part, box, tint, radius);
}

}  // namespace engine
