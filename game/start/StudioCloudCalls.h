#pragma once

#include "engine/scene/Component.h"

namespace game {

// For developers: asks the backend for the studio's upgrades as they are, and tells its answers in the log. What this
// game knows of the studio stays as it was until the next login.
class StudioCloudCalls : public engine::Component {
public:
	void CallUpgradeStudio();
	void CallUpgradeTeam();
	void CallEditorTeam();

private:
	BOOST_DESCRIBE_CLASS(StudioCloudCalls, (engine::Component), (CallUpgradeStudio, CallUpgradeTeam, CallEditorTeam),
						 (), ())
};

}  // namespace game
