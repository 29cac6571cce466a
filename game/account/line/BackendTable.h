#pragma once

#include "engine/base/Files.h"
#include "engine/content/Content.h"

namespace game {

// The backend grants by the same tables.
template <class T>
T ReadBackendTable(const char* name) {
	const auto file = engine::Content::Folder() / "backend" / name;
	const auto text = engine::Files::Read(file);
	if (!text) throw engine::ContentError(fmt::format("there is no \"{}\"", file.string()));
	return engine::ParseJson<T>(*text, {.strict = true});
}

}  // namespace game
