#pragma once

#include <filesystem>
#include <optional>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

// What a file of the player holds, with a copy beside it that steps in when the file is damaged.
class CopiedFile {
public:
	explicit CopiedFile(std::filesystem::path file) : file_(std::move(file)) {}

	// Nothing when there is neither. A damaged file is put aside.
	std::optional<Json> Read() const;
	// False when it waits for room on the disk.
	bool Keep(std::string_view text) const;
	// How old the copy is, is for the owner to say.
	void Copy(std::string_view text) const;

private:
	std::filesystem::path Beside(std::string_view kind) const;  // "settings.copy.json"

	std::filesystem::path file_;
};

}  // namespace engine
