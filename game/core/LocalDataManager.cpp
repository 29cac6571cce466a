/*
 * Stores one text in a file under the data folder, with a temporary file and a backup beside it. A
 * save goes to the temporary file, copies the present file over the backup and then renames the
 * temporary one into place; a read tries the file first and then the backup. With encryption on,
 * both directions pass through the same EncryptDecrypt, which needs the key in "files.key" to stay
 * the same between them.
 */
#include "game/core/LocalDataManager.h"

#include <random>

#include "engine/base/Files.h"
#include "rules/Utf16.h"

namespace game {
namespace {

// Appends to the name without a separator, which "/" would add: "a.json" becomes "a.json.bak" in
// the same folder.
std::filesystem::path With(std::filesystem::path path, const char* ending) {
	return path += ending;
}

// Made once for an installation and kept beside the files. No secret: it only keeps curious eyes off.
std::string EncryptionKey() {
	constexpr std::size_t Length = 28;
	const std::filesystem::path file = engine::Files::DataFolder() / "files.key";
	std::string key = engine::Files::Read(file).value_or("");
	// Only the length is checked. A key of any other length is replaced by a new one, and texts
	// written with the old one can't be unscrambled after that.
	if (key.size() == Length) return key;
	std::random_device random;
	std::uniform_int_distribution<int> printable('!', '~');
	key.clear();
	while (key.size() < Length) key += static_cast<char>(printable(random));
	engine::Files::Write(file, key);
	return key;
}

}  // namespace

// Members are made in the order the class declares them, so _fullPath must stay declared after
// _directoryPath and before the two paths built from it.
LocalDataFile::LocalDataFile(const std::string& fileName, const std::string& subDirectory, bool useEncryption)
	: _directoryPath(engine::Files::DataFolder() / subDirectory),
	  _fileName(fileName),
	  _fullPath(_directoryPath / fileName),
	  _backupPath(With(_fullPath, ".bak")),
	  _tempPath(With(_fullPath, ".tmp")),
	  _useEncryption(useEncryption) {
	EnsureDirectoryExists();
}

void LocalDataFile::EnsureDirectoryExists() const {
	std::filesystem::create_directories(_directoryPath);
}

// The whole new text is on the disk before the old one is touched.
bool LocalDataFile::Write(const std::string& text) const {
	constexpr auto Replace = std::filesystem::copy_options::overwrite_existing;
	try {
		if (!engine::Files::Write(_tempPath, _useEncryption ? EncryptDecrypt(text) : text))
			throw std::runtime_error("the disk refused it");
		// The first save has nothing to copy, so a backup exists from the second one on.
		if (std::filesystem::exists(_fullPath)) std::filesystem::copy_file(_fullPath, _backupPath, Replace);
		// The rename puts the new file in place of the old one, and comes last: a failure in an
		// earlier step leaves the old file where it was.
		std::filesystem::rename(_tempPath, _fullPath);
		return true;
	} catch (const std::exception& error) {
		engine::Log::Error("[LocalDataManager] Failed to save data to {}. Exception: {}", _fullPath.string(),
						   error.what());
		return false;
	}
}

void LocalDataFile::Read(const std::function<bool(const std::string&)>& take) const {
	const bool backup = std::filesystem::exists(_backupPath);
	if (std::filesystem::exists(_fullPath)) {
		if (LoadFromFile(_fullPath, take) || !backup) return;
		engine::Log::Error("[LocalDataManager] Main save file corrupted. Attempting to load backup for {}", _fileName);
	} else {
		if (!backup) return;
		engine::Log::Warning("[LocalDataManager] Main save missing. Attempting to load backup for {}", _fileName);
	}
	LoadFromFile(_backupPath, take);
}

bool LocalDataFile::LoadFromFile(const std::filesystem::path& path,
								 const std::function<bool(const std::string&)>& take) const {
	try {
		const auto text = engine::Files::Read(path);
		if (!text) throw std::runtime_error("it can't be opened");
		// An empty file counts as unusable, and `take` isn't called for it. An exception out of
		// `take` ends below as a plain false too, so Read can still turn to the backup.
		return !text->empty() && take(_useEncryption ? EncryptDecrypt(*text) : *text);
	} catch (const std::exception& error) {
		engine::Log::Error("[LocalDataManager] Failed to load data from {}. Exception: {}", path.string(),
						   error.what());
		return false;
	}
}

// Works on UTF-16 units. The key is below 0x80, so no half of a surrogate pair turns into anything else.
std::string LocalDataFile::EncryptDecrypt(const std::string& data) {
	const std::string key = EncryptionKey();
	std::u16string units = rules::ToUtf16(data);
	// XOR undoes itself: 'A' (0x41) with the key character '!' (0x21) gives 0x60, and 0x60 with
	// '!' gives 0x41 again. The key starts over when the text is longer.
	for (std::size_t i = 0; i < units.size(); ++i)
		units[i] = static_cast<char16_t>(units[i] ^ static_cast<unsigned char>(key[i % key.size()]));
	return rules::FromUtf16(units);
}

}  // namespace game
