/*
 * Checks the way of a player's picture to the backend and back, and how often it is sent. One test
 * uploads a picture, fetches it by its address and uses refusals to tell a kept copy from a
 * fetched one. The other moves the clock between uploads and sees from the address whether a new
 * picture arrived.
 */
#include "engine/base/StoredSettings.h"
#include "engine/net/Base64.h"
#include "engine/render/Sprite.h"
#include "game/career/board/PlayerAvatarHandler.h"
#include "game/customization/AvatarManager.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"

namespace game {
namespace {

class PlayerPictures : public GameOnDevice {
protected:
	PlayerPictures() {
		engine::Scenes::Get().Load("TitleScreen");
		device->Wait(4);
		device->Tap("continue");
		for (int i = 0; i < 40 && !engine::Scenes::Get().IsLoaded("Town"); ++i) device->Wait(0.5);
	}
	// Asks the backend for the profile, so a changed address means that the upload got there.
	std::string Address() {
		return Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetPlayerProfile{})).avatarUrl;
	}
};

TEST_F(PlayerPictures, AreSeenByOthersAndKeptForAWeek) {
	ASSERT_TRUE(Await(PlayerAvatarHandler::UploadAvatar(engine::Image(64, 64, engine::Colour::From("berry")))));
	const std::string address = Address();
	const auto seen = Await(PlayerAvatarHandler::GetAvatar(address));
	ASSERT_TRUE(seen);
	EXPECT_EQ(seen->Width(), 64);
	EXPECT_NEAR(seen->Picture().At(30, 30).r, engine::Colour::From("berry").r, 0.03f);

	// The kept picture needs no request, so the refusal is still waiting when the next line forces
	// a fetch and runs into it.
	server.trouble.refusals = 1;
	EXPECT_TRUE(Await(PlayerAvatarHandler::GetAvatar(address))) << "it is here already";
	EXPECT_FALSE(Await(PlayerAvatarHandler::GetAvatar(address, true)));
	engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::days(8));
	server.trouble.refusals = 1;
	EXPECT_FALSE(Await(PlayerAvatarHandler::GetAvatar(address))) << "it is fetched again";
	EXPECT_FALSE(Await(PlayerAvatarHandler::GetAvatar("")));

	// A backend that lets everything pass can't fill the memory of whoever looks.
	const std::vector<uint8_t> large = engine::Image(1100, 8).ToJpeg(90);
	// Written straight into the table, so the oversized picture doesn't have to pass an upload
	// first.
	server.GetDatabase().Do("UPDATE pictures SET data = ?", engine::ToBase64(std::string(large.begin(), large.end())));
	EXPECT_FALSE(Await(PlayerAvatarHandler::GetAvatar(address, true)));
}

TEST_F(PlayerPictures, AreNotSentAtEveryTurn) {
	auto& figure = engine::Content::Load<engine::Template>("player/Avatar").Spawn<AvatarManager>();
	const auto photo = engine::Sprite::Of(engine::Image(32, 32, engine::Colour::White()));
	engine::StoredSettings::SetText("AUP", "no number");
	std::string last;
	const auto sends = [&] {
		figure.UploadAvatarSprite(photo);
		device->Wait(0.5);
		// The exchange returns the old address and stores the new one. The right side is a
		// reference read afterwards, so old is compared with new.
		return std::exchange(last, Address()) != last;
	};
	using std::chrono::minutes;
	// Each step adds to the time before, which gives minutes 0, 1, 3, 6 and 8. Three minutes are
	// enough after the first sending but not after the second, at minute 3, which needs the five
	// until minute 8. The pause grows.
	const std::pair<minutes, bool> steps[]{
		{minutes(0), true}, {minutes(1), false}, {minutes(2), true}, {minutes(3), false}, {minutes(2), true}};
	for (const auto& [later, sent] : steps) {
		engine::Clock::SetUtc(engine::Clock::UtcNow() + later);
		EXPECT_EQ(sends(), sent) << later.count();
	}
}

}  // namespace
}  // namespace game
