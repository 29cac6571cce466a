/*
 * Checks that the game takes its world time from an HTTP answer and then carries it on by the
 * engine's own steps. A local server thread answers one call, while the test steps the world until
 * the answer has been taken in. The call has to come, because the server's destructor waits for
 * its thread.
 */
#include "game/account/services/RealDateTime.h"

#include <gtest/gtest.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/write.hpp>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/scene/World.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/Statics.h"

namespace {

using boost::asio::ip::tcp;

// Answers one request with a time, as the service does.
class TimeService {
public:
	explicit TimeService(std::string answer) : answer_(std::move(answer)) {
		thread_ = std::thread([this] {
			tcp::socket caller = acceptor_.accept();
			std::array<char, 1000> request;
			caller.read_some(boost::asio::buffer(request));
			boost::asio::write(caller, boost::asio::buffer(answer_));
		});
	}
	~TimeService() { thread_.join(); }
	std::string Address() const { return fmt::format("http://127.0.0.1:{}", acceptor_.local_endpoint().port()); }

private:
	std::string answer_;
	boost::asio::io_context context_;
	// Port 0 lets the system pick a free one, which Address() reads back.
	tcp::acceptor acceptor_{context_, {boost::asio::ip::make_address("127.0.0.1"), 0}};
	std::thread thread_;
};

}  // namespace

TEST(WorldTime, ComesFromTheServiceAndGoesOnByItself) {
	engine::Clock::Reset();
	engine::World world;
	TimeService service(
		"HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n{\"datetime\": \"2025-03-01T14:05:09.123456+03:00\"}");
	game::PlatformServices::Current().settings.timeService = service.Address();
	const auto& time = world.Create("Time").Add<game::RealDateTime>();
	for (int i = 0; i < 500 && !time.IsTimeLodaed; ++i) {
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
		world.Step(0.01);
	}
	ASSERT_TRUE(time.IsTimeLodaed);
	// The time of day is kept as written: 14:05:09.123456+03:00 becomes 14:05:09Z, without offset
	// or fraction.
	EXPECT_EQ(time.GetCurrentDateTime(), engine::FromIso("2025-03-01T14:05:09Z"));
	// 2400 steps of 36 seconds are 86400, exactly one day.
	for (int i = 0; i < 2400; ++i) world.Step(36);
	EXPECT_EQ(engine::ToIso(time.GetCurrentDateTime()).substr(0, 16), "2025-03-02T14:05");
	game::Statics::NewGame();
}
