#pragma once

#include "engine/scene/Component.h"

namespace game {

// In an open car everybody sees who drives: a likeness of the player sits here for as long as they do.
class DriverSeat : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	void Sit();
	void GetUp();

	engine::Ref<engine::Object> figure_;
	BOOST_DESCRIBE_CLASS(DriverSeat, (engine::Component), (), (), ())
};

}  // namespace game
