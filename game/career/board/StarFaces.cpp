/*
 * Gives each star from the backend's table a portrait sprite at login, described as a person model
 * in the skin colour of their outfit plus the models they wear.
 */
#include "engine/model/Model.h"
#include "engine/render/Material.h"
#include "engine/ui/SpriteAsset.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/core/kinds/NpcOutFitColors.h"
#include "rules/Star.h"

namespace game {
namespace {

using rules::Customization;

engine::Colour HairColour(const std::string& id) {
	const auto& colours = engine::Content::Load<HairColors>("HairColors").colors;
	// An id such as "hair_3" gives 3 and so index 2. Without an underscore find returns npos, npos
	// + 1 wraps to 0, and the whole id is read as the number.
	return colours.at(static_cast<std::size_t>(std::stoi(id.substr(id.find('_') + 1)) - 1));
}

engine::Json Portrait(const rules::Star& star) {
	const engine::Colour skin =
		engine::Material::Shared(star.outfit.at(Customization::Skin))->values.ColourOf("_BaseColor");
	engine::Json models = {{{"model", "person"}, {"colour", skin.Hex()}}};
	for (const auto& [slot, id] : star.outfit) {
		// The outfit also holds ids that name no model, such as the skin, which is a material;
		// those are left out.
		if (!engine::Content::Has<engine::Model>(id)) continue;
		engine::Json worn = {{"model", id}};
		if (slot == Customization::Hair) worn["colour"] = HairColour(star.outfit.at(Customization::HairColor)).Hex();
		models.push_back(std::move(worn));
	}
	return {{"models", models}, {"turn", 18}, {"tilt", 4}, {"closeUp", 0.3}, {"size", 128}};
}

// The city's stars send no photos: "stars/" and their id is a sprite of their face, dressed as they are.
const PlayFabDataManager::AtLogin faces([](rules::protocol::PlayerInfoPayload) -> engine::Task<> {
	for (const auto& star : ReadBackendTable<std::vector<rules::Star>>("stars.json"))
		engine::Content::Put(engine::AssetKind<engine::Sprite>::Name, "stars/" + star.PlayerId(),
							 {{"portrait", Portrait(star)}});
	co_return;
});

}  // namespace
}  // namespace game
