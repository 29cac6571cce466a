#pragma once

#include "game/npc/crowd/Location.h"

namespace game {

// Knows every location of the city, which are the objects below it.
class LocationManager : public engine::Component {
public:
	static inline engine::Ref<LocationManager> instance;
	std::vector<engine::Ref<Location>> locations;

	// The first of that area; empty when there is none.
	Location* GetAreaLocation(Area area) const;
	// For who can't do without: throws std::invalid_argument.
	Location& NeedAreaLocation(Area area) const;
	engine::Object* GetAreaPosition(Area area) const;

protected:
	void Enabled() override;

private:
	BOOST_DESCRIBE_CLASS(LocationManager, (engine::Component), (), (), ())
};

}  // namespace game
