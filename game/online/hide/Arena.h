#pragma once

#include <string>
#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace game {

// The things of a place that a hider can look like: models.
struct PropsList {
	std::vector<std::string> avaiableProps;
};
BOOST_DESCRIBE_STRUCT(PropsList, (), (avaiableProps))

// A place for hide-and-seek.
class Arena : public engine::Component {
public:
	const PropsList& Props() const { return *propsList; }
	// Where players begin; there is one for each.
	const engine::Object& HiderPlace(int index) const { return Child(*PropsPositions, index); }
	const engine::Object& HunterPlace() const { return Child(*HunterPostions, 0); }

private:
	static const engine::Object& Child(const engine::Object& places, int index);

	engine::Asset<PropsList> propsList;
	engine::Ref<engine::Object> PropsPositions;
	engine::Ref<engine::Object> HunterPostions;
	BOOST_DESCRIBE_CLASS(Arena, (engine::Component), (), (), (propsList, PropsPositions, HunterPostions))
};

}  // namespace game

template <>
struct engine::AssetKind<game::PropsList> : engine::RecordAsset<game::PropsList> {
	static constexpr auto Name = "props-list";
};
