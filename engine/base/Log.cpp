/*
 * Hands each line first to the registered recorders and then to one spdlog logger, which is built
 * on first use with the terminal as its first sink. OpenFile puts a file sink beside that one.
 * Recorders enter a shared list when constructed and leave it when destroyed; one mutex guards the
 * list and the appending to their lines.
 */
#include "engine/base/Log.h"

#include <spdlog/sinks/rotating_file_sink.h>
#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include <mutex>

namespace engine {
namespace {

constexpr const char* Pattern = "%Y-%m-%d %H:%M:%S.%e %^%l%$ %v";

std::mutex recordersMutex;
std::vector<Log::Recorder*> recorders;

spdlog::logger& Logger() {
	static const auto logger = [] {
		auto made = std::make_shared<spdlog::logger>("game", std::make_shared<spdlog::sinks::stderr_color_sink_mt>());
		made->set_pattern(Pattern);
		made->set_level(spdlog::level::info);
		// Lesser lines may wait in a buffer until a warning or error pushes them out.
		made->flush_on(spdlog::level::warn);
		return made;
	}();
	return *logger;
}

spdlog::level::level_enum Native(Log::Level level) {
	switch (level) {
		case Log::Level::Debug: return spdlog::level::debug;
		case Log::Level::Info: return spdlog::level::info;
		case Log::Level::Warning: return spdlog::level::warn;
		case Log::Level::Error: return spdlog::level::err;
	}
	// Reached only by a value outside the enumeration, which then logs as an error.
	return spdlog::level::err;
}

}  // namespace

void Log::Write(Level level, std::string_view text) {
	{
		// The level is applied later, by the logger, so a recorder also gets the Debug lines that
		// the terminal drops.
		std::lock_guard lock(recordersMutex);
		for (Recorder* recorder : recorders) recorder->lines.push_back({level, std::string(text)});
	}
	Logger().log(Native(level), text);
}

void Log::SetLevel(Level level) {
	Logger().set_level(Native(level));
}

void Log::OpenFile(const std::filesystem::path& file) {
	// 2 * 1,048,576 = 2,097,152 bytes, after which the sink starts a new file.
	constexpr std::size_t size = 2 << 20;
	constexpr std::size_t files = 3;
	try {
		std::filesystem::create_directories(file.parent_path());
		// Made before the sinks are touched: if opening throws, an earlier file stays in use.
		auto sink = std::make_shared<spdlog::sinks::rotating_file_sink_mt>(file.string(), size, files);
		// The logger's own set_pattern reached only the sinks it had then, so a later one needs
		// the pattern itself.
		sink->set_pattern(Pattern);
		auto& sinks = Logger().sinks();
		sinks.resize(1);  // one file at a time, beside the terminal
		sinks.push_back(std::move(sink));
	} catch (const std::exception& error) {
		Warning("No log file at {}: {}", file.string(), error.what());
	}
}

Log::Recorder::Recorder() {
	std::lock_guard lock(recordersMutex);
	recorders.push_back(this);
}

Log::Recorder::~Recorder() {
	std::lock_guard lock(recordersMutex);
	std::erase(recorders, this);
}

bool Log::Recorder::Has(std::string_view part) const {
	return std::any_of(lines.begin(), lines.end(),
					   [&](const Line& line) { return line.text.find(part) != std::string::npos; });
}

int Log::Recorder::Count(Level level) const {
	return static_cast<int>(
		std::count_if(lines.begin(), lines.end(), [&](const Line& line) { return line.level == level; }));
}

}  // namespace engine
