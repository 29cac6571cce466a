/*
 * Tests that settings outlast a reload, a damaged file, a disk without room and a change of
 * person, and that the console runs typed commands. Each settings test works in a folder of its
 * own. Reload stands for a new start there, as it makes the settings come from what was stored.
 */
#include "engine/base/StoredSettings.h"

#include <gtest/gtest.h>

#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "tests/TestFolder.h"

using namespace engine;

TEST(StoredSettings, StayUntilDeletedAndTellAbsentFromDefault) {
	TestFolder folder;
	EXPECT_FALSE(StoredSettings::Has("Volume"));
	// Zero is also what a missing number could look like, so Has and the default of 7 below must
	// tell the two apart.
	StoredSettings::SetInt("Volume", 0);
	StoredSettings::SetText("Name", "ليلى");
	StoredSettings::Reload();
	EXPECT_TRUE(StoredSettings::Has("Volume"));
	EXPECT_EQ(StoredSettings::GetInt("Volume", 7), 0);
	EXPECT_EQ(StoredSettings::GetText("Name"), "ليلى");
	EXPECT_EQ(StoredSettings::GetInt("Name", 7), 7) << "of another kind";
	StoredSettings::Delete("Volume");
	StoredSettings::Reload();
	EXPECT_FALSE(StoredSettings::Has("Volume"));
	EXPECT_TRUE(StoredSettings::Has("Name"));
	StoredSettings::DeleteAll();
	EXPECT_FALSE(StoredSettings::Has("Name"));
}

TEST(StoredSettings, ADamagedFileCostsWhatChangedSinceTheLastStart) {
	TestFolder folder;
	Log::Recorder log;
	// The text breaks off, so the first read finds no value, reports one error and sets the file
	// aside under another name.
	Files::Write(folder.Path() / "settings.json", R"({"Volume": )");
	EXPECT_EQ(StoredSettings::GetInt("Volume", 3), 3);
	StoredSettings::SetInt("Volume", 5);
	StoredSettings::Reload();
	EXPECT_EQ(StoredSettings::GetInt("Volume"), 5);
	EXPECT_EQ(log.Count(Log::Level::Error), 1);
	EXPECT_TRUE(std::filesystem::exists(folder.Path() / "settings.damaged.json"));

	StoredSettings::SetInt("Volume", 6);
	for (const char* damaged : {"", "{", "7"}) {
		Files::Write(folder.Path() / "settings.json", damaged);
		StoredSettings::Reload();
		// The 6 is lost and the 5 from the last reload comes back. The text "7" is proper JSON,
		// but not an object with settings.
		EXPECT_EQ(StoredSettings::GetInt("Volume"), 5) << damaged;
	}
}

TEST(StoredSettings, WaitForRoomOnAFullDisk) {
	TestFolder folder;
	StoredSettings::SetInt("Volume", 1);
	// The folder isn't empty and has the name of the file that is written first, so writing fails
	// until it is removed.
	std::filesystem::create_directories(folder.Path() / "settings.json.new" / "x");  // nobody can write there
	StoredSettings::SetInt("Volume", 5);
	StoredSettings::Reload();
	// The new value must be found although it couldn't be stored yet.
	EXPECT_EQ(StoredSettings::GetInt("Volume"), 5);
	EXPECT_TRUE(Files::HasWaiting());
	Files::WriteWhatWaits();
	EXPECT_TRUE(Files::HasWaiting());

	std::filesystem::remove_all(folder.Path() / "settings.json.new");
	Files::WriteWhatWaits();
	EXPECT_FALSE(Files::HasWaiting());
	StoredSettings::Reload();
	EXPECT_EQ(StoredSettings::GetInt("Volume"), 5);
}

// A folder stands for a full disk: nobody can write there.
TEST(StoredSettings, WaitForRoomThoughTheGameEnds) {
	TestFolder folder;
	ASSERT_TRUE(Files::ClaimDataFolder());
	std::filesystem::create_directories(folder.Path() / "settings.json.new" / "x");
	std::filesystem::create_directories(folder.Path() / "gone.new" / "x");
	StoredSettings::SetInt("Volume", 5);
	Files::Keep(folder.Path() / "gone", "x");
	// The removal comes after the text that waits for the same file, so the file must not be there
	// in the end.
	Files::Remove(folder.Path() / "gone");

	// Claims the folder again and reloads, as a new start of the game would.
	const auto startAnew = [&] {
		Files::SetDataFolder(folder.Path());
		ASSERT_TRUE(Files::ClaimDataFolder());
		StoredSettings::Reload();
	};
	// There is still no room at this start, so the 5 must come through without its usual file.
	startAnew();
	EXPECT_EQ(StoredSettings::GetInt("Volume"), 5);
	std::filesystem::remove_all(folder.Path() / "settings.json.new");
	std::filesystem::remove_all(folder.Path() / "gone.new");
	startAnew();
	EXPECT_EQ(StoredSettings::GetInt("Volume"), 5);
	EXPECT_FALSE(std::filesystem::exists(folder.Path() / "gone"));
	// A newer value must win over the 5 that had waited, also after one more start.
	StoredSettings::SetInt("Volume", 7);
	startAnew();
	EXPECT_EQ(StoredSettings::GetInt("Volume"), 7) << "what had waited came back";
}

TEST(StoredSettings, OfOnePersonArentAnotherOnes) {
	TestFolder folder;
	StoredSettings::SetText("Language", "ar");
	StoredSettings::SetText("Mission", "bread");
	// The list names the settings that people share. Others are put by when the person changes:
	// Omar keeps the language but finds no mission, and Mona's "bread" returns with her.
	StoredSettings::BelongTo("Mona", {"Language"});
	EXPECT_EQ(StoredSettings::GetText("Mission"), "bread") << "the first one had them all along";
	StoredSettings::BelongTo("Omar", {"Language"});
	EXPECT_EQ(StoredSettings::GetText("Language"), "ar");
	EXPECT_FALSE(StoredSettings::Has("Mission"));
	StoredSettings::SetText("Mission", "flowers");
	StoredSettings::Reload();
	StoredSettings::BelongTo("Mona", {"Language"});
	EXPECT_EQ(StoredSettings::GetText("Mission"), "bread");
	StoredSettings::BelongTo("Omar", {"Language"});
	EXPECT_EQ(StoredSettings::GetText("Mission"), "flowers");
}

namespace {
class Bank : public Referable {
public:
	void Add(int money, const std::string& to) { text += to + std::to_string(money); }
	std::string text;
};
}  // namespace

TEST(Console, RunsTypedCommandsOfWhoeverStillLives) {
	Console::Allow(true);
	auto bank = std::make_unique<Bank>();
	Console::Add("Money", "Adds money", bank.get(), &Bank::Add);
	// The command is found without regard to case, and its words become the arguments in order: 5
	// as a number, Mia as text.
	EXPECT_EQ(Console::Run("money 5 Mia"), "Done");
	EXPECT_EQ(bank->text, "Mia5");
	EXPECT_EQ(Console::Run("Money five Mia"), "Money: wants a number, not \"five\"");
	EXPECT_EQ(Console::Run("Money 5"), "Money: wants more than 1 values");
	EXPECT_EQ(Console::Run("help"), "Money: Adds money");
	// The command goes with its owner, so it can't call a bank that is gone.
	bank.reset();
	EXPECT_EQ(Console::Run("Money 5 Mia"), "There is no command \"Money\"");
	Console::Allow(false);
	EXPECT_EQ(Console::Run("Money 5 Mia"), "The console is off");
}
