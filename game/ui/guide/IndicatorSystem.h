#pragma once

#include <glm/glm.hpp>

#include "engine/base/Colour.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Template;
}

namespace game {

class Conversation;
class DialogManager;
class TutorialIndicator;
class TutorialIndicatorBackGround;

// Shows the player what to touch next: one pointing hand, one arrow over things of the city, and one dimmer that leaves
// a single control bright. It also lets people speak.
class IndicatorSystem : public engine::Component {
public:
	// Made when first asked for; stays across scenes.
	static IndicatorSystem& Instance();

	// --- the hand
	// At a control; goes where it goes, and hides when it does. Until End.
	TutorialIndicator& PointAt(engine::Object& control);
	// In pixels of the screen.
	TutorialIndicator& SetIndicatorPosition(const glm::vec2& targetPosition);
	// Moves and hides with it.
	TutorialIndicator& SetIndicatorParent(engine::Object& parent);

	// --- the arrow
	TutorialIndicator& SetArrowIndicator(engine::Object& target, const glm::vec3& localPosition);
	TutorialIndicator& SetArrowIndicatorPosition(const glm::vec3& position);
	void HideArrow();
	void ShowArrow();
	void EndArrow();

	// --- the dimmer
	TutorialIndicatorBackGround& EnableBackgroundImage(bool enabled);
	TutorialIndicatorBackGround& SetBackgroundImageAsParent(engine::Object& control);
	TutorialIndicatorBackGround& SetBackGroundImageAsChild(engine::Object& parent, bool needsChildChange = false,
														   int childIndex = 0);
	TutorialIndicatorBackGround& SetBackGroundScale(const glm::vec2& scale);
	TutorialIndicatorBackGround& SetBackgroundImageColor(const engine::Colour& colour);

	// Of the hand and the dimmer; the arrow has its own.
	void End();

	// --- conversations, in a box that goes when they are over. Then the owner is told, if it still is there:
	//   CreateDialog(this, &House::ShowShop, *conversation);
	template <class C, class Base>
	DialogManager& CreateDialog(C* owner, void (Base::*finished)(), const Conversation& conversation,
								const engine::Template* specificDialogBox = nullptr) {
		return CreateDialog(
			owner, [owner, finished] { (owner->*finished)(); }, conversation, specificDialogBox);
	}
	DialogManager& CreateDialog(const engine::Referable* owner, std::function<void()> finished,
								const Conversation& conversation, const engine::Template* specificDialogBox = nullptr);

private:
	static inline engine::Ref<IndicatorSystem> instance_;
	engine::Asset<engine::Template> dialog;
	engine::Ref<TutorialIndicator> tutorialIndicator;
	engine::Ref<TutorialIndicatorBackGround> background;
	BOOST_DESCRIBE_CLASS(IndicatorSystem, (engine::Component), (End), (), (dialog, tutorialIndicator, background))
};

}  // namespace game
