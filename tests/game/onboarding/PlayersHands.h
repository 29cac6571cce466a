/*
 * Turns a request to press an object into simulated input of one kind: a plain tap, a finger on
 * the touchscreen or gamepad buttons. Press first looks up where the object is, gives up if it is
 * nowhere, and then branches on hold. The touch and gamepad ways run frames on the device between
 * press and release, so that the game can notice both.
 */
#pragma once

#include "engine/input/Input.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Selectable.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {

// Presses what is on the screen as somebody does who holds this and nothing else.
class PlayersHands {
public:
	enum class Hold { Anything, Gamepad, Touch } hold = Hold::Anything;

	template <class Device>
	bool Press(Device& device, engine::Object& thing, std::optional<glm::vec2> place = {}) {
		engine::Pointers& pointers = engine::Pointers::Current();
		if (!place) place = pointers.PlaceOf(thing);
		// This holds for the gamepad too, although its way never uses the place: what isn't on the
		// screen can't be pressed.
		if (!place) return false;
		if (hold == Hold::Gamepad) return PressWithGamepad(device, thing);
		if (hold == Hold::Touch)
			Touch(device, *place);
		else
			pointers.TapAt(*place);
		return true;
	}

private:
	template <class Device>
	void Touch(Device& device, const glm::vec2& place) {
		engine::Input& input = engine::Input::Current();
		input.Press("<Touchscreen>/press");
		input.TouchBegan(1, place);
		device.Frames(6);
		input.TouchEnded(1, place);
		input.Release("<Touchscreen>/press");
		device.Frames(2);
	}
	template <class Device>
	void Push(Device& device, std::string_view button) {
		engine::Input::Current().Press(button);
		device.Frames(4);
		engine::Input::Current().Release(button);
		device.Frames(4);
	}
	// The cross leads there, or Select where it doesn't.
	template <class Device>
	bool PressWithGamepad(Device& device, engine::Object& thing) {
		// What stands beside the things of the city names its button.
		const std::string& name = thing.Name();
		// Push returns nothing, so the comma operator supplies the true.
		if (name.starts_with("interact")) return Push(device, "<Gamepad>/rightShoulder"), true;
		const auto* wanted = thing.GetInParents<engine::Selectable>();
		engine::Focus& focus = engine::Focus::Current();
		if (!focus.Area()) Push(device, "<Gamepad>/select");
		// A backdrop is what any button presses.
		if (!wanted || !wanted->IsReachedByKeys()) return Push(device, "<Gamepad>/buttonSouth"), true;
		const auto middle = [](const engine::Selectable& control) {
			const engine::RectTransform& rect = *engine::RectTransform::Of(control.Owner());
			return rect.ToScreen(rect.Size() * 0.5f);
		};
		// The bound makes an unreachable control end in false instead of an endless search.
		for (int i = 0; i < 60; ++i) {
			const engine::Ref<engine::Selectable> here = focus.Selected();
			if (here == wanted && focus.IsShown()) return Push(device, "<Gamepad>/buttonSouth"), true;
			// The longer axis decides: from (100, 100) to (140, 300) the way is (40, 200), so up
			// is pushed. With nothing selected it starts downwards.
			const glm::vec2 way = here ? middle(*wanted) - middle(*here) : glm::vec2(0, -1);
			const bool across = std::abs(way.x) > std::abs(way.y);
			Push(device, across ? (way.x > 0 ? "<Gamepad>/dpad/right" : "<Gamepad>/dpad/left")
								: (way.y > 0 ? "<Gamepad>/dpad/up" : "<Gamepad>/dpad/down"));
			if (focus.Selected() == here.Get()) Push(device, "<Gamepad>/select");
		}
		return false;
	}
};

}  // namespace game
