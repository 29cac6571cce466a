#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/NpcOutFitColors.h"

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
	using Setter = void (NPC_Customization::*)(const engine::Template&, Wardrobe&, const engine::Colour*);
	void SetCustomization(const std::string& id, NPC_Customization& npc, Setter put,
						  const engine::Colour* colour = nullptr);

	int NoOfShirts = 2;  // one more than there are, and so on
	int NoOfBottoms = 2;
	int NoOfShoes = 2;
	int NoOfHair = 2;
	engine::Ref<Wardrobe> wardrobe;
	engine::Asset<HairColors> hairColors;
	engine::Asset<NpcOutFitColors> outfitColors;

	BOOST_DESCRIBE_CLASS(NPCCustomizationHandler, (engine::Component), (), (),
						 (NoOfShirts, NoOfBottoms, NoOfShoes, NoOfHair, wardrobe, hairColors, outfitColors))
};

}  // namespace game
