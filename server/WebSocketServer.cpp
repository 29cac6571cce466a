#include "server/WebSocketServer.h"

#include "engine/base/Log.h"
#include "server/Connection.h"
#include "server/Server.h"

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
using asio::ip::tcp;
using beast::error_code;

constexpr std::size_t OwnFiles = 40;  // besides the lines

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

}  // namespace

class WebSocketServer::Listener {
public:
	Listener(Server& server, const engine::Address& address)
		: server_(server),
		  limits_(server.GetOptions().limits),
		  mostLines_(MostLines(limits_)),
		  acceptor_(io_, *tcp::resolver(io_).resolve(address.host, std::to_string(address.port)).begin()),
		  pause_(io_),
		  second_(io_),
		  signals_(io_) {
		Accept();
		EverySecond();
	}

	~Listener() { lines_.clear(); }

	// One player's line. It lives until an operation on it fails, and that is always the one that reads.
	class Line : public std::enable_shared_from_this<Line> {
	public:
		Line(Listener& listener, tcp::socket socket, std::string address)
			: listener_(listener),
			  address_(std::move(address)),
			  socket_(std::move(socket)),
			  connection_(listener.server_, [this](std::string text) { Send(std::move(text)); }) {}
		~Line() { listener_.weight_ -= weight_; }

		void Start() {
			const Limits& limits = listener_.limits_;
			socket_.set_option(beast::websocket::stream_base::timeout{limits.greeting, limits.silence, true});
			socket_.read_message_max(limits.longestPicture);
			socket_.write_buffer_bytes(1024);
			error_code ignored;
			beast::get_lowest_layer(socket_).socket().set_option(tcp::no_delay(true), ignored);
			socket_.async_accept([self = shared_from_this()](error_code error) {
				if (error) return self->End();
				self->Read();
			});
		}

		void Drop() {
			error_code ignored;
			beast::get_lowest_layer(socket_).socket().close(ignored);
		}

		bool IsSignedIn() const { return connection_.account != 0; }
		const std::string& Address() const { return address_; }

	private:
		void Read() {
			constexpr std::size_t Piece = 16 << 10;
			socket_.async_read_some(buffer_, Piece, [self = shared_from_this()](error_code error, std::size_t) {
				// Only of texts the socket makes sure that they can be passed on.
				if (error || !self->socket_.got_text() || !self->Weigh(self->unsent_)) return self->End();
				if (self->socket_.is_message_done()) self->Take();
				self->Read();
			});
		}

		void Take() {
			const auto text = buffer_.data();
			connection_.Take({static_cast<const char*>(text.data()), text.size()});
			buffer_.consume(buffer_.size());
			buffer_.shrink_to_fit();
			Weigh(unsent_);
			listener_.Deliver();
		}

		void Send(std::string text) {
			const bool fits = unsent_ + text.size() <= listener_.limits_.waitingForALine;
			if (!fits || !Weigh(unsent_ + text.size())) return Drop();
			sending_.push_back(std::move(text));
			if (sending_.size() == 1) Write();
		}

		void Write() {
			socket_.text(true);
			socket_.async_write(asio::buffer(sending_.front()),
								[self = shared_from_this()](error_code error, std::size_t) {
									if (error) return self->Drop();
									self->Weigh(self->unsent_ - self->sending_.front().size());
									self->sending_.pop_front();
									if (!self->sending_.empty()) self->Write();
								});
		}

		// Counts what lies here for the line. False when there is too much of it everywhere.
		bool Weigh(std::size_t unsent) {
			unsent_ = unsent;
			const std::size_t weight = unsent_ + buffer_.size();
			std::size_t& all = listener_.weight_;
			const bool grows = weight > weight_;
			all = all - weight_ + weight;
			weight_ = weight;
			return !grows || all <= listener_.limits_.waitingForAll;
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
		beast::flat_buffer buffer_;
		std::deque<std::string> sending_;
		std::size_t unsent_ = 0;  // bytes
		std::size_t weight_ = 0;  // bytes that were counted for this line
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
		auto address = socket.remote_endpoint(error).address();
		if (error) return;
		if (address.is_v6() && address.to_v6().is_v4_mapped())
			address = asio::ip::make_address_v4(asio::ip::v4_mapped, address.to_v6());
		const std::string name = address.to_string();
		if (!address.is_loopback() && addresses_[name] >= limits_.linesOfAnAddress) return;
		if (lines_.size() >= mostLines_ && !MakeRoom()) return;
		auto line = std::make_shared<Line>(*this, std::move(socket), name);
		++addresses_[name];
		line->place_ = lines_.insert(lines_.end(), line);
		line->Start();
	}

	// Whoever has waited longest without signing in gives up the place.
	bool MakeRoom() {
		for (const auto& line : lines_) {
			if (line->IsSignedIn()) continue;
			const auto kept = line;
			Remove(*kept);
			kept->Drop();
			return true;
		}
		return false;
	}

	void Remove(Line& line) {
		if (line.place_ == lines_.end()) return;
		if (--addresses_[line.Address()] == 0) addresses_.erase(line.Address());
		lines_.erase(std::exchange(line.place_, lines_.end()));
	}

	// What happens by the clock alone.
	void EverySecond() {
		second_.expires_after(std::chrono::seconds(1));
		second_.async_wait([this](error_code error) {
			if (error) return;
			server_.rooms.Tidy(server_);
			Deliver();
			EverySecond();
		});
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
	std::size_t weight_ = 0;
	bool willDeliver_ = false;
	std::map<std::string, std::size_t> addresses_;  // lines of each
	std::list<std::shared_ptr<Line>> lines_;        // the oldest first
	asio::io_context io_;  // what still waits in it holds lines: it must end before what they use
	tcp::acceptor acceptor_;
	asio::steady_timer pause_;
	asio::steady_timer second_;
	asio::signal_set signals_;
};

WebSocketServer::WebSocketServer(Server& server, const engine::Address& address)
	: listener_(std::make_unique<Listener>(server, address)) {}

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
