#pragma once

#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"

namespace game {

// A trophy and what it is for.
class TrophyInfoUI : public engine::Component {
public:
	void SetData(std::string_view localizationKey) { trophyTitle->SetKey(localizationKey); }
	// With a picture of its own, where there is one.
	void SetData(std::string_view localizationKey, std::string_view sprite);

private:
	engine::Ref<engine::Picture> trophyImage;
	engine::Ref<engine::LocalizedText> trophyTitle;
	BOOST_DESCRIBE_CLASS(TrophyInfoUI, (engine::Component), (), (), (trophyImage, trophyTitle))
};

}  // namespace game
