/*
 * Checks the game's text tables in two ways. One half walks the members of the key structs and
 * asks the running Localization for each text in language 0 and language 1. The other half
 * bypasses Localization and compares the Arabic and English JSON files key by key, including the
 * variables inside the texts. Both need the content folder, which the fixture opens before each
 * test and closes after it.
 */
#include <gtest/gtest.h>

#include "engine/base/Files.h"
#include "engine/content/Content.h"
#include "engine/text/Localization.h"
#include "game/core/LocalizationKeys.h"

namespace game {
namespace {

class TextsTest : public testing::Test {
protected:
	void SetUp() override { engine::Content::Open("content"); }
	void TearDown() override {
		// The selected language outlives a test, so it goes back to 1 here.
		engine::Localization::Get().Select(1);
		engine::Content::Close();
	}
};

// The {names} in a text, sorted.
std::vector<std::string> VariablesIn(const std::string& text) {
	std::vector<std::string> names;
	for (std::size_t at = text.find('{'); at != std::string::npos; at = text.find('{', at + 1)) {
		// The piece keeps the opening brace and drops the closing one: "{a} of {b}" gives "{a" and
		// "{b". That is enough to compare two texts.
		names.push_back(text.substr(at, text.find('}', at) - at));
	}
	// A translation may put its variables in another order, so only the sorted lists can be
	// compared. Repeated names stay in and count.
	std::sort(names.begin(), names.end());
	return names;
}

template <class Keys>
void ExpectTexts(const std::string& table) {
	engine::Localization& texts = engine::Localization::Get();
	const Keys& keys = LocalizationKeys::Instance();
	boost::mp11::mp_for_each<engine::MembersOf<Keys>>([&](auto member) {
		const std::string& key = keys.*member.pointer;
		// A member that holds the table's own name is no key in that table.
		if (key == table) return;
		std::array<std::string, 2> inLanguage;
		for (int language : {0, 1}) {
			texts.Select(language);
			EXPECT_TRUE(texts.Has(table, key)) << texts.Selected().name << ": " << key;
			inLanguage[static_cast<std::size_t>(language)] = texts.Text(table, key);
		}
		EXPECT_NE(inLanguage[0], inLanguage[1]) << key << " isn't translated";
	});
}

TEST_F(TextsTest, EveryKeyOfTheGameHasATextInBothLanguages) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	ExpectTexts<DialogKeys>(keys.GameStringsTable);
	ExpectTexts<ScreenKeys>(keys.GameStringsTable);
	ExpectTexts<AccountKeys>(keys.GameStringsTable);
	ExpectTexts<MissionKeys>(keys.MissionsTable);
}

TEST_F(TextsTest, TranslationsSayTheSameThings) {
	for (const char* table : {"GameStrings", "MissionStrings", "OnBoardingStrings"}) {
		std::array<engine::Json, 2> languages;
		for (int i : {0, 1}) {
			const char* code = i == 0 ? ".ar.json" : ".en.json";
			languages[static_cast<std::size_t>(i)] = engine::ParseJsonText(
				*engine::Files::Read(engine::Content::Folder() / "text" / (table + std::string(code))));
		}
		const auto& [arabic, english] = languages;
		EXPECT_EQ(arabic.size(), english.size()) << table;
		for (const auto& [key, text] : english.items()) {
			// Equal sizes and every English key found in the Arabic file together mean the same
			// set of keys. This one is an ASSERT because the next line reads arabic[key], which
			// needs the key to be there.
			ASSERT_TRUE(arabic.contains(key)) << table << ": " << key;
			EXPECT_EQ(VariablesIn(text), VariablesIn(arabic[key])) << table << ": " << key;
		}
	}
}

}  // namespace
}  // namespace game
