/*
 * Gives out the data of ground tiles, from the cache folder where possible and otherwise by
 * building them. The file's name is a digest of the tile's input, so changed ground simply finds
 * no file. The content begins with a digest of its own, by which Read knows a damaged file.
 * Trouble with the disk costs time but no result, as Get then builds the tile.
 */
#include "engine/navigation/GroundStore.h"

#include <DetourAlloc.h>
#include <DetourNavMesh.h>
#include <unistd.h>

#include <cstring>
#include <mutex>

#include "engine/base/Files.h"
#include "engine/base/Sha256.h"

namespace engine {
namespace {

// Grows when NavTile::Build makes something else of the same ground.
constexpr int Method = 1;
// Sha256 in hex: 32 bytes of two digits each.
constexpr std::size_t DigestLength = 64;

// The count in front keeps neighbouring lists apart, or a value could pass from the end of one to
// the start of the next unnoticed. T must be plain values without padding, as its raw bytes are
// taken.
template <class T>
void Append(std::string& all, const std::vector<T>& values) {
	all += fmt::format("{}:", values.size());
	all.append(reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T));
}

// Whatever Build comes to depend on must go in here too, or old data would be found for new
// ground.
std::string NameOf(const NavTile& tile) {
	std::string all =
		fmt::format("{} {} {} {} {} {} ", Method, DT_NAVMESH_VERSION, tile.x, tile.z, tile.low, tile.high);
	Append(all, tile.corners);
	Append(all, tile.areas);
	for (const NavTile::Mark& mark : tile.marks) {
		all += fmt::format(" {} {} {} ", mark.low, mark.high, mark.area);
		Append(all, mark.outline);
	}
	return Sha256(all);
}

// Empty where nothing can be kept.
std::filesystem::path Folder() {
	const std::filesystem::path folder = Files::CacheFolder() / "ground";
	static std::once_flag tidied;
	std::call_once(tidied, [&] {
		// Old ground isn't missed: once there is much of it, all begins anew.
		constexpr auto Most = 4000;  // tiles; a city has 400
		std::error_code error;
		// If the folder can't be opened, the iterator is at its end at once and the count is 0.
		// Other threads wait in call_once meanwhile.
		if (std::distance(std::filesystem::directory_iterator(folder, error), {}) > Most)
			std::filesystem::remove_all(folder, error);
	});
	std::error_code error;
	std::filesystem::create_directories(folder, error);
	return access(folder.c_str(), W_OK) == 0 ? folder : "";
}

// The tile's bytes follow on their digest.
std::optional<NavTile::Data> Read(const std::filesystem::path& file) {
	const auto text = Files::Read(file);
	if (!text || text->size() < DigestLength) return {};
	const std::string_view bytes = std::string_view(*text).substr(DigestLength);
	if (!text->starts_with(Sha256(bytes))) return {};
	// A tile may come out empty. That is a known result, unlike the nothing returned above, and
	// needn't be built again.
	if (bytes.empty()) return NavTile::Data{};
	// Memory from Detour's allocator has to be given back with dtFree.
	NavTile::Data data{static_cast<unsigned char*>(dtAlloc(bytes.size(), DT_ALLOC_PERM)),
					   static_cast<int>(bytes.size())};
	std::memcpy(data.bytes, bytes.data(), bytes.size());
	return data;
}

// Several programs may be at it.
void Write(const std::filesystem::path& file, const NavTile::Data& data) {
	const std::string_view bytes(reinterpret_cast<const char*>(data.bytes), static_cast<std::size_t>(data.size));
	std::filesystem::path own = file;
	own += fmt::format(".{}", getpid());
	std::error_code error;
	// Renaming puts the whole file in place in one step, so a reader doesn't meet half of it.
	if (Files::Write(own, Sha256(bytes) + std::string(bytes))) std::filesystem::rename(own, file, error);
}

}  // namespace

NavTile::Data GroundStore::Get(const NavTile& tile) {
	if (tile.corners.empty()) return {};
	const std::filesystem::path folder = Folder();
	if (folder.empty()) return tile.Build();
	const std::filesystem::path file = folder / NameOf(tile);
	if (const auto known = Read(file)) return *known;
	const NavTile::Data data = tile.Build();
	Write(file, data);
	return data;
}

}  // namespace engine
