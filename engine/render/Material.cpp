/*
 * Loads materials by address and lets those who name the same address share one, as long as
 * somebody holds it. In JSON a shared material is just its name, which Read takes as the address
 * again.
 */
#include "engine/render/Material.h"

#include "engine/content/Content.h"

namespace engine {

template <>
struct AssetKind<Material> : RecordAsset<Material> {
	static constexpr auto Name = "material";
};
REGISTER_ASSET(Material);

std::shared_ptr<Material> Material::Shared(const std::string& address) {
	static std::map<std::string, std::weak_ptr<Material>> shared;
	// The reference stays good even if loading adds other entries, as a map doesn't move its own.
	auto& known = shared[address];
	if (auto material = known.lock()) return material;
	const auto material = Content::Load<Material>(address).Copy();
	// Write stores the name, so an unnamed material needs its address there to be found again.
	if (material->name.empty()) material->name = address;
	known = material;
	return material;
}

const std::shared_ptr<Material>& Material::Default() {
	static const auto material = std::make_shared<Material>("Default");
	return material;
}

Json JsonForm<std::shared_ptr<Material>>::Write(const std::shared_ptr<Material>& material, const JsonStyle&) {
	return material ? Json(material->name) : Json(nullptr);
}

void JsonForm<std::shared_ptr<Material>>::Read(const Json& json, std::shared_ptr<Material>& material,
											   const JsonStyle& style) {
	if (json.is_null()) return material.reset();
	if (json.is_string()) {
		material = Material::Shared(json.get_ref<const std::string&>());
	} else {
		material = std::make_shared<Material>();
		ReadJson(json, *material, style);
	}
}

}  // namespace engine
