#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace game {

// What every LocalDataManager does, whatever its record is.
class LocalDataFile {
public:
	// Makes the folder; throws when that is impossible.
	LocalDataFile(const std::string& fileName, const std::string& subDirectory, bool useEncryption);

	bool Write(const std::string& text) const;
	// The first text that `take` can use: of the file, or else of its backup.
	void Read(const std::function<bool(const std::string& text)>& take) const;

	// Scrambles and unscrambles alike.
	static std::string EncryptDecrypt(const std::string& data);

private:
	void EnsureDirectoryExists() const;
	bool LoadFromFile(const std::filesystem::path& path, const std::function<bool(const std::string&)>& take) const;

	std::filesystem::path _directoryPath;
	std::string _fileName;
	std::filesystem::path _fullPath;
	std::filesystem::path _backupPath;
	std::filesystem::path _tempPath;
	bool _useEncryption;
};

// Keeps one record in a file on this machine. A save that is cut off costs nothing: the file before it stays beside
// the new one and is used when the new one can't be read.
template <class T>
class LocalDataManager {
public:
	LocalDataManager(const std::string& fileName, const std::string& subDirectory, bool useEncryption)
		: file_(fileName, subDirectory, useEncryption) {}

	// False, with a line in the log, when it is not on the disk.
	bool Save(const T& data) const { return file_.Write(engine::ToJsonText(data)); }
	// A new record when there is none that can be read.
	T Load() const {
		std::optional<T> data;
		file_.Read([&](const std::string& text) {
			data = engine::ParseJson<std::optional<T>>(text);
			return data.has_value();
		});
		return data ? std::move(*data) : T{};
	}

private:
	LocalDataFile file_;
};

}  // namespace game
