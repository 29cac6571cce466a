#pragma once

#include "game/player/things/Throwable.h"

namespace game {

// Belongs in a trash can, and is gone once it was thrown there.
class ThrowableTrash : public Throwable {
public:
	engine::Event<ThrowableTrash&> OnHitTrash;
	void InActive() override;

protected:
	void Started() override;
	void Touched(const engine::Contact& contact) override;

private:
	bool destroyOnThrownStatus = false;
	BOOST_DESCRIBE_CLASS(ThrowableTrash, (Throwable), (), (), ())
};

}  // namespace game
