#pragma once

#include <filesystem>

#include "engine/services/Analytics.h"

namespace engine {

// Keeps a line of JSON for each event in "analytics.jsonl" of the data folder. A full file makes room for a new one;
// one full file is kept.
class AnalyticsFile : public Analytics {
public:
	bool Prepare() override;
	void Log(const std::string& event, const Json& parameters) override;
	void SetUserProperty(const std::string& name, const std::string& value) override;

private:
	static std::filesystem::path File();
	static void Append(const Json& line);
};

}  // namespace engine
