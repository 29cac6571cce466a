#pragma once

#include "engine/base/Ref.h"
#include "game/core/kinds/IPrepare.h"

namespace game {

// While the player is being signed in: nobody knows how long that takes.
class PlayFabLoginProgress : public engine::Referable, public IPrepare {
public:
	void PrepareMessege(engine::LocalizedText& text) override;
	float PrepareProgress() override { return 0; }
};

}  // namespace game
