#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "rules/Awards.h"

namespace game {

class ICurrency;
class SpritePickupEffect;

// Lets what the player has earned fly to the counters of the screen that is open. A counter changes when the first icon
// lands; what the screen doesn't count waits for one that does.
class SpritePanel : public engine::Component {
public:
	void ShowSpriteEffect(std::vector<rules::AwardType>& types, bool showXp);

protected:
	void Started() override;

private:
	engine::Routine Fly(std::vector<rules::AwardType> types);
	void ShowSprite(rules::AwardType type, const ICurrency& counter);
	static ICurrency* CounterOf(rules::AwardType type);

	struct Effect {
		rules::AwardType kind = rules::AwardType::Money;
		engine::Ref<SpritePickupEffect> effect;
		BOOST_DESCRIBE_CLASS(Effect, (), (kind, effect), (), ())
	};
	std::vector<Effect> effects;
	float coolDownTime = 1;  // seconds between kinds
	bool showXp_ = false;    // experience still has to fly
	BOOST_DESCRIBE_CLASS(SpritePanel, (engine::Component), (), (), (effects, coolDownTime))
};

}  // namespace game
