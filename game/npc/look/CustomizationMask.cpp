/*
 * Reads the clothes' masks from JSON, finds them by Id and passes their switches on to a person's
 * skin. Read turns each list into masks of the kind that its key names, and ShowPart links a
 * field's name to the setter of the same name.
 */
#include "game/npc/look/CustomizationMask.h"

#include "game/npc/look/NPC_Customization.h"

namespace game {

REGISTER_ASSET(CustomizationMasks);

void CustomizationMask::ShowPart(NPC_Customization& npc, std::string_view part, uint8_t show) {
	using Npc = NPC_Customization;
	static constexpr std::pair<std::string_view, void (Npc::*)(uint8_t)> switches[] = {
		{"T1", &Npc::Set_T1}, {"T2", &Npc::Set_T2}, {"T3", &Npc::Set_T3}, {"T4", &Npc::Set_T4},
		{"B1", &Npc::Set_B1}, {"B2", &Npc::Set_B2}, {"B3", &Npc::Set_B3}, {"H", &Npc::Set_H}};
	// A name that isn't in the table changes nothing. Setters may hide further parts: T1 = 1
	// followed by T2 = 0 leaves both hidden.
	for (const auto& [name, set] : switches) {
		if (name == part) (npc.*set)(show);
	}
}

const CustomizationMask* CustomizationMasks::Find(std::string_view id) const {
	// With two masks of the same Id, the first one read is found.
	const auto found = std::ranges::find(masks, id, &CustomizationMask::Id);
	return found == masks.end() ? nullptr : found->get();
}

}  // namespace game

void engine::AssetKind<game::CustomizationMasks>::Read(const Json& json, game::CustomizationMasks& asset) {
	using namespace game;
	using Kinds = boost::mp11::mp_list<BottomMask, FullMask, HeadMask, ShoesMask, ShoesMaskNPC, TopMask, TorsoMask>;
	for (const auto& [kind, list] : json.items()) {
		bool known = false;
		boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, Kinds>>([&](auto type) {
			using Mask = typename decltype(type)::type;
			// Leaves only this kind's turn; the loop goes on to the next kind.
			if (kind != TypeName<Mask>()) return;
			known = true;
			std::vector<Mask> masks;
			ReadJson(list, masks, {.strict = true});
			for (Mask& mask : masks) asset.masks.push_back(std::make_shared<const Mask>(std::move(mask)));
		});
		if (!known) throw JsonError("there is no kind of mask called \"" + kind + "\"");
	}
}
