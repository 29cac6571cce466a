#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/Area.h"
#include "game/core/kinds/EventType.h"

namespace game {

class Location;
class NPCEventSpawn;
class NameTag;

// For authors of missions, where places go by numbers: shows by the console which place of an area is which, and what a
// group would look like there.
class LocationSlotAllocator : public engine::Component {
protected:
	void Created() override;

private:
	// Shows them, or takes them away again.
	void DrawSlotIndex(Area area);
	void Show(const Location& location);
	static void Hide(const Location& location, const std::vector<NameTag*>& labels);
	void Label(engine::Object& place, std::string words);

	void SpawnNpcPreview(Area area, int eventSlotIndex, EventType eventType);
	void RemoveNpcPreview();

	engine::Asset<engine::Template> number;

	engine::Ref<NPCEventSpawn> group_;

	BOOST_DESCRIBE_CLASS(LocationSlotAllocator, (engine::Component), (), (), (number))
};

}  // namespace game
