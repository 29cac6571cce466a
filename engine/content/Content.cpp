/*
 * Keeps an index of all content below one folder and loads assets from it on demand. Opening reads
 * the palette but otherwise only file names; a file is parsed at the first load of its asset,
 * which then stays in its entry until that is replaced or the index closed. Full addresses and
 * short names lead to the same entries, and what the program puts in carries its JSON in place of
 * a file.
 */
#include "engine/content/Content.h"

#include <fstream>
#include <sstream>

#include "engine/base/Colour.h"
#include "engine/base/Log.h"
#include "engine/base/Workers.h"

namespace engine {
namespace {

struct Entry {
	std::string address;
	std::filesystem::path file;
	std::optional<Json> json;  // of those that are no file
	std::shared_ptr<void> asset;
};

struct Index {
	std::filesystem::path folder;
	// A map leaves its entries where they are when others are added, so a pointer to one outlasts
	// nested loads. Its order also keeps the keys of a kind together.
	std::map<std::string, Entry, std::less<>> entries;       // by "kind:address"
	std::map<std::string, std::string, std::less<>> shorts;  // "kind:last part" -> key, empty when not unique
};
Index index;

// Made at the first call, because static objects in other .cpp files register kinds and the order
// in which those are built isn't fixed.
std::vector<Content::Kind>& Kinds() {
	static std::vector<Content::Kind> kinds;
	return kinds;
}

std::string Key(std::string_view kind, std::string_view address) {
	return fmt::format("{}:{}", kind, address);
}

void Add(std::string_view kind, Entry entry) {
	const std::string key = Key(kind, entry.address);
	// "shops/Tools" gives "Tools". Without a slash, rfind yields npos, and npos + 1 is 0, so the
	// whole address is taken.
	const std::string last = Key(kind, entry.address.substr(entry.address.rfind('/') + 1));
	// A second file with the same last part empties the short name but leaves it in the map, so
	// that a third can't claim it.
	const auto [place, isNew] = index.shorts.try_emplace(last, key);
	// What the program puts there itself leaves authored things their short names.
	if (!isNew && place->second != key && !entry.json) place->second.clear();
	index.entries.insert_or_assign(key, std::move(entry));
}

Entry* Find(std::string_view kind, std::string_view address) {
	const std::string key = Key(kind, address);
	// The full address goes first: a "Tools" at the top wins over the short name of "shops/Tools".
	if (const auto found = index.entries.find(key); found != index.entries.end()) return &found->second;
	const auto shortened = index.shorts.find(key);
	if (shortened == index.shorts.end() || shortened->second.empty()) return nullptr;
	return &index.entries.find(shortened->second)->second;
}

Json ReadFile(const std::filesystem::path& file) {
	std::ifstream stream(file, std::ios::binary);
	std::stringstream text;
	text << stream.rdbuf();
	if (!stream) throw ContentError(file.string() + " can't be read");
	// Plain text becomes a single JSON string, so that it can be read like any other asset.
	if (file.extension() == ".txt") return text.str();
	return ParseJsonText(text.str());
}

std::string Place(const Entry& entry, std::string_view kind) {
	if (entry.json) return fmt::format("{} ({})", entry.address, kind);
	return std::filesystem::relative(entry.file, index.folder.parent_path()).string();
}

// Colours are named in many files, so their names come first.
void OpenPalette(const std::filesystem::path& file) {
	// A missing palette is no fault; the one set before stays.
	if (!std::filesystem::exists(file)) return;
	std::map<std::string, Colour, std::less<>> names;
	try {
		ReadJson(ReadFile(file), names);
	} catch (const std::exception& error) {
		throw ContentError(fmt::format("{}: {}", file.string(), error.what()));
	}
	SetPalette(std::move(names));
}

}  // namespace

void Content::Open(const std::filesystem::path& folder) {
	index.folder = std::filesystem::absolute(folder);
	if (!std::filesystem::is_directory(folder)) throw ContentError("There is no content in " + folder.string());
	OpenPalette(folder / "palette.json");
	// The added slash is counted too, so the paths cut off below begin without one.
	const std::size_t start = (folder / "").generic_string().size();
	for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
		// "shops/Tools.shop.json": address, kind, json
		const std::string path = file.path().generic_string().substr(start);
		if (!file.is_regular_file()) continue;
		if (path.ends_with(".txt")) Add("text", {path.substr(0, path.size() - 4), file.path(), {}, {}});
		if (!path.ends_with(".json")) continue;
		const std::string_view name = std::string_view(path).substr(0, path.size() - 5);
		// "shops/Tools.shop" splits at its last dot. A name without a dot, such as "palette", has
		// no kind and is passed over, as is "v1.2/List", whose dot belongs to a folder.
		const std::size_t dot = name.rfind('.');
		if (dot == std::string_view::npos || name.find('/', dot) != std::string_view::npos) continue;
		Add(name.substr(dot + 1), {std::string(name.substr(0, dot)), file.path(), {}, {}});
	}
}

void Content::Put(std::string_view kind, std::string_view address, Json json) {
	Add(kind, {std::string(address), {}, std::move(json), {}});
}

void Content::Close() {
	Workers::Finish();  // they may be drawing what goes now
	index = {};
}

std::filesystem::path Content::Folder() {
	return index.folder;
}

bool Content::Has(std::string_view kind, std::string_view address) {
	return Find(kind, address);
}

std::vector<std::string> Content::Addresses(std::string_view kind) {
	std::vector<std::string> found;
	// The prefix ends in the colon, so asking for "shop" doesn't bring up a kind "shopfront".
	const std::string prefix = Key(kind, "");
	for (auto at = index.entries.lower_bound(prefix); at != index.entries.end() && at->first.starts_with(prefix);
		 ++at) {
		found.push_back(at->second.address);
	}
	return found;
}

std::shared_ptr<void> Content::LoadAny(const Kind& kind, std::string_view address) {
	Entry* entry = Find(kind.name, address);
	if (!entry) throw ContentError(fmt::format("there is no {} \"{}\"", kind.name, address));
	// Two that name each other meet here again: they get to know each other while the first is still being read.
	if (entry->asset) return entry->asset;
	// Stored before it is read; a nested load that comes back here gets the same object, perhaps
	// only partly filled.
	entry->asset = kind.make();
	try {
		kind.read(entry->json ? *entry->json : ReadFile(entry->file), entry->asset.get());
	} catch (const std::exception& error) {
		// Emptied again, so that the next load tries anew instead of handing out a half-read
		// asset.
		entry->asset.reset();
		// When the fault lies in an asset that this one names, the message holds both places, the
		// outer one first.
		throw ContentError(fmt::format("{}: {}", Place(*entry, kind.name), error.what()));
	}
	return entry->asset;
}

std::vector<std::string> Content::Check() {
	std::vector<std::string> faults;
	for (const Kind& kind : Kinds()) {
		for (const std::string& address : Addresses(kind.name)) {
			try {
				LoadAny(kind, address);
			} catch (const std::exception& error) {
				faults.emplace_back(error.what());
			}
		}
	}
	// The loop above goes by registered kinds, so a file with a mistyped kind shows up only here.
	for (const auto& [key, entry] : index.entries) {
		const std::string_view kind = std::string_view(key).substr(0, key.find(':'));
		const bool known = std::any_of(Kinds().begin(), Kinds().end(), [&](const Kind& k) { return k.name == kind; });
		if (!known) faults.push_back(fmt::format("{}: nobody reads the kind \"{}\"", Place(entry, kind), kind));
	}
	return faults;
}

void Content::AddKind(const Kind& kind) {
	Kinds().push_back(kind);
}

// Loads that end on a later frame report here instead of throwing, then finish with an empty
// asset.
void LogFailedLoad(std::string_view address, const std::exception& error) {
	Log::Error("\"{}\" could not be loaded: {}", address, error.what());
}

}  // namespace engine
