#pragma once

#include <functional>
#include <vector>

#include "engine/scene/Component.h"

namespace game {

// Leads the player through the game's screens to one control: the hand points at the last one on the way that can be
// pressed now. Whoever closes a screen half-way is led there again. While somebody speaks nothing is pointed at.
class GuidedWay : public engine::Component {
public:
	// None while it isn't there.
	using Control = std::function<engine::Object*()>;

	// From the first thing to press to the last.
	void Lead(std::vector<Control> way);
	// The same, and all but `bright` is dark once the last one can be pressed.
	void Lead(std::vector<Control> way, Control bright);
	void End();

	static Control To(engine::Component* control);
	// The button over the city that opens the phone.
	static Control ToPhone();

protected:
	void Frame() override;
	void Disabled() override;

private:
	void Follow();
	void TakeHandAway();
	engine::Object* WayOutOfPhone() const;
	bool CanBePressed(const engine::Object* control) const;
	bool IsOnTop(const engine::Object& control) const;

	std::vector<Control> way_;
	Control bright_;
	static inline engine::Ref<GuidedWay> pointing_;  // there is one hand
	engine::Ref<engine::Object> pointedAt_;
	engine::Ref<engine::Object> lifted_;  // above the dark
	float untilNextLook_ = 0;             // seconds
	BOOST_DESCRIBE_CLASS(GuidedWay, (engine::Component), (), (), ())
};

}  // namespace game
