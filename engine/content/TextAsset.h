#pragma once

#include <string>

#include "engine/content/Content.h"

namespace engine {

// A plain text file: "city/Props.txt" is the asset "city/Props" of the kind "text".
struct TextAsset {
	std::string text;
};

template <>
struct AssetKind<TextAsset> {
	static constexpr const char* Name = "text";
	static void Read(const Json& json, TextAsset& asset) { asset.text = json.get<std::string>(); }
};

}  // namespace engine
