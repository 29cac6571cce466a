/*
 * Adds one line of JSON, stamped with the UTC time, for each event or property. Append opens and
 * closes the file for every line, so none waits in a buffer between calls.
 */
#include "engine/services/AnalyticsFile.h"

#include <fstream>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"

namespace engine {

std::filesystem::path AnalyticsFile::File() {
	return Files::DataFolder() / "analytics.jsonl";
}

bool AnalyticsFile::Prepare() {
	std::error_code error;
	std::filesystem::create_directories(File().parent_path(), error);
	return std::ofstream(File(), std::ios::app).is_open();
}

void AnalyticsFile::Log(const std::string& event, const Json& parameters) {
	Append({{"event", event}, {"time", ToIso(Clock::UtcNow())}, {"parameters", parameters}});
}

void AnalyticsFile::SetUserProperty(const std::string& name, const std::string& value) {
	Append({{"property", name}, {"time", ToIso(Clock::UtcNow())}, {"value", value}});
}

void AnalyticsFile::Append(const Json& line) {
	constexpr std::uintmax_t Most = 5'000'000;  // bytes
	const auto file = File();
	// The codes keep these calls from throwing. Without a file yet, the size fails, nothing is
	// moved and the stream below creates one.
	std::error_code error;
	if (const auto size = std::filesystem::file_size(file, error); !error && size > Most)
		std::filesystem::rename(file, Files::DataFolder() / "analytics.old.jsonl", error);
	std::ofstream(file, std::ios::app) << JsonText(line) << '\n';
}

}  // namespace engine
