#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

// Beside a pedal or an arrow: a finger that slides from it to another one lets go of the first and presses that.
class SlidesOn : public engine::Component, public engine::DragHandler {
public:
	void DragBegan(const engine::PointerEvent& event) override;
	void Dragged(const engine::PointerEvent& event) override;
	void DragEnded(const engine::PointerEvent& event) override;

protected:
	void Disabled() override;

private:
	void Tell(bool down, const engine::PointerEvent& event) const;

	engine::Ref<SlidesOn> pressed_;  // that the finger is on now
	BOOST_DESCRIBE_CLASS(SlidesOn, (engine::Component), (), (), ())
};

}  // namespace game
