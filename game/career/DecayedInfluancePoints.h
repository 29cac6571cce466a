#pragma once

#include "engine/scene/Component.h"

namespace game {

// Whoever stays away is forgotten a little: so many followers for each whole day between two visits to the city.
class DecayedInfluancePoints : public engine::Component {
protected:
	void Started() override;

private:
	static constexpr const char* ClosePref = "CloseDate";
	int decayedValue = 5;
	BOOST_DESCRIBE_CLASS(DecayedInfluancePoints, (engine::Component), (), (), (decayedValue))
};

}  // namespace game
