#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

// Makes a loose thing easy to see once it has come to lie on the ground.
class Item_Highlight : public engine::Component {
public:
	void EnableHighlightEffect();
	void DisableHighLightEffect();
	void OnPicked();
	void OnDropped() { _picked = false; }

protected:
	void Created() override;
	void Disabled() override { DisableHighLightEffect(); }
	void Touched(const engine::Contact& contact) override;
	void LateFrame() override;

private:
	engine::Ref<engine::Object> _highlight;
	bool _picked = false;
	BOOST_DESCRIBE_CLASS(Item_Highlight, (engine::Component),
						 (EnableHighlightEffect, DisableHighLightEffect, OnPicked, OnDropped), (), (_highlight))
};

}  // namespace game
