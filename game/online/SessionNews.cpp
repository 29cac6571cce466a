#include "game/online/SessionNews.h"

#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

using engine::ShutdownReason;

namespace {

const char* TitleOf(ShutdownReason reason) {
	switch (reason) {
		case ShutdownReason::GameNotFound:
		case ShutdownReason::NobodyBegins:
		case ShutdownReason::LocalDidNotBegin: return "NoGameYet";
		case ShutdownReason::DisconnectedByServer: return "GameEnded";
		case ShutdownReason::PlaysElsewhere: return "PlaysElsewhere";
		default: return "ConnectionError";
	}
}

}  // namespace

void TellWhy(ShutdownReason reason) {
	if (reason == ShutdownReason::Ok) return;
	DialogMenuMaster::Instance->OpenDialogSingleOption(TitleOf(reason),
													   fmt::format("Failed{}", engine::EnumName(reason)));
}

}  // namespace game
