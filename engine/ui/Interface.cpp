/*
 * Lays out the interface elements below the root canvases, turns them into one list of quads and
 * finds what lies under a point. Settling places rectangles from the roots downwards; painting and
 * touching walk the same trees afterwards and pass over what isn't settled. Painting fills a list
 * of quads for each layer, sorts the layers by order and joins them in painted_. The renderer's
 * events run PrepareOnScreen, which paints and arranges that list, and DrawOnScreen, which draws
 * it as it was left.
 */
#include "engine/ui/Interface.h"

#include "engine/render/Renderer.h"
#include "engine/text/Localization.h"
#include "engine/ui/Arranger.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InterfaceRenderer.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/Theme.h"

namespace engine {

Interface::Interface() : renderer_(&World::Current().Use<Renderer>()) {
	renderer_->PrepareOverlay.Add(this, &Interface::PrepareOnScreen);
	renderer_->DrawOverlay.Add(this, &Interface::DrawOnScreen);
	Pointers::Current();
	Focus::Current();
}

Interface::~Interface() = default;

glm::vec2 Interface::Screen() const {
	return renderer_->ScreenSize();
}

bool Interface::IsUpright() const {
	return Canvas::IsUpright(Screen());
}

void Interface::SetScreen(const glm::ivec2& size) {
	renderer_->SetScreenSize(size);
}

// Arrange rewrites painted_, and the depths it gives back count places in the rewritten list.
// DrawOnScreen must draw that same list, or the covers no longer fit the quads.
void Interface::PrepareOnScreen() {
	Paint();
	for (const auto& [from, to, depth] : InterfaceRenderer::Arrange(painted_, Screen()))
		renderer_->Cover({from, to, depth});
	if (InterfaceRenderer::FirstSeen(painted_, Screen()) != InterfaceRenderer::NothingHidden) renderer_->HideWorld();
}

void Interface::DrawOnScreen() {
	// Made at the first drawing, and again once its window is no longer the current one: its
	// buffers and shaders belong to that window's OpenGL context.
	if (!drawing_ || !drawing_->IsCurrent()) drawing_ = std::make_unique<InterfaceRenderer>();
	drawing_->Draw(painted_, Screen());
}

// --- settling

void Interface::Settle() {
	++RectTransform::pass_;
	for (std::size_t i = 0; i < canvases_.size(); ++i) {
		Canvas* canvas = canvases_[i];
		if (!canvas || !canvas->IsRoot()) continue;
		RectTransform* rect = RectTransform::Of(canvas->Owner());
		if (!rect) continue;
		rect->SettleRoot(Screen(), canvas->ScaleFactor(), canvas->mirrors && Localization::Get().ReadsFromRight());
		SettleBelow(*rect);
	}
}

// A rectangle is placed within its parent, so an unsettled parent leads to a whole pass from the
// roots first. Without a parent that pass is all there is to do.
void Interface::Settle(RectTransform& rect) {
	++RectTransform::pass_;
	RectTransform* parent = rect.Parent();
	if (!parent) return Settle();
	if (!parent->settled_) Settle();
	rect.Settle(*parent);
	SettleBelow(rect);
}

// The arranger goes first, as it may change the children that are then settled against this
// rectangle. An inactive child, or one without a RectTransform, ends the descent for all below it.
void Interface::SettleBelow(RectTransform& rect) {
	Arranger* arranger = rect.GetParts().arranger;
	if (arranger && arranger->IsActive()) arranger->Arrange(rect);
	// By number, since whoever arranges may make or move children.
	for (int i = 0; i < rect.Owner().ChildCount(); ++i) {
		Object* child = rect.Owner().Child(i);
		if (!child->IsActive()) continue;
		RectTransform* below = RectTransform::Of(*child);
		if (!below) continue;
		below->Settle(rect);
		SettleBelow(*below);
	}
}

// --- drawing

QuadList& Interface::NewLayer(int order) {
	if (layers_.size() == lists_.size()) lists_.push_back(std::make_unique<QuadList>());
	// Lists are used again in the order in which layers are opened. Each has a pointer of its own,
	// so a Painter's reference stays good when lists_ grows during painting.
	QuadList& list = *lists_[layers_.size()];
	list.Clear();
	layers_.push_back({order, &list});
	return list;
}

const QuadList& Interface::Paint() {
	// An atlas that was full has begun anew: what was drawn before lies elsewhere now.
	const int atlas = Atlas::Get().Generation();
	PaintLayers();
	if (Atlas::Get().Generation() != atlas) PaintLayers();
	return painted_;
}

void Interface::PaintLayers() {
	layers_.clear();
	for (const Ref<Canvas>& canvas : canvases_) {
		if (!canvas || !canvas->IsRoot()) continue;
		RectTransform* rect = RectTransform::Of(canvas->Owner());
		if (!rect || !rect->settled_) continue;
		Painter painter(NewLayer(canvas->SortOrder()));
		painter.frame.clip = {{0, 0}, Screen()};
		PaintTree(*rect, painter);
	}
	// Stable, so layers of equal order stay as they were opened. Roots of order 0 and 2, with a
	// nested canvas of order 5 in the first, come out as 0, 2, 5.
	std::stable_sort(layers_.begin(), layers_.end(), [](const Layer& a, const Layer& b) { return a.order < b.order; });
	painted_.Clear();
	const Focus& focus = Focus::Current();
	RectTransform* focused = focus.IsShown() ? RectTransform::Of(focus.Selected()->Owner()) : nullptr;
	if (focused && !focused->Owner().IsActive()) focused = nullptr;
	// The ring goes in before the first layer of a higher order than the focused control's, so it
	// lies above layers of equal order. The exchange empties focused, or the ring would be painted
	// again after the loop.
	for (const Layer& layer : layers_) {
		// A cover hides the ring together with what it lies round.
		if (focused && layer.order > LayerOf(focused->Owner())) PaintFocus(*std::exchange(focused, nullptr));
		painted_.Append(*layer.quads);
	}
	if (focused) PaintFocus(*focused);
}

int Interface::LayerOf(const Object& object) {
	for (const Object* above = &object; above; above = above->Parent()) {
		const auto* canvas = above->Get<Canvas>();
		if (canvas && canvas->IsActive() && (canvas->overrideSorting || canvas->IsRoot())) return canvas->SortOrder();
	}
	return 0;
}

void Interface::PaintFocus(const RectTransform& rect) {
	const ControlLook& look = Theme::Current().Controls();
	Painter painter(painted_);
	painter.frame.toScreen = rect.Matrix();
	const Box around = rect.Rect().Grown(look.focusGap);
	const auto* picture = rect.Owner().Get<Picture>();
	const float radius = picture ? picture->CornerRadius() : 0;
	// With a dark line on both sides, for where all is of its colour.
	constexpr float Edge = 3;
	// The dark ring starts 3 further out and is 6 wider than the coloured one painted over it: 10
	// for a width of 4. The radii grow with the distance, so the corners stay parallel.
	painter.DrawRing(around.Grown(Edge), {0.14f, 0.12f, 0.25f, 1}, look.focus.width + 2 * Edge,
					 radius + look.focusGap + Edge);
	painter.DrawRing(around, look.focus.colour, look.focus.width, radius + look.focusGap);
}

void Interface::PaintTree(RectTransform& rect, Painter& painter) {
	const RectTransform::Parts& parts = rect.GetParts();
	if (!rect.settled_) return;
	if (parts.canvas && parts.canvas->IsActive() && parts.canvas->overrideSorting && !parts.canvas->IsRoot()) {
		// A nested canvas with an order of its own drops the clip of the masks above it, but keeps
		// the opacity, shift and grey of the frame.
		Painter above(NewLayer(parts.canvas->sortOrder));
		above.frame = painter.frame;
		above.frame.clip = {{0, 0}, Screen()};
		above.frame.clipRadius = 0;
		return PaintElement(rect, above);
	}
	PaintElement(rect, painter);
}

void Interface::PaintElement(RectTransform& rect, Painter& painter) {
	const RectTransform::Parts& parts = rect.GetParts();
	const Painter::Frame outer = painter.frame;
	const float scale = rect.Owner().LocalScale().y;
	painter.frame.grows |= std::exchange(rect.paintedScale_, scale) != scale;
	if (parts.group && parts.group->IsActive()) painter.frame.opacity *= std::clamp(parts.group->Alpha(), 0.0f, 1.0f);
	if (painter.frame.opacity > 0) {
		painter.frame.toScreen = rect.Matrix();
		const Box onScreen = ScreenBox(rect);
		float overhang = 0;
		for (Graphic* graphic : parts.graphics) {
			painter.frame.grey = std::max(painter.frame.grey, graphic->feel.grey);
			overhang = std::max(overhang, graphic->Overhang());
		}
		// Decides on the element's own graphics alone, as children may lie outside their parent.
		// With an overhang of 10 at a scale of 2, a box from 100 to 200 is tested as 80 to 220.
		const bool near = !onScreen.Grown(overhang * painter.Scale()).Common(painter.frame.clip).IsEmpty();
		for (Graphic* graphic : parts.graphics) {
			if (graphic->IsActive() && near) graphic->Paint(painter, rect);
		}
		// Comes after the element's own graphics, so lift and tint act on the children alone. The
		// lift follows the rectangle's own up axis, which may be turned.
		for (Graphic* graphic : parts.graphics) {
			painter.frame.shift += painter.frame.toScreen[1] * graphic->ContentLift();
			painter.frame.opacity *= graphic->feel.tint.a;
		}
		if (parts.mask && parts.mask->IsActive()) {
			// Children are cut to the upright box around the mask, even if the mask is turned. The
			// radius of an outer mask is replaced.
			painter.frame.clip = painter.frame.clip.Common(onScreen);
			painter.frame.clipRadius = parts.mask->Radius() * painter.Scale();
		}
		if (!painter.frame.clip.IsEmpty()) {
			const Painter::Frame inner = painter.frame;
			for (const auto& child : rect.Owner().Children()) {
				if (!child->IsActive()) continue;
				if (RectTransform* below = RectTransform::Of(*child)) {
					PaintTree(*below, painter);
					painter.frame = inner;
				}
			}
		}
	}
	painter.frame = outer;
}

Box Interface::ScreenBox(const RectTransform& rect) {
	const glm::vec2 size = rect.Size();
	Box box{glm::vec2(1e9f), glm::vec2(-1e9f)};
	for (const glm::vec2& corner : {glm::vec2(0, 0), glm::vec2(size.x, 0), glm::vec2(0, size.y), size}) {
		const glm::vec2 point = rect.ToScreen(corner);
		box = {glm::min(box.from, point), glm::max(box.to, point)};
	}
	return box;
}

// --- touching

std::vector<Graphic*> Interface::Under(const glm::vec2& point) {
	std::vector<Seen> found;
	for (const Ref<Canvas>& canvas : canvases_) {
		if (!canvas || !canvas->IsRoot()) continue;
		if (RectTransform* rect = RectTransform::Of(canvas->Owner()))
			FindUnder(*rect, point, false, canvas->sortOrder, found);
	}
	// Found in the order of painting and read backwards: A and B of order 0 and C of order 5 come
	// out as C, B, A.
	std::stable_sort(found.begin(), found.end(), [](const Seen& a, const Seen& b) { return a.order < b.order; });
	std::vector<Graphic*> graphics;
	for (auto it = found.rbegin(); it != found.rend(); ++it) graphics.push_back(it->graphic);
	return graphics;
}

void Interface::FindUnder(RectTransform& rect, const glm::vec2& point, bool clipped, int order,
						  std::vector<Seen>& found) {
	const RectTransform::Parts& parts = rect.GetParts();
	if (!rect.settled_) return;
	if (parts.group && parts.group->IsActive() && !parts.group->BlocksTouches()) return;
	if (parts.canvas && parts.canvas->IsActive() && parts.canvas->overrideSorting) {
		order = parts.canvas->sortOrder;
		// The reason why a clipped branch is still searched: as in PaintTree, masks above don't
		// cut such a canvas.
		clipped = false;
	}
	const bool inside = rect.Contains(point);
	if (inside && !clipped) {
		for (Graphic* graphic : parts.graphics) {
			if (graphic->IsActive() && graphic->IsTouchable()) found.push_back({graphic, order});
		}
	}
	if (parts.mask && parts.mask->IsActive() && !inside) clipped = true;
	for (const auto& child : rect.Owner().Children()) {
		if (!child->IsActive()) continue;
		if (RectTransform* below = RectTransform::Of(*child)) FindUnder(*below, point, clipped, order, found);
	}
}

bool Interface::IsInteractable(const Object& object) {
	for (const Object* o = &object; o; o = o->Parent()) {
		const auto* group = o->Get<CanvasGroup>();
		if (group && group->IsActive() && !group->IsInteractable()) return false;
	}
	return true;
}

}  // namespace engine
