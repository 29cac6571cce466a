#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace engine {
class Label;
class Picture;
struct Sprite;
}  // namespace engine

namespace game {

class Mission;

// A running mission in the map's list.
class MissionCardInMap : public engine::Component {
public:
	void ChangeMissionIcon(const engine::Sprite* sprite);

	engine::Ref<Mission> mission;
	engine::Ref<engine::Label> missionNameText;
	engine::Ref<engine::Picture> missionIcon;

private:
	BOOST_DESCRIBE_CLASS(MissionCardInMap, (engine::Component), (missionNameText, missionIcon), (), ())
};

}  // namespace game
