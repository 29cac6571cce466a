/*
 * Tests that GroundStore keeps the navigation data it works out for a tile in a file, one for each
 * shape, and takes it from there the next time. The fixture points the cache at a temporary folder
 * through XDG_CACHE_HOME, so the tests can count, swap and damage the files. Ground asks the store
 * for a tile and returns a copy of the bytes to compare.
 */
#include "engine/navigation/GroundStore.h"

#include <DetourAlloc.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Files.h"

namespace engine {
namespace {

class KeptGround : public testing::Test {
protected:
	void SetUp() override {
		// Copied at once, since setenv may invalidate what getenv returned; an empty usual_ means
		// the variable wasn't set.
		if (const char* usual = std::getenv("XDG_CACHE_HOME")) usual_ = usual;
		std::filesystem::remove_all(place_);
		setenv("XDG_CACHE_HOME", place_.c_str(), 1);
	}
	void TearDown() override {
		usual_ ? setenv("XDG_CACHE_HOME", usual_->c_str(), 1) : unsetenv("XDG_CACHE_HOME");
		std::filesystem::remove_all(place_);
	}

	static NavTile Floor(float size) {
		NavTile tile;
		tile.low = -1;
		tile.high = 3;
		tile.corners = {{2, 0, 2}, {2, 0, size}, {size, 0, size}, {2, 0, 2}, {size, 0, size}, {size, 0, 2}};
		tile.areas = {1, 1};
		return tile;
	}
	static std::string Ground(const NavTile& tile) {
		const NavTile::Data data = GroundStore::Get(tile);
		// The bytes are ours after Get, so they are copied first and then given back to Detour's
		// allocator.
		std::string bytes(reinterpret_cast<const char*>(data.bytes), static_cast<std::size_t>(data.size));
		dtFree(data.bytes);
		return bytes;
	}
	std::vector<std::filesystem::path> Files() const {
		const std::filesystem::directory_iterator files(engine::Files::CacheFolder() / "ground");
		return {begin(files), end(files)};
	}

	const std::filesystem::path place_ = std::filesystem::temp_directory_path() / fmt::format("ground-{}", getpid());
	std::optional<std::string> usual_;
};

TEST_F(KeptGround, IsWorkedOutOnceForEachShape) {
	const std::string small = Ground(Floor(10));
	ASSERT_FALSE(small.empty());
	ASSERT_EQ(Files().size(), 1u);
	const auto file = Files().front();
	const std::string large = Ground(Floor(20));
	EXPECT_NE(large, small);
	ASSERT_EQ(Files().size(), 2u);

	// With the large floor's file in place of the small one's, that is what comes.
	const auto other = Files().front() == file ? Files().back() : Files().front();
	std::filesystem::copy_file(other, file, std::filesystem::copy_options::overwrite_existing);
	EXPECT_EQ(Ground(Floor(10)), large);
}

TEST_F(KeptGround, IsWorkedOutAnewWhereTheFileIsDamaged) {
	const std::string ground = Ground(Floor(10));
	const auto file = Files().front();
	const std::string kept = *engine::Files::Read(file);
	std::string changed = kept;
	// One flipped bit leaves the size as it was, so only a check of the content can notice it.
	changed[kept.size() / 2] ^= 1;
	for (const std::string& damaged : {std::string(), kept.substr(0, kept.size() / 2), changed}) {
		engine::Files::Write(file, damaged);
		EXPECT_EQ(Ground(Floor(10)), ground);
		EXPECT_EQ(*engine::Files::Read(file), kept);
	}
}

}  // namespace
}  // namespace engine
