#include "engine/net/WebSocketLink.h"

#include "engine/net/Address.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>

#include <atomic>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::ip::tcp;
using beast::error_code;

// How long a silent line may be dead before we notice.
constexpr std::chrono::seconds Patience{15};

}  // namespace

// What waits for the main thread: the one side of the line.
class WebSocketLink::Line {
public:
	virtual ~Line() = default;
	virtual void Send(std::string text) = 0;

	std::vector<std::string> TakeReceived() {
		std::lock_guard lock(mutex_);
		return std::exchange(received_, {});
	}
	std::string TakeEnd() {
		std::lock_guard lock(mutex_);
		return std::exchange(end_, {});
	}
	bool IsOpen() const { return open_; }
	bool IsResolving() const { return resolving_; }

protected:
	void Receive(std::string text) {
		std::lock_guard lock(mutex_);
		received_.push_back(std::move(text));
	}
	void End(error_code error) { End(error.message()); }
	void End(const std::string& reason) {
		open_ = false;
		std::lock_guard lock(mutex_);
		if (!ended_) end_ = reason;
		ended_ = true;
	}

	std::atomic<bool> open_ = false;
	std::atomic<bool> resolving_ = true;  // its host's name

private:
	std::mutex mutex_;
	std::vector<std::string> received_;
	std::string end_;  // why the line ended, until somebody was told
	bool ended_ = false;
};

namespace {

using Plain = beast::tcp_stream;
using Secure = beast::ssl_stream<beast::tcp_stream>;

// A secure one believes a server only when its certificate is for this host and comes from somebody whom this machine
// trusts.
template <class Socket>
Socket MakeSocket(asio::io_context& io, asio::ssl::context& trust, const std::string& host) {
	if constexpr (std::same_as<Socket, Plain>) {
		return Socket(io);
	} else {
		trust.set_default_verify_paths();
		Socket socket(io, trust);
		socket.set_verify_mode(asio::ssl::verify_peer);
		socket.set_verify_callback(asio::ssl::host_name_verification(host));
		SSL_set_tlsext_host_name(socket.native_handle(), host.c_str());
		return socket;
	}
}

}  // namespace

// The other side, which belongs to a thread of its own. Over either kind of socket.
template <class Socket>
class WebSocketLink::Worker : public WebSocketLink::Line {
public:
	explicit Worker(const Address& address)
		: address_(address), resolver_(io_), socket_(MakeSocket<Socket>(io_, trust_, address.host)) {
		thread_ = std::thread([this] {
			Resolve();
			io_.run();
		});
	}

	~Worker() override {
		io_.stop();
		thread_.join();
	}

	void Send(std::string text) override {
		asio::post(io_, [this, text = std::move(text)]() mutable {
			sending_.push_back(std::move(text));
			if (open_ && sending_.size() == 1) Write();
		});
	}

private:
	void Resolve() {
		resolver_.async_resolve(address_.host, std::to_string(address_.port),
								[this](error_code error, const tcp::resolver::results_type& places) {
									resolving_ = false;
									if (error) return End(error);
									beast::get_lowest_layer(socket_).expires_after(Patience);
									beast::get_lowest_layer(socket_).async_connect(
										places, [this](error_code failed, const auto&) { Encrypt(failed); });
								});
	}

	void Encrypt(error_code error) {
		if (error) return End(error);
		beast::get_lowest_layer(socket_).socket().set_option(tcp::no_delay(true));
		if constexpr (std::same_as<Socket, Secure>)
			socket_.next_layer().async_handshake(asio::ssl::stream_base::client,
												 [this](error_code failed) { ShakeHands(failed); });
		else
			ShakeHands({});
	}

	void ShakeHands(error_code error) {
		if (error) return End(error);
		beast::get_lowest_layer(socket_).expires_never();
		socket_.set_option(beast::websocket::stream_base::timeout{Patience, Patience, true});
		const std::string host = address_.host + ":" + std::to_string(address_.port);
		socket_.async_handshake(answer_, host, address_.path, [this](error_code failed) {
			if (failed && answer_.result() == beast::http::status::service_unavailable) return End(NoRoom);
			if (failed) return End(failed);
			open_ = true;
			if (!sending_.empty()) Write();
			Read();
		});
	}

	void Read() {
		socket_.async_read(buffer_, [this](error_code error, std::size_t) {
			if (error) return End(error);
			Receive(beast::buffers_to_string(buffer_.data()));
			buffer_.consume(buffer_.size());
			Read();
		});
	}

	void Write() {
		socket_.text(true);
		socket_.async_write(asio::buffer(sending_.front()), [this](error_code error, std::size_t) {
			if (error) return End(error);
			sending_.pop_front();
			if (!sending_.empty()) Write();
		});
	}

	const Address address_;
	asio::io_context io_;
	asio::ssl::context trust_{asio::ssl::context::tls_client};
	tcp::resolver resolver_;
	beast::websocket::stream<Socket> socket_;
	beast::websocket::response_type answer_;  // to the wish for a line
	beast::flat_buffer buffer_;
	std::deque<std::string> sending_;
	std::thread thread_;
};

WebSocketLink::WebSocketLink(const std::string& address) {
	const Address place = Address::From(address);
	if (place.isSecure)
		line_ = std::make_unique<Worker<Secure>>(place);
	else
		line_ = std::make_unique<Worker<Plain>>(place);
}

WebSocketLink::~WebSocketLink() {
	Close();
}

void WebSocketLink::Send(std::string text) {
	if (line_) line_->Send(std::move(text));
}

void WebSocketLink::Poll() {
	if (!line_) return;
	const std::string end = line_->TakeEnd();  // first, so that nothing received before it is missed
	for (auto& text : line_->TakeReceived()) {
		if (received) received(std::move(text));
		if (!line_) return;  // closed by the handler
	}
	if (end.empty()) return;
	Close();
	if (closed) closed(end);
}

// Nothing stops the machine while it looks up a name, which may take half a minute: such a line ends by itself.
void WebSocketLink::Close() {
	std::unique_ptr<Line> line = std::move(line_);
	if (line && line->IsResolving()) std::thread([line = std::move(line)] {}).detach();
}

bool WebSocketLink::IsOpen() const {
	return line_ && line_->IsOpen();
}

}  // namespace engine
