/*
 * Reads a JSON file with a fallback to its copy, and writes both on request. Read doesn't restore
 * the file from the copy; that takes a later Keep by the owner.
 */
#include "engine/base/CopiedFile.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

// Nothing when there is none, or it can't be read.
std::optional<Json> Parse(const std::optional<std::string>& text) {
	try {
		Json values = ParseJsonText(text.value_or(""));
		if (values.is_object()) return values;
	} catch (const JsonError&) {
		// It is damaged.
	}
	return {};
}

}  // namespace

std::optional<Json> CopiedFile::Read() const {
	const auto text = Files::Read(file_);
	if (auto values = Parse(text)) return values;
	auto copy = Parse(Files::Read(Beside("copy")));
	// Without a text the file is missing, not damaged, so nothing is moved or logged. Moving a
	// damaged one keeps its content from being replaced by the next Keep.
	if (text) {
		std::error_code error;
		std::filesystem::rename(file_, Beside("damaged"), error);
		Log::Error("\"{}\" was damaged; {}", file_.string(), copy ? "its copy steps in" : "it begins anew");
	}
	return copy;
}

bool CopiedFile::Keep(std::string_view text) const {
	return Files::Keep(file_, text);
}

void CopiedFile::Copy(std::string_view text) const {
	Files::Write(Beside("copy"), text);
}

std::filesystem::path CopiedFile::Beside(std::string_view kind) const {
	std::filesystem::path beside = file_;
	// "settings.json" first becomes "settings.copy", then gets its old extension back.
	return beside.replace_extension(kind) += file_.extension();
}

}  // namespace engine
