#pragma once

#include "game/missions/tasks/ThrowableTaskGeneric.h"

namespace game {

// The same for missions that hand out nothing: the player is led to such a thing first, or to the shop that sells it.
class ThrowableTask : public ThrowableTaskGeneric {
public:
	bool CanBeOffered() const override { return PickupRequirement::CanBeMet(throwableType); }

protected:
	bool Hurts() const override { return isUnique; }

private:
	BOOST_DESCRIBE_CLASS(ThrowableTask, (ThrowableTaskGeneric), (), (), ())
};

}  // namespace game
