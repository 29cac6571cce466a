#pragma once

#include <map>

#include "engine/content/Template.h"
#include "engine/content/TextAsset.h"
#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/NpcOutFitColors.h"
#include "game/npc/look/CustomizationMask.h"

namespace game {

struct DummyNpcCustomization;
class NPC_Customization;
class Wardrobe;

// Dresses the people of the city: each in clothes and colours drawn by lot, or in those that somebody chose.
class NPCCustomizationHandler : public engine::Component {
public:
	void GenerateRandomClothes(NPC_Customization& npc);
	void GenerateRandomClothes(NPC_Customization& npc, const DummyNpcCustomization& look);

	// Hides the skin that a piece of clothing covers.
	void ApplyMask(const std::string& id, NPC_Customization& npc) const;

protected:
	void Created() override { ReadCustomizationData(); }

private:
	void ReadCustomizationData();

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
	engine::Asset<CustomizationMasks> _masks;
	engine::Asset<engine::TextAsset> customizationMasksRaw;  // a piece and its mask a line, "NT_03,LongSleeves"
	std::map<std::string, std::string> customizationMasks;

	BOOST_DESCRIBE_CLASS(NPCCustomizationHandler, (engine::Component), (), (),
						 (NoOfShirts, NoOfBottoms, NoOfShoes, NoOfHair, wardrobe, hairColors, outfitColors, _masks,
						  customizationMasksRaw))
};

}  // namespace game
