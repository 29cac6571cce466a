/*
 * Turns anchors, pivot, position and size into a rectangle within the parent's, and writes the
 * outcome to the object's local position and scale. SettleRoot fits the topmost rectangle to the
 * screen; Settle does the others from the parent's size, so a parent has to be settled before its
 * children. Before a place is computed, NoteMove takes over a move made on the object itself,
 * which Take would otherwise overwrite. Setters go the same way through Alter. Wanted sizes come
 * from the authored size or the content and are kept for one pass; the last part reads and writes
 * the authored placement as JSON.
 */
#include "engine/ui/RectTransform.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Arranger.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Mask.h"

namespace engine {

REGISTER_COMPONENT(RectTransform);

namespace {

// Only phones are held upright, or are more than twice as wide as high: what they show is nearer to the eye, and
// pressed by thumbs.
bool GrowsOnPhones(const glm::vec2& needs) {
	// On a wide screen an element grows only if it needs a height too: 2400 by 1000 passes, since
	// 2400 > 2000. With a width alone nothing would hold back its height.
	const glm::vec2 screen = Interface::Current().Screen();
	return screen.y > screen.x || (needs.y > 0 && screen.x > screen.y * 2);
}

}  // namespace

RectTransform* RectTransform::Of(const Object& object) {
	for (const auto& component : object.Components()) {
		// The class is final, so comparing the exact type is enough and no dynamic_cast is needed.
		if (typeid(*component) == typeid(RectTransform)) return static_cast<RectTransform*>(component.get());
	}
	return nullptr;
}

RectTransform* RectTransform::Parent() const {
	const Object* parent = Owner().Parent();
	return parent ? Of(*parent) : nullptr;
}

Canvas* RectTransform::GetCanvas() const {
	return Owner().GetInParents<Canvas>();
}

const RectTransform::Parts& RectTransform::GetParts() {
	const auto& components = Owner().Components();
	// The components are sorted again only when their number or the last of them differs. back()
	// exists, because this component is itself among them.
	if (parts_.count == components.size() && parts_.last == components.back().get()) return parts_;
	parts_ = {};
	parts_.count = components.size();
	parts_.last = components.back().get();
	// The first component of a kind wins. The type to cast to is taken from the pointer that is
	// passed in.
	const auto keep = [](Component* component, auto*& place) {
		if (!place) place = dynamic_cast<std::remove_reference_t<decltype(place)>>(component);
	};
	for (const auto& component : components) {
		if (component->IsGone()) continue;
		if (auto* graphic = dynamic_cast<Graphic*>(component.get())) parts_.graphics.push_back(graphic);
		keep(component.get(), parts_.arranger);
		keep(component.get(), parts_.element);
		keep(component.get(), parts_.canvas);
		keep(component.get(), parts_.group);
		keep(component.get(), parts_.mask);
	}
	return parts_;
}

// --- changes

template <class Edit>
void RectTransform::Alter(Edit edit) {
	// Without a settled parent there is no size to compute from: then only the placement changes,
	// and the next Settle works out the rest.
	RectTransform* parent = settled_ ? Parent() : nullptr;
	if (parent && !parent->settled_) parent = nullptr;
	// A move of the object has to enter the placement before the edit, or Take would put the
	// object back.
	if (parent) NoteMove(*parent);
	edit(Change());
	// Forgets the measures of this pass, since the edit may have changed the size they rest on.
	measured_.pass = -1;
	if (parent) Take(*parent);
}

void RectTransform::SetAnchors(const glm::vec2& min, const glm::vec2& max) {
	Alter([&](Placement& p) { p.anchorMin = min, p.anchorMax = max; });
}
void RectTransform::SetPivot(const glm::vec2& pivot) {
	Alter([&](Placement& p) { p.pivot = pivot; });
}
void RectTransform::SetAnchoredPosition(const glm::vec2& position) {
	Alter([&](Placement& p) { p.position = position; });
}
void RectTransform::SetSizeDelta(const glm::vec2& size) {
	own_.size = size;  // an arranged element's layout follows its wish
	own_.sized = {true, true};
	// While a layout has placed the element, this goes to placed_ and shows at once; own_ above
	// keeps the wish for later measuring.
	Alter([&](Placement& p) { p.size = size, p.sized = {true, true}; });
}
void RectTransform::SetOffsets(const glm::vec2& min, const glm::vec2& max) {
	Alter([&](Placement& p) {
		p.size = max - min;
		p.sized = {true, true};
		// The pivot lies at its share of the size from the lower corner. Offsets 10 and -10 with a
		// pivot of 0.5 give size -20 and position 0; between anchors 0 and 1 of a parent 200 wide
		// that is 180, centred.
		p.position = min + p.size * p.pivot;
	});
}
void RectTransform::Stretch(const Margins& inset) {
	SetAnchors({0, 0}, {1, 1});
	SetOffsets({inset.left, inset.bottom}, {-inset.right, -inset.top});
}
void RectTransform::SetSize(const glm::vec2& size) {
	const RectTransform* parent = Parent();
	// Takes off what the anchors already span: to be 100 wide in a parent of 300 with anchors 0
	// and 1, the delta is -200. This uses the parent's size as last settled.
	SetSizeDelta(size - (AnchorMax() - AnchorMin()) * (parent ? parent->size_ : glm::vec2(0)));
}

// --- settling

glm::vec2 RectTransform::Origin() const {
	glm::vec2 pivot = Now().pivot;
	// Under a mirrored parent the pivot is counted from the right: 0.25 of a width of 100 lies 75
	// from the left.
	if (turned_) pivot.x = 1 - pivot.x;
	return pivot * size_;
}

Box RectTransform::Rect() const {
	const glm::vec2 origin = Origin();
	return {-origin, size_ - origin};
}

void RectTransform::SettleRoot(const glm::vec2& screen, float scale, bool mirrored) {
	own_.pivot = {0.5f, 0.5f};
	// The object's scale makes up for the division: 1080 by 1920 pixels at scale 2 become 540 by
	// 960 units. The pivot has to be the middle, because the object is put at the middle of the
	// screen.
	size_ = screen / scale;
	mirrored_ = mirrored && !keepSides_;
	settled_ = true;
	Object& object = Owner();
	const glm::vec3 middle(screen * 0.5f, 0);
	if (object.LocalPosition() != middle) object.SetLocalPosition(middle);
	if (object.LocalScale() != glm::vec3(scale)) object.SetLocalScale(glm::vec3(scale));
}

const LayoutElement* RectTransform::Wishes() {
	return GetParts().element;
}

bool RectTransform::IgnoresLayout() {
	const LayoutElement* element = GetParts().element;
	return element && element->IsEnabled() && element->ignoreLayout;
}

void RectTransform::PlaceAt(const Box& box) {
	if (mode_ == Mode::Arranged && box == arrangedAt_) return;  // whoever moves it meanwhile may
	const glm::vec2 size = box.Size();
	// With both anchors at the parent's lower left corner, position and size are simply those of
	// the box: from 10 to 110 with a pivot of 0.5 gives position 60 and size 100.
	placed_ = {{0, 0}, {0, 0}, own_.pivot, box.from + size * own_.pivot, size, {true, true}};
	arrangedAt_ = box;
	mode_ = Mode::Arranged;
	// Makes the object's present place count as known, so that the next NoteMove doesn't carry an
	// earlier move into the new box.
	written_ = glm::vec2(Owner().LocalPosition());
}

void RectTransform::Settle(const RectTransform& parent) {
	mirrored_ = parent.mirrored_ && !keepSides_;
	if (mode_ == Mode::Arranged) {
		Arranger* arranger = const_cast<RectTransform&>(parent).GetParts().arranger;
		// Mode Left still uses placed_, so the element stays where the layout last put it instead
		// of jumping back to its authored place.
		if (!arranger || !arranger->IsActive() || !arranger->PlacesChildren() || IgnoresLayout()) mode_ = Mode::Left;
	}
	NoteMove(parent);
	Take(parent);
}

// Somebody who moves the object means the rectangle: its place between the anchors follows.
void RectTransform::NoteMove(const RectTransform& parent) {
	const glm::vec2 local(Owner().LocalPosition());
	// written_ begins at 0, 0: an object that stands elsewhere before it is first settled counts
	// as moved, and its place replaces the authored position.
	if (local == written_) return;
	written_ = local;
	Placement& place = Change();
	// The reverse of Take. In a parent 200 wide with its pivot in the middle, a local x of 30 is
	// 130 from the left; with anchors at 0.5 the position becomes 30, or -30 if the parent is
	// mirrored.
	glm::vec2 pivot = local + parent.Origin();
	if (parent.mirrored_) pivot.x = parent.size_.x - pivot.x;
	place.position = pivot - glm::mix(place.anchorMin, place.anchorMax, place.pivot) * parent.size_;
}

void RectTransform::Take(const RectTransform& parent) {
	const Placement& place = Now();
	size_ = (place.anchorMax - place.anchorMin) * parent.size_ + place.size;
	// Content decides a side only if its anchors coincide and no layout has placed the element;
	// between separate anchors the parent's size counts.
	const bool widthByContent =
		mode_ == Mode::Own && place.anchorMin.x == place.anchorMax.x && (!place.sized.x || fitWidth_);
	const bool heightByContent =
		mode_ == Mode::Own && place.anchorMin.y == place.anchorMax.y && (!place.sized.y || fitHeight_);
	if (widthByContent) size_.x = WantedWidth();
	// Height comes after width, because content such as wrapped lines can be higher when it is
	// narrower.
	if (heightByContent) size_.y = WantedHeight(size_.x);

	if (needs_.x > 0 || fitted_) {
		// The smaller ratio wins, so that both sides fit: needs of 800 by 600 in 400 by 450 give
		// 0.5 and 0.75, hence 0.5. The size becomes 800 by 900, and the object's scale brings it
		// back to 400 by 450.
		float scale = needs_.x > 0 ? size_.x / needs_.x : 1;
		if (needs_.y > 0) scale = std::min(scale, size_.y / needs_.y);
		if (!GrowsOnPhones(needs_)) scale = std::min(scale, 1.0f);
		size_ /= scale;
		if (Owner().LocalScale().x != scale) Owner().SetLocalScale(glm::vec3(scale));
		// Stays set for one more run after the needs are cleared to 0, 0; that run sets the scale
		// back to 1.
		fitted_ = needs_.x > 0;
	}

	turned_ = parent.mirrored_;
	glm::vec2 pivot = glm::mix(place.anchorMin, place.anchorMax, place.pivot) * parent.size_ + place.position;
	// Mirrors the place across the parent. With Origin mirrored too, an element that began 10 from
	// the left now ends 10 from the right.
	if (turned_) pivot.x = parent.size_.x - pivot.x;
	const glm::vec2 local = pivot - parent.Origin();
	// An unchanged place is not written again, except the first time, when written_ says nothing
	// yet. The object keeps its z.
	if (local != written_ || !settled_) {
		const glm::vec3& before = Owner().LocalPosition();
		if (before.x != local.x || before.y != local.y) Owner().SetLocalPosition({local, before.z});
		written_ = local;
	}
	settled_ = true;
}

void RectTransform::Rebuild() {
	Interface::Current().Settle(*this);
}

// --- measures

float RectTransform::ContentWidth() {
	const Parts& parts = GetParts();
	float width = 0;
	// Graphics and arranger share one rectangle, so the largest counts, not the sum: 80 and 120
	// give 120.
	for (Graphic* graphic : parts.graphics) width = std::max(width, graphic->ContentWidth());
	if (parts.arranger && parts.arranger->IsEnabled()) width = std::max(width, parts.arranger->MeasureWidth(*this));
	return width;
}

float RectTransform::ContentHeight(float width) {
	const Parts& parts = GetParts();
	float height = 0;
	for (Graphic* graphic : parts.graphics) height = std::max(height, graphic->ContentHeight(width));
	if (parts.arranger && parts.arranger->IsEnabled())
		height = std::max(height, parts.arranger->MeasureHeight(*this, width));
	return height;
}

bool RectTransform::AsksForSize(int side) {
	const LayoutElement* element = GetParts().element;
	if (element && (side == 0 ? element->preferredWidth : element->preferredHeight) >= 0) return true;
	// Asks own_, not Now(), so that a size handed out by a layout isn't taken for the element's
	// own wish. A negative preferred size above means none.
	return own_.sized[side] && !(side == 0 ? fitWidth_ : fitHeight_) && own_.anchorMin[side] == own_.anchorMax[side];
}

float RectTransform::WantedWidth() {
	// Several callers may ask in one pass; content is measured once until pass_ changes or Alter
	// drops the record.
	if (measured_.pass == pass_) return measured_.width;
	const LayoutElement* element = GetParts().element;
	float width = 0;
	if (element && element->preferredWidth >= 0)
		width = element->preferredWidth;
	else
		width = AsksForSize(0) ? own_.size.x : ContentWidth();
	// The minimum also beats a preferred width: 50 with a minimum of 80 gives 80.
	if (element) width = std::max(width, element->minWidth);
	measured_ = {pass_, width, 0, -1};
	return width;
}

float RectTransform::WantedHeight(float width) {
	// Renews the record for this pass first; otherwise a height from an earlier pass could be
	// returned for the same width.
	if (measured_.pass != pass_) WantedWidth();
	// Only the last width is remembered, so asking for another one measures again.
	if (measured_.heightFor == width) return measured_.height;
	const LayoutElement* element = GetParts().element;
	float height = 0;
	if (element && element->preferredHeight >= 0)
		height = element->preferredHeight;
	else
		height = AsksForSize(1) ? own_.size.y : ContentHeight(width);
	if (element) height = std::max(height, element->minHeight);
	measured_.heightFor = width;
	measured_.height = height;
	return height;
}

// --- the screen

glm::mat3x2 RectTransform::Matrix() const {
	const glm::mat4& m = Owner().Matrix();
	// Keeps x and y of both axes and of the translation. The z axis is left out, as points of the
	// rectangle have z 0.
	return {glm::vec2(m[0]), glm::vec2(m[1]), glm::vec2(m[3])};
}

glm::vec2 RectTransform::ScreenPosition() const {
	return glm::vec2(Owner().Position());
}

void RectTransform::SetScreenPosition(const glm::vec2& point) {
	Owner().SetPosition({point, Owner().Position().z});
	RectTransform* parent = Parent();
	// Brings the placement in line at once. If the parent isn't settled, the next Settle notices
	// the move.
	if (parent && parent->settled_) NoteMove(*parent);
}

glm::vec2 RectTransform::FromScreen(const glm::vec2& point) const {
	const glm::mat3x2 m = Matrix();
	const glm::mat2 axes(m[0], m[1]);
	// An element scaled to nothing has no inverse. The answer lies outside the rectangle, which
	// begins at 0, 0.
	if (std::abs(glm::determinant(axes)) < 1e-9f) return {-1, -1};
	// Object space is centred on the pivot, so Origin is added to count from the lower left
	// corner; ToScreen takes it off again.
	return glm::inverse(axes) * (point - m[2]) + Origin();
}

glm::vec2 RectTransform::ToScreen(const glm::vec2& inRect) const {
	return Matrix() * glm::vec3(inRect - Origin(), 1);
}

bool RectTransform::Contains(const glm::vec2& screenPoint) const {
	return Box{{0, 0}, size_}.Has(FromScreen(screenPoint));
}

// --- files

namespace {

// Anchors as parts of the parent, y up. Where min and max differ, the element stretches:
// StretchTop runs from 0 to 1 across, at height 1.
struct NamedPlace {
	std::string_view name;
	glm::vec2 min, max;
};
constexpr NamedPlace Places[] = {
	{"TopLeft", {0, 1}, {0, 1}},
	{"Top", {0.5f, 1}, {0.5f, 1}},
	{"TopRight", {1, 1}, {1, 1}},
	{"Left", {0, 0.5f}, {0, 0.5f}},
	{"Centre", {0.5f, 0.5f}, {0.5f, 0.5f}},
	{"Right", {1, 0.5f}, {1, 0.5f}},
	{"BottomLeft", {0, 0}, {0, 0}},
	{"Bottom", {0.5f, 0}, {0.5f, 0}},
	{"BottomRight", {1, 0}, {1, 0}},
	{"Stretch", {0, 0}, {1, 1}},
	{"StretchTop", {0, 1}, {1, 1}},
	{"StretchBottom", {0, 0}, {1, 0}},
	{"StretchLeft", {0, 0}, {0, 1}},
	{"StretchRight", {1, 0}, {1, 1}},
	{"StretchAcross", {0, 0.5f}, {1, 0.5f}},
	{"StretchDown", {0.5f, 0}, {0.5f, 1}},
};

}  // namespace

Json JsonForm<RectTransform>::Write(const RectTransform& value, const JsonStyle& style) {
	Json json = Json::object();
	// Writes own_ whatever the mode, so a place given by a layout doesn't end up in the file.
	const auto& place = value.own_;
	const auto side = [&](int i) { return place.sized[i] ? Json(place.size[i]) : Json(nullptr); };
	json["anchors"] = ToJson(glm::vec4(place.anchorMin, place.anchorMax), style);
	json["pivot"] = ToJson(place.pivot, style);
	json["position"] = ToJson(place.position, style);
	json["size"] = {side(0), side(1)};
	json["needs"] = ToJson(value.needs_, style);
	return json;
}

void JsonForm<RectTransform>::Read(const Json& json, RectTransform& value, const JsonStyle& style) {
	if (!json.is_object()) json_detail::Mismatch("RectTransform", json);
	if (style.strict) {
		static constexpr std::string_view Known[] = {"at",   "anchors", "pivot",     "position",
													 "size", "inset",   "keepSides", "needs"};
		json_detail::RefuseUnknown(json, Known);
	}
	// The order below matters: "at" and "anchors" set a pivot that "pivot" may replace, and
	// "inset" needs the final anchors and pivot and builds on position and size. Members that are
	// missing leave the value as it was.
	auto& place = value.own_;
	if (const Json* at = json_detail::Member(json, "at")) {
		const auto it = std::find_if(std::begin(Places), std::end(Places), [&](const NamedPlace& p) {
			// The type is asked first, since get_ref throws for anything but a string.
			return at->is_string() && SameWithoutCase(p.name, at->get_ref<const std::string&>());
		});
		if (it == std::end(Places)) json_detail::Mismatch("a side, a corner or a way to stretch", *at);
		place.anchorMin = it->min;
		place.anchorMax = it->max;
		// The pivot follows the anchors' middle: TopLeft gives 0, 1 and StretchTop gives 0.5, 1.
		place.pivot = (it->min + it->max) * 0.5f;
	}
	if (const Json* anchors = json_detail::Member(json, "anchors")) {
		glm::vec4 sides{};
		ReadJson(*anchors, sides, style);
		place.anchorMin = {sides.x, sides.y};
		place.anchorMax = {sides.z, sides.w};
		place.pivot = (place.anchorMin + place.anchorMax) * 0.5f;
	}
	if (const Json* pivot = json_detail::Member(json, "pivot")) ReadJson(*pivot, place.pivot, style);
	if (const Json* position = json_detail::Member(json, "position")) ReadJson(*position, place.position, style);
	if (const Json* size = json_detail::Member(json, "size")) {
		std::array<std::optional<float>, 2> sides;
		if (size->is_number())
			sides[0] = sides[1] = size->get<float>();
		else
			ReadJson(*size, sides, style);
		place.size = {sides[0].value_or(0), sides[1].value_or(0)};
		// A null side counts as not sized, so the content decides it; the 0 is only a filler.
		place.sized = {sides[0].has_value(), sides[1].has_value()};
	}
	if (const Json* inset = json_detail::Member(json, "inset")) {
		Margins margins;
		ReadJson(*inset, margins, style);
		const glm::vec2 low(margins.left, margins.bottom);
		const glm::vec2 high(margins.right, margins.top);
		for (int i = 0; i < 2; ++i) {
			if (place.anchorMin[i] != place.anchorMax[i]) {
				// Insets of 10 and 20 give size -30 and, with a pivot of 0.5, position -5. In a
				// parent of 200 that is 170 wide, from 10 to 180.
				place.size[i] = -low[i] - high[i];
				place.sized[i] = true;
				place.position[i] = low[i] + place.size[i] * place.pivot[i];
			} else {
				// Without stretching, the inset pushes away from the edge the pivot leans to: up
				// or right below 0.5, down or left above it, and not at all at 0.5.
				place.position[i] += place.pivot[i] < 0.5f ? low[i] : place.pivot[i] > 0.5f ? -high[i] : 0;
			}
		}
	}
	if (const Json* keep = json_detail::Member(json, "keepSides")) ReadJson(*keep, value.keepSides_, style);
	if (const Json* needs = json_detail::Member(json, "needs")) {
		// Cleared first, so that a single number means a width and no needed height.
		value.needs_ = {0, 0};
		if (needs->is_number())
			ReadJson(*needs, value.needs_.x, style);
		else
			ReadJson(*needs, value.needs_, style);
	}
}

}  // namespace engine
