#pragma once

#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"

namespace game {

// A trophy and what it is for.
class TrophyInfoUI : public engine::Component {
public:
	void SetData(std::string_view localizationKey) { trophyTitle->SetKey(localizationKey); }

private:
	engine::Ref<engine::Picture> trophyImage;
	engine::Ref<engine::LocalizedText> trophyTitle;
	BOOST_DESCRIBE_CLASS(TrophyInfoUI, (engine::Component), (), (), (trophyImage, trophyTitle))
};

}  // namespace game
