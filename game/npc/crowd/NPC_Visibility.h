/*
 * Keeps one flag, switched by the engine's visibility callbacks or set by hand. It starts as
 * false, so an object counts as unseen until then.
 */
#pragma once

#include "engine/scene/Component.h"

namespace game {

// Knows whether any camera sees its object.
class NPC_Visibility : public engine::Component {
public:
	bool Visible() const { return _visible; }
	void SetVisible(bool visible) { _visible = visible; }

protected:
	void BecameVisible() override { _visible = true; }
	void BecameInvisible() override { _visible = false; }

private:
	bool _visible = false;
	BOOST_DESCRIBE_CLASS(NPC_Visibility, (engine::Component), (), (), ())
};

}  // namespace game
