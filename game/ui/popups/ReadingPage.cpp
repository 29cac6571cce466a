/*
 * Sets heading and body by key and hands the body back for its caller to complete; closing
 * destroys the owner, page included.
 */
#include "game/ui/popups/ReadingPage.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/LocalizedText.h"

namespace game {

REGISTER_COMPONENT(ReadingPage);

engine::LocalizedText& ReadingPage::Show(const std::string& heading, const std::string& text) {
	heading_->SetKey(heading);
	text_->SetKey(text);
	return *text_;
}

void ReadingPage::Close() {
	Owner().Destroy();
}

}  // namespace game
