#pragma once

#include "engine/scene/Component.h"
#include "rules/Awards.h"

namespace engine {
class Button;
class Label;
class RectTransform;
}  // namespace engine

namespace game {

// A counter of something that the player has. What is earned flies to its icon.
class ICurrency : public engine::Component {
public:
	virtual void OnClick() = 0;

	rules::AwardType currency = rules::AwardType::Money;
	engine::Ref<engine::Label> currencyText;
	engine::Ref<engine::RectTransform> sprite;

	BOOST_DESCRIBE_CLASS(ICurrency, (engine::Component), (currency, currencyText, sprite, OnClick), (), ())
};

}  // namespace game
