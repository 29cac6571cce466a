#include "game/account/line/LineTrouble.h"

#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "engine/base/Console.h"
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
	engine::Console::Add("ShowConnectionFailed", "Tells that the line is lost", this, [this] { OnConnectionFailed(); });
}

const char* LineTrouble::WhichDiskIsFull() {
	const bool isOurs = engine::Files::HasWaiting() || BackendClient::Get().Name().empty();
	return isOurs ? "DiskFull" : "ServerFull";
}

void LineTrouble::OnConnectionFailed(std::function<void()> callback) {
	const auto& keys = LocalizationKeys::Instance();
	const bool isDiskFull = BackendClient::Get().WhyUnsettled() == BackendClient::Delay::Storage;
	const std::string disk = WhichDiskIsFull();
	IScreens::Current().Ask(
		isDiskFull ? disk : keys.NetworkError, isDiskFull ? disk + "Description" : keys.ServerConnectionFailed,
		[this, callback] { WaitForConnection(callback); }, engine::Program::Quit, keys.RetryConnectionFailed,
		keys.Quit);
}

void LineTrouble::WaitForConnection(std::function<void()> callback) {
	Run(WaitUntilConnected(std::move(callback)));
}

engine::Routine LineTrouble::WaitUntilConnected(std::function<void()> callback) {
	std::shared_ptr<void> cover = IScreens::Current().Cover();
	float waited = 0;
	do {
		co_await engine::NextFrame();
		waited += engine::Clock::RealDelta();
	} while (!ConnectionValidator::IsPlayerConnected() && waited < networkConnectionTimeout);
	cover.reset();
	if (!ConnectionValidator::IsPlayerConnected()) co_return OnConnectionFailed(std::move(callback));
	if (callback) callback();
}

}  // namespace game
