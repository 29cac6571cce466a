#pragma once

#include "engine/scene/Component.h"
#include "game/customization/NpcOutFitColors.h"

namespace game {

struct DummyNpcCustomization;
class NPC_Customization;
class Wardrobe;

// Dresses the people of the city: each in clothes and colours drawn by lot, or in those that somebody chose.
class NPCCustomizationHandler : public engine::Component {
public:
	void GenerateRandomClothes(NPC_Customization& npc);
	void GenerateRandomClothes(NPC_Customization& npc, const DummyNpcCustomization& look);

private:
	int NoOfShirts = 1;  // one more than there are, and so on
	int NoOfBottoms = 1;
	int NoOfShoes = 1;
	int NoOfHair = 1;

	BOOST_DESCRIBE_CLASS(NPCCustomizationHandler, (engine::Component), (), (),
						 (NoOfShirts, NoOfBottoms, NoOfShoes, NoOfHair))
};

}  // namespace game
