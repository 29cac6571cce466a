#pragma once

#include "engine/scene/Component.h"

namespace engine {
class FocusArea;
class Selectable;
}  // namespace engine

namespace game {

// Lets keys and gamepads reach the buttons that lie over the city: Tab takes the arrows there and back again.
// It ends by itself when a button has opened something.
class HudKeys : public engine::Component {
public:
	void Enter();
	void Leave();

protected:
	void Frame() override;
	void Disabled() override { Leave(); }

private:
	engine::Selectable* Beginning() const;

	engine::Ref<engine::FocusArea> area_;  // switched off until it is asked for
	// Where the keys begin if no hand points at a button: at the first of these that is to be seen, else at the usual
	// one.
	std::vector<engine::Ref<engine::Selectable>> urgent_;
	engine::Ref<engine::Selectable> usual_;
	bool held_ = false;
	bool inside_ = false;

	BOOST_DESCRIBE_CLASS(HudKeys, (engine::Component), (Leave), (), (area_, urgent_, usual_))
};

}  // namespace game
