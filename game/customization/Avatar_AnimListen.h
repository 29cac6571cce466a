#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace game {

struct ShopItem;

// How the figure in the shop takes what happens: it turns and looks at itself in something new.
class Avatar_AnimListen : public engine::Component {
public:
	void OnEquipItem(const ShopItem& item);
	void OnEXitStore();

protected:
	void Enabled() override;

private:
	engine::Ref<engine::Animator> animator_;
	BOOST_DESCRIBE_CLASS(Avatar_AnimListen, (engine::Component), (), (), ())
};

}  // namespace game
