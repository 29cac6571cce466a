#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game::PropHunt {

class HunterController;

// What the player's own character can do just now: how long its skills rest.
class PlayerHud : public engine::Component {
protected:
	void Frame() override;

private:
	static void Update(engine::Picture& rest, engine::Label& number, float part, float seconds);

	engine::Ref<engine::Picture> firstAbility;  // what covers a skill that rests
	engine::Ref<engine::Picture> secondAbility;
	engine::Ref<engine::Label> firstAbilityNum;
	engine::Ref<engine::Label> secondAbilityNum;
	engine::Ref<engine::Picture> firstSign;
	engine::Ref<engine::Picture> secondSign;
	engine::Ref<engine::LocalizedText> firstText;  // what they do
	engine::Ref<engine::LocalizedText> secondText;

	BOOST_DESCRIBE_CLASS(PlayerHud, (engine::Component), (), (),
						 (firstAbility, secondAbility, firstAbilityNum, secondAbilityNum, firstSign, secondSign,
						  firstText, secondText))
};

}  // namespace game::PropHunt
