/*
 * Asks a time service for the local date and time, and counts on from the answer with the engine's
 * real clock. Created starts the request and doesn't wait for it, so until an answer has been read
 * GetCurrentDateTime gives the device's local time. A request that fails is logged and leaves that
 * fallback in place.
 */
#include "game/account/services/RealDateTime.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/net/WebRequest.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/services/PlatformServices.h"

namespace game {

REGISTER_COMPONENT(RealDateTime);

void RealDateTime::Created() {
	if (!Instance) {
		Instance = this;
		Owner().KeepAcrossScenes();
	}
	const std::string& service = PlatformServices::Current().settings.timeService;
	if (!service.empty()) GetRealDateTime(service);
}

engine::Utc RealDateTime::GetCurrentDateTime() const {
	if (!IsTimeLodaed) return engine::Clock::LocalNow();
	const auto since = std::chrono::duration<double>(engine::Clock::RealNow() - baseTaken_);
	return _currentDateTime + std::chrono::duration_cast<engine::Utc::duration>(since);
}

engine::Task<> RealDateTime::GetRealDateTime(std::string service) {
	engine::Log::Info("getting real datetime...");
	try {
		const engine::WebAnswer answer = co_await engine::WebGet(service + API_URL);
		if (answer.status != 200) throw std::runtime_error(fmt::format("the service answered {}", answer.status));
		const auto now = ParseDateTime(engine::ParseJsonText(answer.body).at("datetime").get<std::string>());
		if (!now) throw std::runtime_error("the service told no time");
		_currentDateTime = *now;
		// Taken along with the answer, since GetCurrentDateTime adds the real seconds since this
		// reading to the time told.
		baseTaken_ = engine::Clock::RealNow();
		IsTimeLodaed = true;
		engine::Log::Info("Success.");
	} catch (const std::exception& error) {
		engine::Log::Error("Error: {}", error.what());
	}
}

std::optional<engine::Utc> RealDateTime::ParseDateTime(std::string_view datetime) {
	// In a form a 0 stands for any digit.
	constexpr std::string_view Date = "0000-00-00";
	constexpr std::string_view Time = "00:00:00";
	const auto fits = [](char c, char form) { return form == '0' ? c >= '0' && c <= '9' : c == form; };
	// The two are looked for separately, so whatever stands between or after them doesn't matter:
	// "2024-05-01T13:45:10.25+02:00" gives 2024-05-01 and 13:45:10, and the offset is dropped.
	const auto date = std::search(datetime.begin(), datetime.end(), Date.begin(), Date.end(), fits);
	const auto time = std::search(datetime.begin(), datetime.end(), Time.begin(), Time.end(), fits);
	// The date has to open the text, while the time may stand anywhere in it.
	if (date != datetime.begin() || time == datetime.end()) return {};
	return engine::FromIso(
		fmt::format("{}T{}Z", std::string_view(date, date + Date.size()), std::string_view(time, time + Time.size())));
}

}  // namespace game
