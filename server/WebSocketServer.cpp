#include "server/WebSocketServer.h"

#include "engine/base/Log.h"
#include "server/Connection.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

#include <csignal>
#include <deque>
#include <set>

namespace server {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::ip::tcp;
using beast::error_code;

constexpr std::size_t LongestMessage = 1 << 20;
constexpr std::size_t MostUnsent = 1000;  // messages to a line that doesn't take them
constexpr std::size_t MostLines = 1000;

}  // namespace

class WebSocketServer::Listener {
public:
	Listener(Server& server, const engine::Address& address)
		: server_(server),
		  acceptor_(io_, *tcp::resolver(io_).resolve(address.host, std::to_string(address.port)).begin()),
		  signals_(io_) {
		Accept();
	}

	~Listener() { lines_.clear(); }

	// One player's line. It lives until an operation on it fails, and that is always the one that reads.
	class Line : public std::enable_shared_from_this<Line> {
	public:
		Line(Listener& listener, tcp::socket socket)
			: listener_(listener),
			  socket_(std::move(socket)),
			  connection_(listener.server_, [this](std::string text) { Send(std::move(text)); }) {}

		void Start() {
			socket_.set_option(beast::websocket::stream_base::timeout::suggested(beast::role_type::server));
			socket_.read_message_max(LongestMessage);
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

	private:
		void Read() {
			socket_.async_read(buffer_, [self = shared_from_this()](error_code error, std::size_t) {
				if (error) return self->End();
				// Only of texts it is sure that they can be passed on.
				if (!self->socket_.got_text()) return self->End();
				const auto text = self->buffer_.data();
				self->connection_.Receive({static_cast<const char*>(text.data()), text.size()});
				self->buffer_.consume(self->buffer_.size());
				self->Read();
			});
		}

		void Send(std::string text) {
			if (sending_.size() >= MostUnsent) return Drop();
			sending_.push_back(std::move(text));
			if (sending_.size() == 1) Write();
		}

		void Write() {
			socket_.text(true);
			socket_.async_write(asio::buffer(sending_.front()),
								[self = shared_from_this()](error_code error, std::size_t) {
									if (error) return self->Drop();
									self->sending_.pop_front();
									if (!self->sending_.empty()) self->Write();
								});
		}

		void End() { listener_.lines_.erase(shared_from_this()); }

		Listener& listener_;
		beast::websocket::stream<beast::tcp_stream> socket_;
		beast::flat_buffer buffer_;
		std::deque<std::string> sending_;
		Connection connection_;
	};

	void Accept() {
		acceptor_.async_accept([this](error_code error, tcp::socket socket) {
			if (error == asio::error::operation_aborted) return;
			if (!error && lines_.size() < MostLines) {
				auto line = std::make_shared<Line>(*this, std::move(socket));
				lines_.insert(line);
				line->Start();
			}
			Accept();
		});
	}

	Server& server_;
	std::set<std::shared_ptr<Line>> lines_;
	asio::io_context io_;  // what still waits in it holds lines: it must end before what they use
	tcp::acceptor acceptor_;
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
