#pragma once

#include <glm/glm.hpp>

#include <string>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/ui/map/IconType.h"

namespace engine {
struct Sprite;
}

namespace game {

// Gives a thing of the city an icon on the map, which can follow it.
class PointOfIntreset : public engine::Component {
public:
	void Init();
	void RequestDrawIcon(bool dynamic, PointOfIntreset* point, const engine::Sprite* sprite);
	void RequestEraseIcon();

	int ID() const;
	glm::vec3 Position() const;
	IconType Kind() const { return _iconType; }

	std::string PointName;  // an entry of the missions' texts
	engine::Asset<engine::Sprite> _iconSprite;
	glm::vec3 offsetInWorld{0};  // to where the player is led, such as a door
	bool _dynamic = false;       // the icon follows the thing

protected:
	void Enabled() override;
	void Disabled() override;

private:
	IconType _iconType = IconType::Custom;
	bool permenant = false;  // drawn once, and never erased by hiding
	bool autoInit = false;
	bool set = false;

	BOOST_DESCRIBE_CLASS(PointOfIntreset, (engine::Component), (PointName, _iconSprite, offsetInWorld, _dynamic, Init),
						 (), (_iconType, permenant, autoInit))
};

}  // namespace game
