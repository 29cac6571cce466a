/*
 * Registers the canvas and several of its companion components, and keeps the Interface's list of
 * enabled canvases. Scaling is settled by the outermost canvas alone: those within it take its
 * reference size and fit. The size fitter does no measuring here, it only switches flags on the
 * RectTransform.
 */
#include "engine/ui/Canvas.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ContentSizeFitter.h"
#include "engine/ui/Interface.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(Canvas);
REGISTER_COMPONENT(CanvasGroup);
REGISTER_COMPONENT(ContentSizeFitter);
REGISTER_COMPONENT(LayoutElement);
REGISTER_COMPONENT(Mask);

namespace {

constexpr float UprightShare = 0.75f;

}  // namespace

void Canvas::Created() {
	Owner().GetOrAdd<RectTransform>();
}

void Canvas::Enabled() {
	Interface::Current().canvases_.push_back(this);
}

void Canvas::Disabled() {
	// Entries whose canvas is already gone are swept out along with this one.
	std::erase_if(Interface::Current().canvases_,
				  [this](const Ref<Canvas>& canvas) { return !canvas || canvas.Get() == this; });
}

bool Canvas::IsRoot() const {
	// The search starts at the parent, or the canvas could find itself.
	const Object* parent = Owner().Parent();
	return !parent || !parent->GetInParents<Canvas>();
}

Canvas& Canvas::Root() {
	Canvas* root = this;
	while (const Object* parent = root->Owner().Parent()) {
		Canvas* above = parent->GetInParents<Canvas>();
		if (!above) break;
		root = above;
	}
	return *root;
}

float Canvas::ScaleFactor() const {
	const Canvas& root = const_cast<Canvas*>(this)->Root();
	return ScaleFor(Interface::Current().Screen(), root.referenceSize, root.fit, root.match);
}

float Canvas::ScaleFor(const glm::vec2& screen, const glm::vec2& reference, Fit fit, float match) {
	// For a reference of 1920x1080, a screen of 1080x1920 has scales of 0.5625 and 1.78; Expand
	// raises the first to 0.75 and takes it.
	const glm::vec2 scale = screen / reference;
	switch (fit) {
		// Held upright, a phone is as near to the eye: what has room at the sides gives it up for larger letters.
		case Fit::Expand: return std::min(scale.x / (IsUpright(screen) ? UprightShare : 1), scale.y);
		case Fit::Shrink: return std::max(scale.x, scale.y);
		case Fit::Match:
			// Mixing logarithms treats double and half as equally far apart: scales 2 and 0.5 at
			// match 0.5 give 1, not 1.25.
			return std::exp2(glm::mix(std::log2(scale.x), std::log2(scale.y), std::clamp(match, 0.0f, 1.0f)));
	}
	return 1;
}

void ContentSizeFitter::Enabled() {
	RectTransform& rect = Owner().GetOrAdd<RectTransform>();
	rect.fitWidth_ = horizontal;
	rect.fitHeight_ = vertical;
}

void ContentSizeFitter::Disabled() {
	RectTransform* rect = RectTransform::Of(Owner());
	if (!rect) return;
	rect->fitWidth_ = rect->fitHeight_ = false;
	// Writes the present size back as a set one, now that nothing fits it any more.
	if (Owner().IsActive()) rect->SetSize(rect->Size());
}

}  // namespace engine
