#pragma once

#include <boost/describe.hpp>

namespace game {

enum class GraphicsSettings { Low, Medium, High };
BOOST_DESCRIBE_ENUM(GraphicsSettings, Low, Medium, High)

enum class Language { English, Arabic };
BOOST_DESCRIBE_ENUM(Language, English, Arabic)

// The player's choices for this device, as they are stored.
struct GameSettingsData {
	int LanguageIndex = -1;  // in the list of locales, Arabic first; -1: not chosen yet
	GraphicsSettings graphicsSettings = GraphicsSettings::Low;
	Language currentLanguage = Language::English;  // whose side of the page the layout begins on
	bool useMusic = true;
	bool useSfx = true;
	bool vibration = true;
};
BOOST_DESCRIBE_STRUCT(GameSettingsData, (),
					  (LanguageIndex, graphicsSettings, currentLanguage, useMusic, useSfx, vibration))

}  // namespace game
