#include "game/online/LobbyInfoUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace game {

REGISTER_COMPONENT(LobbyInfoUI);

void LobbyInfoUI::Init(const std::string& displayName, std::function<void()> accept, std::function<void()> decline) {
	friendNameText->SetText(displayName);
	acceptButton->OnClick.Add(this, std::move(accept));
	declineButton->OnClick.Add(this, std::move(decline));
}

}  // namespace game
