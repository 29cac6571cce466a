#include "game/online/SessionNews.h"

#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

using engine::ShutdownReason;

void TellWhy(ShutdownReason reason) {
	if (reason == ShutdownReason::Ok) return;
	const bool isNone = reason == ShutdownReason::GameNotFound || reason == ShutdownReason::NobodyBegins;
	const char* title = isNone                                           ? "NoGameYet"
						: reason == ShutdownReason::DisconnectedByServer ? "GameEnded"
																		 : "ConnectionError";
	DialogMenuMaster::Instance->OpenDialogSingleOption(title, fmt::format("Failed{}", engine::EnumName(reason)));
}

}  // namespace game
