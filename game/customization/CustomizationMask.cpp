/*
 * Keeps masks of several kinds in one list and finds them by id. When an asset is read, each JSON
 * key names a kind, and that kind's entries are appended behind the common base type.
 */
#include "game/customization/CustomizationMask.h"

namespace game {

REGISTER_ASSET(CustomizationMasks);

const CustomizationMask* CustomizationMasks::Find(std::string_view id) const {
	// A linear search: of two masks with the same id, the one read first wins.
	const auto found = std::ranges::find(masks, id, &CustomizationMask::Id);
	return found == masks.end() ? nullptr : found->get();
}

}  // namespace game

void engine::AssetKind<game::CustomizationMasks>::Read(const Json& json, game::CustomizationMasks& asset) {
	using namespace game;
	using Kinds = boost::mp11::mp_list<BottomMask, FullMask, HeadMask, ShoesMask, TopMask, TorsoMask>;
	for (const auto& [kind, list] : json.items()) {
		bool known = false;
		boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, Kinds>>([&](auto type) {
			using Mask = typename decltype(type)::type;
			if (kind != TypeName<Mask>()) return;
			known = true;
			std::vector<Mask> masks;
			ReadJson(list, masks, {.strict = true});
			for (Mask& mask : masks) asset.masks.push_back(std::make_shared<const Mask>(std::move(mask)));
		});
		// A misspelt kind stops the reading instead of quietly losing its masks.
		if (!known) throw JsonError("there is no kind of mask called \"" + kind + "\"");
	}
}
