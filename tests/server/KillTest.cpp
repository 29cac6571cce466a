/*
 * Kills the server program again and again while a customer buys from it, then checks that the
 * database holds what was acknowledged and at most one purchase more. The customer keeps its tally
 * and its request number through each kill, connects and logs in anew, and repeats the request
 * that got no answer. At the end a server in the test process opens the same file, and its
 * inventory and balance are compared with the tally.
 */
#include "engine/net/WebSocketLink.h"
#include "rules/Results.h"
#include "tests/server/Guest.h"
#include "tests/server/ServerProgram.h"

#include <thread>

using namespace std::chrono_literals;

namespace {

// Asks one thing at a time and counts what was acknowledged, across lines and lives of the server.
class Customer {
public:
	explicit Customer(unsigned short port) : address_(":" + std::to_string(port)) {}

	// False when the line broke before the answer.
	bool Connect() {
		// The program may still be starting, so a refused line is thrown away and a new one tried,
		// for up to twenty seconds.
		for (const auto end = std::chrono::steady_clock::now() + 20s; std::chrono::steady_clock::now() < end;) {
			link_ = std::make_unique<engine::WebSocketLink>(address_);
			link_->received = [this](const std::string& text) {
				answer_ = engine::ParseJson<rules::protocol::Answer>(text);
			};
			bool gone = false;
			link_->closed = [&](const std::string&) { gone = true; };
			while (!gone && !link_->IsOpen()) {
				std::this_thread::sleep_for(2ms);
				link_->Poll();
			}
			// The callback refers to a local of this round, so it has to go before that local
			// does.
			link_->closed = nullptr;
			if (!gone) return true;
		}
		return false;
	}

	std::optional<rules::protocol::Answer> Ask(const std::string& id, const std::string& call,
											   const engine::Json& record) {
		// An old answer must not pass for the one to this request.
		answer_.reset();
		link_->Send(engine::JsonText({{"id", id}, {"call", call}, {"session", session_}, {"record", record}}));
		bool gone = false;
		link_->closed = [&](const std::string&) { gone = true; };
		while (!gone && !answer_ && link_->IsOpen()) {
			std::this_thread::sleep_for(100us);
			link_->Poll();
		}
		link_->closed = nullptr;
		return answer_;
	}

	bool LogIn() {
		const auto answer = Ask("", "LoginWithCustomId", {{"customId", "customer"}});
		if (!answer) return false;
		session_ = engine::Json(*answer->result)["sessionTicket"];
		return true;
	}

	// Goes on where the last life of the server ended, with the very same request.
	void Shop() {
		for (;;) {
			// The number goes up only after an answer. If c-4 breaks off, the next life of the
			// server is asked for c-4 again, and 4 % 2 = 0 makes it an Apple again.
			const auto& [item, price] = Goods[static_cast<std::size_t>(count_) % Goods.size()];
			const auto answer = Ask(
				"c-" + std::to_string(count_), "PurchaseItem",
				{{"CatalogVersion", "VTE_CatalogV1"}, {"ItemId", item}, {"VirtualCurrency", "MN"}, {"Price", price}});
			if (!answer) return;
			ASSERT_TRUE(answer->result) << answer->error->message;
			++bought[item];
			++count_;
		}
	}

	static constexpr std::array<std::pair<const char*, int>, 2> Goods{{{"Apple", 5}, {"Ball", 10}}};
	std::map<std::string, int> bought;

private:
	std::string address_;
	std::string session_;
	std::unique_ptr<engine::WebSocketLink> link_;
	std::optional<rules::protocol::Answer> answer_;
	int count_ = 0;
};

// Set KILLS for a longer run.
TEST(KilledServer, NeitherLosesNorRepeatsWhatItAcknowledged) {
	const auto file = std::filesystem::temp_directory_path() / ("killed" + std::to_string(getpid()) + ".db");
	constexpr int Money = 1'000'000;
	{
		// This server ends with the block, before the program opens the same file.
		TestServer test(file);
		Guest guest(test, "customer");
		test.server.GetDatabase().Do("UPDATE accounts SET MN = ?", Money);
	}
	const int kills = std::getenv("KILLS") ? std::atoi(std::getenv("KILLS")) : 5;
	const unsigned short port = ServerProgram::FreePort();
	Customer customer(port);
	std::mt19937 random(std::random_device{}());
	for (int i = 0; i < kills; ++i) {
		ServerProgram program(file, port);
		ASSERT_TRUE(customer.Connect()) << "start " << i;
		ASSERT_TRUE(customer.LogIn());
		std::thread killer([&] {
			// Somewhere within 60 milliseconds, so that the kill meets the purchases at a
			// different point each time.
			std::this_thread::sleep_for(std::chrono::microseconds(random() % 60000));
			program.End(SIGKILL);
		});
		customer.Shop();
		killer.join();
	}
	ServerProgram program(file, port);
	ASSERT_TRUE(customer.Connect());
	ASSERT_TRUE(customer.LogIn());
	std::thread asker([&] {
		std::this_thread::sleep_for(20ms);
		EXPECT_EQ(program.End(SIGTERM), 0) << "a server that is asked to end does so in order";
	});
	customer.Shop();
	asker.join();

	TestServer test(file);
	// The last request may have been carried out without its answer.
	Guest guest(test, "customer");
	int spent = 0;
	int more = 0;
	for (const auto& item : guest.Ask(rules::protocol::GetUserInventory{}).inventory) {
		const auto good = std::ranges::find(Customer::Goods, item.ItemId, [](const auto& each) { return each.first; });
		spent += item.RemainingUses.value() * good->second;
		more += item.RemainingUses.value() - customer.bought[item.ItemId];
	}
	EXPECT_GT(customer.bought["Ball"], 0);
	// With 8 apples stored and 7 acknowledged this is 1: the request that was cut off before its
	// answer. Below 0 a purchase was lost, above 1 one was repeated.
	EXPECT_TRUE(more == 0 || more == 1) << more;
	EXPECT_EQ(guest.Balances().at("MN"), Money - spent);
	// SQLite keeps its log and shared memory beside the file under these endings. Removing one
	// that doesn't exist is no error.
	for (const char* end : {"", "-wal", "-shm"}) std::filesystem::remove(file.string() + end);
}

}  // namespace
