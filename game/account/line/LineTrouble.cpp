/*
 * Shows the dialog for a lost line or a full disk and runs the wait that follows a retry. The two
 * feed each other: the dialog's yes starts WaitUntilConnected, which either calls the callback or,
 * when the time is up, opens the dialog again through OnConnectionFailed. The round ends with a
 * connection, with the callback's owner, or with one of the dialog's other ways out.
 */
#include "game/account/line/LineTrouble.h"

#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/kinds/IScreens.h"

namespace game {

REGISTER_COMPONENT(LineTrouble);

void LineTrouble::Created() {
	Instance = this;
}

const char* LineTrouble::WhichDiskIsFull() {
	const bool isOurs = engine::Files::HasWaiting() || BackendClient::Get().Name().empty();
	return isOurs ? "DiskFull" : "ServerFull";
}

void LineTrouble::OnConnectionFailed(DialogAction callback, DialogAction leave) {
	const auto& keys = LocalizationKeys::Instance();
	const bool isDiskFull = BackendClient::Get().WhyUnsettled() == BackendClient::Delay::Storage;
	const std::string disk = WhichDiskIsFull();
	// With a line it was refused, and time alone won't help.
	const bool isOver = ConnectionValidator::IsPlayerConnected();
	IScreens::Current().Ask({
		.title = isDiskFull ? disk : keys.NetworkError,
		.message = isDiskFull ? disk + "Description" : keys.ServerConnectionFailed,
		.yes = {callback, [this, callback, leave] { WaitForConnection(callback, leave); }},
		.no = engine::Program::Quit,
		.yesText = keys.RetryConnectionFailed,
		.noText = keys.Quit,
		.leave = leave,
		.isYes = isOver ? std::function<bool()>() : ConnectionValidator::IsPlayerConnected,
	});
}

void LineTrouble::WaitForConnection(DialogAction callback, DialogAction leave) {
	Run(WaitUntilConnected(std::move(callback), std::move(leave)));
}

engine::Routine LineTrouble::WaitUntilConnected(DialogAction callback, DialogAction leave) {
	IScreens::Current().ShowWaiting(true);
	float waited = 0;
	// At least one frame passes before the connection is looked at. Real time counts here: with
	// the default of 3 seconds, 60 frames a second give about 180 rounds.
	do {
		co_await engine::NextFrame();
		waited += engine::Clock::RealDelta();
	} while (!ConnectionValidator::IsPlayerConnected() && !callback.IsOver() && waited < networkConnectionTimeout);
	IScreens::Current().ShowWaiting(false);
	// Checked before the connection, so that nobody is asked again on behalf of an owner that is
	// gone.
	if (callback.IsOver()) co_return;
	if (!ConnectionValidator::IsPlayerConnected()) co_return OnConnectionFailed(std::move(callback), std::move(leave));
	callback();
}

}  // namespace game
