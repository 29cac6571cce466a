#pragma once

#include <glm/glm.hpp>

#include <array>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/MissionColor.h"
#include "game/ui/map/IconType.h"

namespace engine {
class RectTransform;
struct Sprite;
}  // namespace engine

namespace game {

class Icon;
struct IconsLegend;
class MapUIFunctions;
class PointOfIntreset;

// Knows every icon of the city's map and where each belongs. Icons asked for before the map's screen is there are
// drawn when it opens. Ids are those of the things in the city; missions have ids of their own.
class WorldMap : public engine::Component {
public:
	static inline engine::Ref<WorldMap> Instance;

	// --- from the city to the map and back; the height doesn't matter
	glm::vec2 WorldToUIPosition(const glm::vec3& world) const;
	glm::vec3 UIToWorldPosition(const glm::vec2& ui) const;
	glm::vec3 PlaceOf(const Icon& icon) const;  // where it leads

	// --- icons
	void RequestIconDraw(const glm::vec3& world, int id, IconType iconType, const std::string& pointName, bool dynamic,
						 const glm::vec3& offsetInWorld, PointOfIntreset* pointOfIntreset,
						 const engine::Sprite* sprite);
	void CheckIconRequests();
	void DrawIcon(const glm::vec3& world, int id, IconType iconType, const std::string& pointName, bool dynamic,
				  const glm::vec3& offsetInWorld, PointOfIntreset* pointOfIntreset, const engine::Sprite* sprite);
	void DrawMissionIcon(const glm::vec3& world, int id, IconType iconType, MissionColor missionColor,
						 const std::string& missionName);
	void DrawCheckInIcon(const glm::vec3& world, int id, IconType iconType, const std::string& pointName,
						 engine::Utc endDate, int boost);
	void DrawCarParkIcon(const glm::vec3& world, int id, IconType iconType, float rotation,
						 const std::string& pointName);
	void UpdateIconPosition(const glm::vec3& world, int id);
	void RemoveIcon(int id);
	const std::map<int, engine::Ref<engine::Object>>& Icons() const { return _icons; }

	void AddToDynamicList(PointOfIntreset* point);
	void RemoveFromDynamicList(PointOfIntreset* point);
	void SetIconContainer(engine::RectTransform* container);
	const engine::Sprite* GetRelevantSprite(MissionColor missionColor) const;
	Icon* GetRelaventIcon(IconType iconType, const engine::Sprite* sprite);

	// --- what the player has chosen
	Icon* HighlightedIcon() const { return highlightedIcon; }
	void SetActiveIcon(Icon* icon);
	void UnHighlightCurrent();
	void HighlightMissionIcon(int id);
	void UnHighlitMissionsIcon(int id);
	void RemoveCustomMarker();
	// The place or marker that the player chose is no longer where they want to go.
	void ForgetChosen();
	// Tells where on the screen the player's icon is, if there is one.
	void FocusOnPlayer(const std::function<void(const glm::vec2&)>& callback);

	engine::Ref<MapUIFunctions> mapFunctions;

protected:
	void Created() override;
	void Started() override;
	void Frame() override;

private:
	struct DrawIconRequest {
		engine::Ref<WorldMap> worldMap;
		glm::vec3 worldPosition;
		int id;
		IconType iconType;
		const engine::Sprite* iconSprite;
		std::string pointName;
		bool dynamic;
		glm::vec3 offsetInWorld;
		engine::Ref<PointOfIntreset> pointOfIntreset;

		int ID() const { return id; }
		void Execute() const;
	};

	engine::Object* IconOf(int id) const;
	// Places a new icon and keeps it under the id.
	Icon* Draw(const glm::vec3& world, int id, IconType iconType, const engine::Sprite* sprite);
	void FollowThings();
	glm::vec3 PlaceOnMap(const PointOfIntreset& point) const;
	void KeepIconSizes();

	std::map<int, engine::Ref<engine::Object>> _icons;
	std::vector<engine::Ref<PointOfIntreset>> dynamicIcons;
	engine::Ref<PointOfIntreset> home_;
	glm::vec3 _worldCentre{0};
	glm::vec3 _worldSize{0};  // metres
	engine::Ref<engine::RectTransform> _iconContainer;
	float _drawScale = 1;  // units of the map to a metre
	engine::Asset<IconsLegend> legend;
	std::array<engine::Asset<engine::Sprite>, 3> _missionsSprites;  // blue, red, green
	int curretnMissionId = 0;
	engine::Ref<Icon> highlightedIcon;
	std::vector<DrawIconRequest> iconRequests;

	BOOST_DESCRIBE_CLASS(WorldMap, (engine::Component), (), (),
						 (_worldCentre, _worldSize, _drawScale, legend, _missionsSprites))
};

}  // namespace game
