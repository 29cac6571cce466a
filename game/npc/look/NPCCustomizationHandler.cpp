/*
 * Chooses a person's clothes and colours, by lot or from a given look, and puts them on through
 * the setters of NPC_Customization. At creation it reads a table from piece to mask;
 * SetCustomization looks up that mask, applies it and then loads and puts on the piece. Hair
 * colour and outfit have to be set before the pieces, because the setters fall back on them.
 */
#include "game/npc/look/NPCCustomizationHandler.h"

#include <sstream>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/look/DummyNpcCustomization.h"
#include "game/npc/look/NPC_Customization.h"
#include "game/npc/look/Wardrobe.h"

namespace game {
namespace {

REGISTER_COMPONENT(NPCCustomizationHandler);

// "NT_07"
std::string Drawn(const char* prefix, int end) {
	// The end itself isn't drawn: with 8, the numbers go from 01 to 07.
	return fmt::format("{}{:02}", prefix, engine::Random::Range(1, end));
}

}  // namespace

void NPCCustomizationHandler::ReadCustomizationData() {
	if (!customizationMasksRaw) return;
	std::istringstream rows(customizationMasksRaw->text);
	for (std::string row; std::getline(rows, row);) {
		std::istringstream cells(row);
		std::string piece, mask;
		// A row without a mask, an empty row or a piece that was listed before ends the reading.
		// The rows above it stay in use.
		if (std::getline(cells, piece, ',') && std::getline(cells, mask, ',') &&
			customizationMasks.emplace(piece, mask).second)
			continue;
		return engine::Log::Error("The clothes' masks end at \"{}\"", row);
	}
}

void NPCCustomizationHandler::ApplyMask(const std::string& id, NPC_Customization& npc) const {
	const auto row = customizationMasks.find(id);
	// A piece without a row, or with a mask that isn't found, leaves the skin as it is.
	const CustomizationMask* mask = row == customizationMasks.end() || !_masks ? nullptr : _masks->Find(row->second);
	if (mask) mask->ApplyMask(npc);
}

void NPCCustomizationHandler::GenerateRandomClothes(NPC_Customization& npc) {
	npc.HairColor = hairColors->GetRandomColor();
	npc.SetOutfit(outfitColors->FetchRandomOutfit());
	SetCustomization(Drawn("NT_", NoOfShirts), npc, &NPC_Customization::SetTop);
	SetCustomization(Drawn("NP_", NoOfBottoms), npc, &NPC_Customization::SetBottom);
	SetCustomization(Drawn("NS_", NoOfShoes), npc, &NPC_Customization::SetShoes);
	SetCustomization(Drawn("NH_", NoOfHair), npc, &NPC_Customization::SetHair);
}

void NPCCustomizationHandler::GenerateRandomClothes(NPC_Customization& npc, const DummyNpcCustomization& look) {
	npc.HairColor = look.overrideHairColor ? look.hairColor : hairColors->GetRandomColor();
	npc.SetOutfit(outfitColors->FetchRandomOutfit());
	const auto colour = [](bool overrides, const engine::Colour& own) { return overrides ? &own : nullptr; };
	SetCustomization(look.shirt, npc, &NPC_Customization::SetTop, colour(look.overrideShirtColor, look.shirtColor));
	SetCustomization(look.pants, npc, &NPC_Customization::SetBottom, colour(look.overridePantsColor, look.pantsColor));
	SetCustomization(look.shoes, npc, &NPC_Customization::SetShoes, colour(look.overrideShoesColor, look.shoesColor));
	// The hat goes by the hair's colour. Without an override, SetHat falls back on the HairColor
	// drawn above.
	SetCustomization(look.hat, npc, &NPC_Customization::SetHat, colour(look.overrideHairColor, look.hairColor));
}

void NPCCustomizationHandler::SetCustomization(const std::string& id, NPC_Customization& npc, Setter put,
											   const engine::Colour* colour) {
	// A look may leave a piece out; then whatever is worn there stays.
	if (id.empty()) return;
	// Has to come before the piece: with a dress on, SetBottom shows the legs again, and a later
	// mask of the trousers would hide them.
	ApplyMask(id, npc);
	try {
		(npc.*put)(engine::Content::Load<engine::Template>(id), *wardrobe, colour);
	} catch (const engine::ContentError& error) {
		// The rest of the outfit is worn all the same.
		engine::Log::Error("{}", error.what());
	}
}

}  // namespace game
