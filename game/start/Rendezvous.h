#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace game {

// For developers: what players see of each other, without the city. Everybody who begins in its scene with the same
// backend comes into the session beside it.
class Rendezvous : public engine::Component {
protected:
	void Created() override;
	void Started() override { Meet(); }

private:
	engine::Task<> Meet();

	engine::Ref<engine::Object> desk;  // for all who are there
	BOOST_DESCRIBE_CLASS(Rendezvous, (engine::Component), (), (), (desk))
};

}  // namespace game
