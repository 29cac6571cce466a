#include "server/WebSocketServer.h"

#include "engine/base/Log.h"
#include "server/Connection.h"
#include "server/Doorman.h"
#include "server/Server.h"
#include "server/TakenBytes.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

#include <sys/resource.h>

#include <csignal>
#include <deque>
#include <list>

namespace server {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
using asio::ip::tcp;
using beast::error_code;

constexpr std::size_t OwnFiles = 40;        // besides the lines
constexpr std::size_t MostTurnedAway = 20;  // who hear at the same time that there is no room
// For so long what is said in a room is gathered for each who hears it: a system call for every word would cost more
// than all the rest.
constexpr std::chrono::milliseconds Breath{30};

// How many lines the system lets this process have.
std::size_t MostLines(const Limits& limits) {
	rlimit files{};
	getrlimit(RLIMIT_NOFILE, &files);
	files.rlim_cur = std::min<rlim_t>(files.rlim_max, std::max<rlim_t>(files.rlim_cur, limits.lines + OwnFiles));
	setrlimit(RLIMIT_NOFILE, &files);
	const std::size_t most = files.rlim_cur > 2 * OwnFiles ? files.rlim_cur - OwnFiles : OwnFiles;
	if (most >= limits.lines) return limits.lines;
	engine::Log::Warning("Only {} players have room: raise the limit of open files (ulimit -n)", most);
	return most;
}

// Whose places are counted together. A household has a whole network of the newer addresses.
std::string NameOf(asio::ip::address address) {
	if (address.is_v4()) return address.to_string();
	const auto six = address.to_v6();
	if (six.is_v4_mapped()) return asio::ip::make_address_v4(asio::ip::v4_mapped, six).to_string();
	auto bytes = six.to_bytes();
	if (!six.is_loopback()) std::fill(bytes.begin() + 8, bytes.end(), static_cast<unsigned char>(0));
	return asio::ip::make_address_v6(bytes).to_string();
}

std::string NameOf(const std::string& text) {
	error_code error;
	const auto address = asio::ip::make_address(text, error);
	return error ? std::string() : NameOf(address);
}

tcp::acceptor Listen(asio::io_context& io, const engine::Address& address) {
	if (address.isSecure) throw std::runtime_error("The server doesn't encrypt: put a proxy in front of it");
	tcp::acceptor acceptor(io);
	error_code error;
	const auto places = tcp::resolver(io).resolve(address.host, std::to_string(address.port), error);
	if (!error) {
		const tcp::endpoint place = *places.begin();
		acceptor.open(place.protocol(), error);
		if (!error) acceptor.set_option(tcp::acceptor::reuse_address(true), error);
		if (!error) acceptor.bind(place, error);
		if (!error) acceptor.listen(asio::socket_base::max_listen_connections, error);
	}
	if (error)
		throw std::runtime_error(
			fmt::format("Nobody can listen on {}:{}: {}", address.host, address.port, error.message()));
	return acceptor;
}

}  // namespace

class WebSocketServer::Listener {
	using Clock = std::chrono::steady_clock;

public:
	Listener(Server& server, const engine::Address& address, const std::string& proxy)
		: server_(server),
		  limits_(server.GetOptions().limits),
		  mostLines_(MostLines(limits_)),
		  proxy_(proxy.empty() ? "" : NameOf(proxy)),
		  doorman_(limits_, proxy_),
		  acceptor_(Listen(io_, address)),
		  pause_(io_),
		  breath_(io_),
		  second_(io_),
		  look_(io_),
		  signals_(io_) {
		if (!proxy.empty() && proxy_.empty()) throw std::runtime_error("\"" + proxy + "\" is no proxy's address");
		Accept();
		EverySecond();
		LookForSilence();
	}

	~Listener() { lines_.clear(); }

	// One player's line. It lives until an operation on it fails, and that is always the one that reads; or the one
	// that writes, while nothing is read.
	class Line : public std::enable_shared_from_this<Line> {
	public:
		Line(Listener& listener, tcp::socket socket, std::string address)
			: listener_(listener),
			  address_(std::move(address)),
			  place_(listener.lines_.end()),
			  socket_(std::move(socket)),
			  pause_(listener.io_),
			  connection_(listener.server_, [this](std::string text) { Send(std::move(text)); }) {}
		~Line() {
			listener_.weight_ -= weight_;
			listener_.turnedAway_ -= isTurnedAway_;
		}

		void Start() {
			const Limits& limits = listener_.limits_;
			error_code ignored;
			Lowest().socket().set_option(tcp::no_delay(true), ignored);
			Lowest().expires_after(limits.greeting);
			greeting_.header_limit(LongestGreeting);
			http::async_read(socket_.next_layer(), buffer_, greeting_,
							 [self = shared_from_this()](error_code error, std::size_t) {
								 if (error) return self->End();
								 if (!self->listener_.MayStay(*self)) return self->TurnAway();
								 self->Greet();
							 });
		}

		// With a word: whoever hears nothing looks for the fault elsewhere.
		void TurnAway() {
			answer_.result(http::status::service_unavailable);
			answer_.keep_alive(false);
			answer_.prepare_payload();
			http::async_write(socket_.next_layer(), answer_,
							  [self = shared_from_this()](error_code, std::size_t) { self->End(); });
		}

		void Drop() {
			error_code ignored;
			Lowest().socket().close(ignored);
			isDropped_ = true;
			// Only the first is still being sent.
			while (sending_.size() > 1) {
				unsent_ -= sending_.back().size();
				sending_.pop_back();
			}
			said_.clear();
			Weigh();
		}

		void ThrowOut() {
			listener_.thrownOut_ += !isDropped_;
			Drop();
		}

		bool IsSignedIn() const { return connection_.account != 0; }
		const std::string& Address() const { return address_; }
		// Who stands behind the proxy; it adds them at the end of whatever it was told.
		std::string Forwarded() const {
			const auto told = greeting_.get()["X-Forwarded-For"];
			const std::string last(told.substr(told.rfind(',') + 1));
			const auto begin = last.find_first_not_of(' ');
			return begin == last.npos ? "" : NameOf(last.substr(begin));
		}

		// Whether it has taken nothing of what was lying here for it at the last look.
		bool IsStuck() {
			const uint64_t taken = TakenBytes(Lowest().socket().native_handle());
			return std::exchange(taken_, sending_.empty() ? std::nullopt : std::optional(taken)) == taken;
		}

	private:
		static constexpr std::uint32_t LongestGreeting = 8 << 10;  // bytes

		beast::tcp_stream& Lowest() { return beast::get_lowest_layer(socket_); }

		void Greet() {
			const Limits& limits = listener_.limits_;
			Lowest().expires_never();
			buffer_.consume(buffer_.size());
			socket_.set_option(beast::websocket::stream_base::timeout{limits.greeting, limits.silence, true});
			socket_.read_message_max(limits.longestPicture);
			socket_.write_buffer_bytes(1024);
			socket_.async_accept(greeting_.get(), [self = shared_from_this()](error_code error) {
				if (error) return self->End();
				self->Read();
			});
		}

		// Whoever doesn't take its answers isn't asked for more questions.
		void Read() {
			constexpr std::size_t Piece = 16 << 10;
			isFull_ = !isDropped_ && unsent_ > listener_.limits_.enoughForALine;
			if (isFull_) return;
			socket_.async_read_some(buffer_, Piece, [self = shared_from_this()](error_code error, std::size_t) {
				// Only of texts the socket makes sure that they can be passed on.
				self->Weigh();
				if (error || self->isDropped_ || !self->socket_.got_text()) return self->End();
				if (!self->socket_.is_message_done()) return self->Read();
				self->Take();
				self->ReadInTime();
			});
		}

		void Take() {
			const auto data = buffer_.data();
			const std::string_view text(static_cast<const char*>(data.data()), data.size());
			const bool isCall = !text.starts_with('>');
			connection_.Take(text);
			if (IsSignedIn() != isKnown_) listener_.MeetAgain(*this);
			if (isCall) Count(text.size());
			buffer_.consume(buffer_.size());
			buffer_.shrink_to_fit();
			Weigh();
			listener_.Deliver();
		}

		// All lines of a player share their turns: many don't bring more.
		void Count(std::size_t size) {
			const Limits& limits = listener_.limits_;
			const auto [atOnce, each] = limits.calls;
			Clock::time_point& next = connection_.account ? listener_.turns_[connection_.account] : next_;
			next = std::max(next, Clock::now() - atOnce * each) + each * (1 + size / limits.sizeOfACall);
			next_ = next;
		}

		void ReadInTime() {
			if (next_ <= Clock::now()) return Read();
			pause_.expires_at(next_);
			pause_.async_wait([self = shared_from_this()](error_code) { self->Read(); });
		}

		void Send(std::string text) {
			if (isDropped_) return;
			if (text.starts_with('<')) return Gather(std::move(text));
			if (text.starts_with("{\"id\"")) Count(text.size());  // a long answer has cost much
			PassOn();                                             // all in the order in which it happened
			Queue(std::move(text));
		}

		// Whoever hears little hears it at once.
		void Gather(std::string text) {
			if (!said_.empty()) said_ += '\n';
			said_ += text;
			if (Clock::now() >= nextSaying_)
				PassOn();
			else
				listener_.TakeBreath();
			Weigh();
		}

		void PassOn() {
			if (said_.empty()) return;
			nextSaying_ = Clock::now() + Breath;
			Queue(std::exchange(said_, {}));
		}

		void Queue(std::string text) {
			if (isDropped_) return;
			unsent_ += text.size();
			sending_.push_back(std::move(text));
			if (sending_.size() == 1) Write();
			if (unsent_ > listener_.limits_.waitingForALine) return ThrowOut();
			Weigh();
		}

		void Write() {
			socket_.text(true);
			socket_.async_write(asio::buffer(sending_.front()),
								[self = shared_from_this()](error_code error, std::size_t) {
									self->unsent_ -= self->sending_.front().size();
									self->sending_.pop_front();
									self->Weigh();
									if (error) return self->isFull_ ? self->End() : self->Drop();
									if (!self->sending_.empty()) self->Write();
									if (self->isFull_) self->Read();
								});
		}

		// Counts what lies here for the line. When there is too much of it everywhere, others may pay for it.
		void Weigh() {
			const std::size_t weight = unsent_ + said_.size() + buffer_.size();
			const bool grows = weight > weight_;
			listener_.weight_ += weight - weight_;
			weight_ = weight;
			if (grows) listener_.Lighten();
		}

		void End() {
			Drop();
			listener_.Remove(*this);
			// Others may hear that it has left.
			listener_.Deliver();
		}

		friend Listener;
		Listener& listener_;
		std::string address_;
		std::list<std::shared_ptr<Line>>::iterator place_;
		beast::websocket::stream<beast::tcp_stream> socket_;
		http::request_parser<http::empty_body> greeting_;
		http::response<http::empty_body> answer_;  // to those who are turned away
		beast::flat_buffer buffer_;
		std::deque<std::string> sending_;
		std::string said_;               // by others in a room, one a line
		Clock::time_point nextSaying_;   // when it may be passed on
		std::size_t unsent_ = 0;         // bytes
		std::size_t weight_ = 0;         // bytes that were counted for this line
		std::optional<uint64_t> taken_;  // bytes, at the last look
		bool isFull_ = false;            // and nothing is read
		bool isKnown_ = false;           // to the doorman, as a player
		bool isTurnedAway_ = false;
		bool isDropped_ = false;
		asio::steady_timer pause_;
		Clock::time_point next_;  // when its next call may be read
		Connection connection_;
	};

	void Accept() {
		acceptor_.async_accept([this](error_code error, tcp::socket socket) {
			if (error == asio::error::operation_aborted) return;
			if (error) return AcceptLater();
			Admit(std::move(socket));
			Accept();
		});
	}

	// Trying at once would only keep everybody else waiting.
	void AcceptLater() {
		MakeRoom();
		pause_.expires_after(std::chrono::milliseconds(100));
		pause_.async_wait([this](error_code error) {
			if (!error) Accept();
		});
	}

	void Admit(tcp::socket socket) {
		error_code error;
		const auto address = socket.remote_endpoint(error).address();
		if (error) return;
		const std::string name = NameOf(address);
		const bool mayCome = doorman_.Admits(name) && (lines_.size() < mostLines_ || MakeRoom());
		refused_ += !mayCome;
		if (!mayCome && turnedAway_ >= MostTurnedAway) return;
		auto line = std::make_shared<Line>(*this, std::move(socket), name);
		if (mayCome)
			Seat(line);
		else
			++turnedAway_, line->isTurnedAway_ = true;
		line->Start();
	}

	void Seat(const std::shared_ptr<Line>& line) {
		ComeFrom(*line, line->address_);
		line->place_ = lines_.insert(lines_.end(), line);
	}

	// Only the proxy is believed when it says for whom it speaks.
	bool MayStay(Line& line) {
		if (line.place_ == lines_.end()) return false;
		const std::string name = line.address_ == proxy_ ? line.Forwarded() : "";
		if (name.empty()) return true;
		if (!doorman_.Admits(name)) return ++refused_, false;
		doorman_.Go(line.address_, false);
		ComeFrom(line, name);
		return true;
	}

	void ComeFrom(Line& line, const std::string& address) {
		line.address_ = address;
		line.connection_.address = doorman_.IsAnybodys(address) ? "" : address;
		doorman_.Come(address, false);
	}

	void MeetAgain(Line& line) {
		if (line.place_ == lines_.end()) return;
		doorman_.Go(line.address_, line.isKnown_);
		line.isKnown_ = line.IsSignedIn();
		came_ += line.isKnown_;
		doorman_.Come(line.address_, line.isKnown_);
	}

	// Whoever has waited longest without signing in gives up the place.
	bool MakeRoom() {
		for (const auto& line : lines_) {
			if (line->IsSignedIn()) continue;
			const auto kept = line;
			Remove(*kept);
			kept->ThrowOut();
			return true;
		}
		return false;
	}

	// Whoever makes others wait goes, and not who happens to ask next.
	void Lighten() {
		while (weight_ > limits_.waitingForAll) {
			const auto heaviest = std::ranges::max_element(
				lines_, {}, [](const auto& line) { return line->isDropped_ ? 0 : line->weight_; });
			if (heaviest == lines_.end() || (*heaviest)->isDropped_) return;
			(*heaviest)->ThrowOut();
		}
	}

	void LookForSilence() {
		look_.expires_after(limits_.takesNothing);
		look_.async_wait([this](error_code error) {
			if (error) return;
			for (const auto& line : lines_)
				if (!line->isDropped_ && line->IsStuck()) line->ThrowOut();
			LookForSilence();
		});
	}

	void Remove(Line& line) {
		if (line.place_ == lines_.end()) return;
		doorman_.Go(line.address_, line.isKnown_);
		lines_.erase(std::exchange(line.place_, lines_.end()));
	}

	void TakeBreath() {
		if (std::exchange(isGathering_, true)) return;
		breath_.expires_after(Breath);
		breath_.async_wait([this](error_code error) {
			isGathering_ = false;
			if (error) return;
			for (const auto& line : lines_) line->PassOn();
		});
	}

	// What happens by the clock alone.
	void EverySecond() {
		second_.expires_after(std::chrono::seconds(1));
		second_.async_wait([this](error_code error) {
			if (error) return;
			server_.rooms.Tidy(server_);
			std::erase_if(turns_, [whole = Clock::now() - limits_.calls.atOnce * limits_.calls.each](const auto& turn) {
				return turn.second < whole;
			});
			Deliver();
			if (Clock::now() >= nextNews_) TellNews();
			EverySecond();
		});
	}

	// A line a minute, while there is something to tell.
	void TellNews() {
		nextNews_ = Clock::now() + std::chrono::minutes(1);
		const auto players = static_cast<std::size_t>(
			std::ranges::count_if(lines_, [](const auto& line) { return line->IsSignedIn(); }));
		const std::pair present{players, server_.rooms.Count()};
		if (std::exchange(told_, present) == present && came_ + refused_ + thrownOut_ == 0) return;
		engine::Log::Info("{} players, {} rooms; {} came, {} found no place, {} were thrown out", present.first,
						  present.second, std::exchange(came_, 0), std::exchange(refused_, 0),
						  std::exchange(thrownOut_, 0));
	}

	// Together with all that has arrived by now.
	void Deliver() {
		if (server_.Waiting() >= limits_.together) return server_.Deliver();
		if (std::exchange(willDeliver_, true)) return;
		asio::post(io_, [this] {
			willDeliver_ = false;
			server_.Deliver();
		});
	}

	Server& server_;
	const Limits& limits_;
	const std::size_t mostLines_;
	const std::string proxy_;
	std::size_t weight_ = 0;
	bool willDeliver_ = false;
	bool isGathering_ = false;
	Doorman doorman_;
	std::size_t turnedAway_ = 0;  // just now
	std::size_t came_ = 0;        // since the log last told, like the next two
	std::size_t refused_ = 0;
	std::size_t thrownOut_ = 0;
	std::pair<std::size_t, std::size_t> told_;  // players and rooms
	Clock::time_point nextNews_;
	std::map<int64_t, Clock::time_point> turns_;  // when the next call of an account may be read
	std::list<std::shared_ptr<Line>> lines_;      // the oldest first
	asio::io_context io_;  // what still waits in it holds lines: it must end before what they use
	tcp::acceptor acceptor_;
	asio::steady_timer pause_;
	asio::steady_timer breath_;
	asio::steady_timer second_;
	asio::steady_timer look_;  // for those who take nothing
	asio::signal_set signals_;
};

WebSocketServer::WebSocketServer(Server& server, const engine::Address& address, const std::string& proxy)
	: listener_(std::make_unique<Listener>(server, address, proxy)) {}

WebSocketServer::~WebSocketServer() = default;

unsigned short WebSocketServer::Port() const {
	return listener_->acceptor_.local_endpoint().port();
}

void WebSocketServer::Run() {
	listener_->io_.run();
}

void WebSocketServer::Stop() {
	listener_->io_.stop();
}

void WebSocketServer::StopOnSignals() {
	listener_->signals_.add(SIGINT);
	listener_->signals_.add(SIGTERM);
	listener_->signals_.async_wait([this](error_code error, int) {
		if (!error) Stop();
	});
}

}  // namespace server
