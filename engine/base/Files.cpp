/*
 * Finds the player's folders and reads and writes files in them, replacing a file by renaming a
 * finished new one over it. A text that Keep can't write waits in memory, where Read looks first,
 * and is also put into a reserve file whose room was taken beforehand. ClaimDataFolder locks the
 * folder, then loads that reserve and tries to write what waits.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <map>
#include <mutex>
#include <sstream>
#include <thread>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

std::filesystem::path& Chosen() {
	static std::filesystem::path folder;
	return folder;
}

// The mutex guards the texts. FillReserve reads them without locking, so its callers must hold the
// mutex already.
struct {
	std::mutex mutex;
	std::map<std::filesystem::path, std::string> texts;
} waiting;

// What waits for room also lies in room that was set aside while there was some, and so outlives the game.
constexpr std::size_t ReserveSize = 128 << 10;  // bytes
std::filesystem::path Reserve() {
	return Files::DataFolder() / "reserve";
}

// Where the desktop wants files of this sort.
std::filesystem::path OfTheGame(const char* variable, const char* usual) {
	// An empty variable counts as unset; without HOME the folder lies under /tmp.
	const char* folder = std::getenv(variable);
	const char* home = std::getenv("HOME");
	return (folder && *folder ? folder : std::filesystem::path(home ? home : "/tmp") / usual) / "influencer";
}

// True only when all bytes are written, flushed if lasting, and the file closed without an error.
// A handle that was opened is closed on failure, too.
bool WriteNew(const std::filesystem::path& file, std::string_view text, bool lasting, int how = O_TRUNC) {
	const int handle = open(file.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | how, 0600);
	if (handle < 0) return false;
	while (!text.empty()) {
		const ssize_t written = write(handle, text.data(), text.size());
		// A signal came before anything was written, so it tries again. A short write isn't an
		// error either: the loop goes on with the rest.
		if (written < 0 && errno == EINTR) continue;
		if (written <= 0) break;
		text.remove_prefix(static_cast<std::size_t>(written));
	}
	const bool whole = text.empty() && (!lasting || fsync(handle) == 0);
	return close(handle) == 0 && whole;
}

std::error_code Replace(const std::filesystem::path& file, std::string_view text, bool lasting) {
	std::error_code error;
	std::filesystem::create_directories(file.parent_path(), error);
	// In the same folder, so that the rename stays within one file system and swaps the file in
	// one step.
	std::filesystem::path fresh = file;
	fresh += ".new";
	if (WriteNew(fresh, text, lasting))
		std::filesystem::rename(fresh, file, error);
	else
		error = std::make_error_code(std::errc::io_error);
	std::error_code ignored;
	if (error) std::filesystem::remove(fresh, ignored);
	return error;
}

// In place, as a full disk allows nothing else.
void FillReserve() {
	Json texts = Json::object();
	for (const auto& [file, text] : waiting.texts) texts[file.lexically_relative(Files::DataFolder()).string()] = text;
	std::string content = JsonText(texts);
	if (content.size() > ReserveSize) return;
	// Spaces fill it up to 128 * 1024 = 131072 bytes, so its size stays the same and a later write
	// needs no growth. The JSON parser skips them.
	content.resize(ReserveSize, ' ');
	// No O_TRUNC: cutting the file to nothing would give its room back to the disk.
	constexpr int InPlace = 0;
	std::error_code ignored;
	const bool isNew = !std::filesystem::exists(Reserve(), ignored);
	// A new reserve that couldn't be written in full is removed; an existing one stays.
	if (!WriteNew(Reserve(), content, false, InPlace) && isNew) std::filesystem::remove(Reserve(), ignored);
}

// What the last run of the game had no room for.
void TakeReserve() {
	// Before the lock, as Read takes the same mutex, which can't be locked twice by one thread.
	const auto content = Files::Read(Reserve());
	const std::lock_guard lock(waiting.mutex);
	try {
		const Json texts = ParseJsonText(content.value_or("{}"));
		for (const auto& [file, text] : texts.items())
			waiting.texts.emplace(Files::DataFolder() / file, text.get<std::string>());
	} catch (const std::exception& error) {
		Log::Error("What had no room on the disk can't be read: {}", error.what());
	}
	// Creates a missing reserve, or renews one that holds nothing that waits. With texts in it, it
	// stays as it is until they are written.
	if (!content || waiting.texts.empty()) FillReserve();
}

}  // namespace

std::filesystem::path Files::DataFolder() {
	return IsDataFolderChosen() ? Chosen() : OfTheGame("XDG_DATA_HOME", ".local/share");
}

std::filesystem::path Files::PersonFolder() {
	return IsDataFolderChosen() ? Chosen() : OfTheGame("XDG_CONFIG_HOME", ".config");
}

std::filesystem::path Files::CacheFolder() {
	return OfTheGame("XDG_CACHE_HOME", ".cache");
}

bool Files::IsDataFolderChosen() {
	return !Chosen().empty();
}

void Files::SetDataFolder(std::filesystem::path folder) {
	Chosen() = std::move(folder);
	const std::lock_guard lock(waiting.mutex);
	waiting.texts.clear();
}

// The system drops the lock with the handle, so a crash leaves no stale claim. The lock is tried
// 20 times with 0.1 seconds between, so another holder costs about 1.9 seconds before this gives
// false.
bool Files::ClaimDataFolder() {
	std::error_code error;
	std::filesystem::create_directories(DataFolder(), error);
	static int handle = -1;  // held until the program ends, however it ends
	if (handle >= 0) close(handle);
	handle = open((DataFolder() / "in-use").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
	if (handle < 0) return true;
	// Whoever closes the game and opens it again at once meets the last one on its way out.
	for (int tries = 20; flock(handle, LOCK_EX | LOCK_NB) != 0;
		 std::this_thread::sleep_for(std::chrono::milliseconds(100)))
		if (--tries == 0) return false;
	// Only under the lock, as another running game would use the same reserve. It must come before
	// WriteWhatWaits, which knows only the texts in memory.
	TakeReserve();
	WriteWhatWaits();
	return true;
}

std::optional<std::string> Files::Read(const std::filesystem::path& file) {
	{
		const std::lock_guard lock(waiting.mutex);
		// The waiting text is newer than what the disk holds.
		if (const auto found = waiting.texts.find(file); found != waiting.texts.end()) return found->second;
	}
	std::ifstream stream(file, std::ios::binary);
	if (!stream || std::filesystem::is_directory(file)) return {};
	std::stringstream text;
	text << stream.rdbuf();
	return text.str();
}

bool Files::Write(const std::filesystem::path& file, std::string_view text, Care care) {
	const std::error_code error = Replace(file, text, care == Care::Lasting);
	if (error) Log::Error("\"{}\" could not be written: {}", file.string(), error.message());
	return !error;
}

bool Files::Keep(const std::filesystem::path& file, std::string_view text) {
	const std::error_code error = Replace(file, text, false);
	const std::lock_guard lock(waiting.mutex);
	if (!error) {
		// The older waiting text must go, or WriteWhatWaits would later put it over the new one.
		if (waiting.texts.erase(file)) FillReserve();
		return true;
	}
	// True only for a file that wasn't waiting yet, so repeated attempts don't log again.
	const bool isNew = waiting.texts.insert_or_assign(file, std::string(text)).second;
	FillReserve();
	if (isNew) Log::Error("\"{}\" waits for room on the disk: {}", file.string(), error.message());
	return false;
}

void Files::Remove(const std::filesystem::path& file) {
	std::error_code none;
	std::filesystem::remove(file, none);
	const std::lock_guard lock(waiting.mutex);
	// Otherwise the waiting text would bring the removed file back.
	if (waiting.texts.erase(file)) FillReserve();
}

bool Files::HasWaiting() {
	const std::lock_guard lock(waiting.mutex);
	return !waiting.texts.empty();
}

void Files::WriteWhatWaits() {
	const std::lock_guard lock(waiting.mutex);
	// The condition does the writing: a text that reaches the disk leaves the list, the others
	// stay. The mutex is held meanwhile, so Read on another thread waits for the disk.
	if (std::erase_if(waiting.texts, [](const auto& each) { return !Replace(each.first, each.second, false); }))
		FillReserve();
}

}  // namespace engine
