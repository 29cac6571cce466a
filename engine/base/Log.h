#pragma once

#include <fmt/core.h>

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The program's log: to the terminal, to a rotating file once one is opened, and to whoever listens.
// Never give it a password, key or session ticket.
class Log {
public:
	enum class Level { Debug, Info, Warning, Error };

	template <class... Args>
	static void Debug(fmt::format_string<Args...> text, Args&&... args) {
		Write(Level::Debug, fmt::vformat(text, fmt::make_format_args(args...)));
	}
	template <class... Args>
	static void Info(fmt::format_string<Args...> text, Args&&... args) {
		Write(Level::Info, fmt::vformat(text, fmt::make_format_args(args...)));
	}
	template <class... Args>
	static void Warning(fmt::format_string<Args...> text, Args&&... args) {
		Write(Level::Warning, fmt::vformat(text, fmt::make_format_args(args...)));
	}
	template <class... Args>
	static void Error(fmt::format_string<Args...> text, Args&&... args) {
		Write(Level::Error, fmt::vformat(text, fmt::make_format_args(args...)));
	}

	static void Write(Level level, std::string_view text);

	// Lines below this level are dropped.
	static void SetLevel(Level level);
	static void OpenFile(const std::filesystem::path& file);

	// What tests look at: every line written since the object was made.
	class Recorder {
	public:
		Recorder();
		~Recorder();
		Recorder(const Recorder&) = delete;
		Recorder& operator=(const Recorder&) = delete;

		struct Line {
			Level level;
			std::string text;
		};
		std::vector<Line> lines;

		bool Has(std::string_view part) const;
		int Count(Level level) const;
	};
};

}  // namespace engine
