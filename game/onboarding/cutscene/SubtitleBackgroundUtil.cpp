/*
 * Listens to the localized text on its object and, whenever that reports an update, writes a
 * marked copy into the label, which is why the label is fetched before listening.
 */
#include "game/onboarding/cutscene/SubtitleBackgroundUtil.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/onboarding/cutscene/SubTitleUtil.h"

namespace game {

REGISTER_COMPONENT(SubtitleBackgroundUtil);

void SubtitleBackgroundUtil::Created() {
	subtitle = Get<engine::Label>();
	Get<engine::LocalizedText>()->Updated.Add(this, &SubtitleBackgroundUtil::ModifyText);
	Owner().SetActive(false);
}

void SubtitleBackgroundUtil::ModifyText(const std::string& text) {
	subtitle->SetText(SubTitleUtil::Mark(text));
}

}  // namespace game
