/*
 * Turns a layer mask into a list of layer names and back, where a leading '-' on the names means
 * every layer but these.
 */
#include "engine/scene/LayerMask.h"

namespace engine {

Json JsonForm<LayerMask>::Write(const LayerMask& mask, const JsonStyle&) {
	const bool most = mask.Has(31);
	Json names = Json::array();
	for (int layer = 0; layer < 32; ++layer) {
		if (mask.Has(layer) != most && !Layers::Name(layer).empty()) {
			names.push_back((most ? "-" : "") + std::string(Layers::Name(layer)));
		}
	}
	return names;
}

void JsonForm<LayerMask>::Read(const Json& json, LayerMask& mask, const JsonStyle& style) {
	std::vector<std::string> names;
	ReadJson(json, names, style);
	// An empty list counts as the excluding form and so reads as all layers; a list that mixes
	// both forms is refused.
	const bool without = names.empty() || names.front().starts_with('-');
	mask.bits = without ? Layers::All : 0;
	for (std::string_view name : names) {
		const int layer = Layers::Number(name.substr(without));
		if (layer < 0 || without != name.starts_with('-')) json_detail::Mismatch("a layer", Json(name));
		mask.bits ^= 1u << layer;
	}
}

}  // namespace engine
