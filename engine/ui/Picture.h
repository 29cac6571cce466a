#pragma once

#include "engine/content/Content.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Theme.h"

namespace engine {

struct Sprite;

// A panel in a style of the theme, an icon, a photo, or a plain colour: whatever is seen and isn't text.
//   "Picture": {"style": "card"}      "Picture": {"sprite": "money"}      "Picture": {"colour": "ink/50", "radius": 12}
class Picture : public Graphic {
public:
	enum class Fill { All, Along, Up, Around };

	void SetStyle(std::string_view name) { style = StyleChoice<ShapeStyle>(name); }

	// An asset, or a picture made at run time, such as a photo.
	void SetSprite(const Sprite& asset);
	void SetSprite(std::shared_ptr<const Sprite> sprite) { shown_ = std::move(sprite); }
	// By address; throws ContentError when there is none.
	void SetSprite(std::string_view address);
	void SetSprite(std::nullptr_t) { shown_ = nullptr, sprite = {}; }
	const Sprite* GetSprite() const { return shown_ ? shown_.get() : sprite.Get(); }

	void SetSpriteSize(float byRectangle) { spriteSize = byRectangle; }

	// How much of it is to be seen, 0..1; along the line of reading, upwards, or clockwise from the top.
	float FillAmount() const { return fillAmount; }
	void SetFillAmount(float amount) { fillAmount = amount; }
	float CornerRadius() const;

	void Paint(Painter& painter, RectTransform& rect) override;
	float ContentLift() const override;

private:
	void PaintSprite(Painter& painter, const Box& box, const Colour& tint, bool mirrored) const;

	StyleChoice<ShapeStyle> style;
	Asset<Sprite> sprite;
	float radius = 0;      // of the corners of a plain colour or a photo
	bool cover = false;    // a photo fills the whole rectangle and may lose its edges
	float spriteSize = 1;  // by the rectangle
	Fill fill = Fill::All;
	float fillAmount = 1;
	std::shared_ptr<const Sprite> shown_;

	BOOST_DESCRIBE_CLASS(Picture, (Graphic), (), (), (style, sprite, radius, cover, spriteSize, fill, fillAmount))
};
BOOST_DESCRIBE_ENUM(Picture::Fill, All, Along, Up, Around)

}  // namespace engine
