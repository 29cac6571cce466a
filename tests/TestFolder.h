/*
 * Gives a test a fresh temporary data folder for as long as the object lives, and reloads the
 * stored settings whenever the folder changes.
 */
#pragma once

#include <filesystem>

#include "engine/base/Files.h"
#include "engine/base/StoredSettings.h"

// A data folder of its own for a test, gone afterwards.
class TestFolder {
public:
	TestFolder() {
		std::string name = (std::filesystem::temp_directory_path() / "city-test-XXXXXX").string();
		// mkdtemp writes the final name over the six X, so it needs a buffer that it may change.
		path_ = mkdtemp(name.data());
		engine::Files::SetDataFolder(path_);
		engine::StoredSettings::Reload();
	}
	~TestFolder() {
		engine::Files::SetDataFolder({});
		engine::StoredSettings::Reload();
		std::filesystem::remove_all(path_);
	}
	TestFolder(const TestFolder&) = delete;
	TestFolder& operator=(const TestFolder&) = delete;
	const std::filesystem::path& Path() const { return path_; }

private:
	std::filesystem::path path_;
};
