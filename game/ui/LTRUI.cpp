/*
 * Turns an element's layout round when the language changes between English and another. The base
 * subscribes to the language event and lays out once at creation; LTRUI then applies each listed
 * property. Start corner and child alignment are set outright, while the others are turned from
 * their present state, so isLTR must tell how the element stands now.
 */
#include "game/ui/LTRUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/RectTransform.h"
#include "game/core/GameSettings.h"

namespace game {

REGISTER_COMPONENT(LTRUI);

void LTRUI_Base::Created() {
	if (!GameSettings::Instance) return;
	GameSettings::Instance->OnLanguageUpdated.Add(this, &LTRUI_Base::UpdateLayout);
	UpdateLayout();
}

void LTRUI::UpdateLayout() {
	const bool english = GameSettings::Instance->GetCurrentLanguage() == Language::English;
	// From English to Arabic, true != false mirrors once; a further update compares false with
	// false and turns nothing. isLTR changes only after the loop, so all properties see the same
	// answer.
	for (const LTRElement& element : properties) Apply(element.property, english, isLTR != english);
	isLTR = english;
}

void LTRUI::Apply(LTRProperties property, bool english, bool mirror) {
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	engine::Object& object = Owner();
	const engine::Anchor start = english ? engine::Anchor::TopLeft : engine::Anchor::TopRight;
	if (property == LTRProperties::GridLayoutFlip) return Get<engine::GridLayout>()->SetStartCorner(start);
	if (property == LTRProperties::LayoutGroupChildAlignment)
		return Get<engine::LayoutGroup>()->SetChildAlignment(start);
	if (!mirror) return;

	const auto turnAnchors = [&rect] {
		const glm::vec2 min = rect.AnchorMin(), max = rect.AnchorMax();
		// The ends swap so that min stays the smaller: 0 to 0.25 becomes 0.75 to 1.
		rect.SetAnchors({1 - max.x, min.y}, {1 - min.x, max.y});
	};
	const auto turnPivot = [&rect] { rect.SetPivot({1 - rect.Pivot().x, rect.Pivot().y}); };
	const glm::vec2 position = rect.AnchoredPosition();
	switch (property) {
		case LTRProperties::MinMaxOffset: {
			const glm::vec2 min = rect.OffsetMin(), max = rect.OffsetMax();
			// Left and right trade places with their signs turned: 10 and -30 become 30 and -10.
			rect.SetOffsets({-max.x, min.y}, {-min.x, max.y});
			break;
		}
		case LTRProperties::HorizontalLayoutFlip:
			// Moving each child to the front in turn reverses them: ABC, then BAC, then CBA.
			for (int i = 0; i < object.ChildCount(); ++i) object.Child(i)->SetSiblingIndex(0);
			break;
		case LTRProperties::LocalRotationY:
			// A half turn, so the next mirroring brings the element back to where it faced.
			object.SetLocalRotation(object.LocalRotation() * glm::angleAxis(glm::pi<float>(), glm::vec3(0, 1, 0)));
			break;
		case LTRProperties::InvertScaleX: object.SetLocalScale(object.LocalScale() * glm::vec3(-1, 1, 1)); break;
		// The position was read before pivot and anchors are touched, so the mirrored value does
		// not depend on what those setters do to it.
		case LTRProperties::AnchorPivotPosition: turnPivot(); [[fallthrough]];
		case LTRProperties::AnchorAndPosition:
			turnAnchors();
			rect.SetAnchoredPosition({-position.x, position.y});
			break;
		case LTRProperties::PivotX:
			turnPivot();
			// Here the position keeps its sign; it is only put back after the pivot has changed.
			rect.SetAnchoredPosition(position);
			break;
		default: break;
	}
}

}  // namespace game
