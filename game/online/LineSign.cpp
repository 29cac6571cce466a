#include "game/online/LineSign.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "game/account/line/BackendClient.h"

namespace game {

REGISTER_COMPONENT(LineSign);

// Each new attempt looks like a line for a moment.
void LineSign::Frame() {
	constexpr double attempt = 1.5;  // seconds
	const double now = engine::Clock::RealNow();
	if (!BackendClient::Get().IsOpen()) lastDown_ = now;
	sign->SetActive(engine::Session::Current() && now - lastDown_ < attempt);
}

}  // namespace game
