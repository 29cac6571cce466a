/*
 * Tells in a dialog why a session ended or never came about. TitleOf gathers the reasons under a
 * few titles, while the text names the single reason.
 */
#include "game/online/SessionNews.h"

#include "game/online/Gathering.h"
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
		default: return "ConnectionError";
	}
}

}  // namespace

void TellWhy(ShutdownReason reason) {
	if (reason == ShutdownReason::Ok || reason == ShutdownReason::PlaysElsewhere) return;  // DelayNews tells that one
	const bool isAlone = reason == ShutdownReason::GameNotFound && !Gathering::CanOthersCome();
	// NobodyBegins gives "NoGameYet" with "FailedNobodyBegins". A new reason gets the title
	// "ConnectionError" by default, but needs a text key of its own.
	DialogMenuMaster::Instance->OpenDialogSingleOption(
		TitleOf(reason), isAlone ? "NobodyCanCome" : fmt::format("Failed{}", engine::EnumName(reason)));
}

}  // namespace game
