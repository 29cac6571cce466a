#include "engine/net/WebSocketLink.h"

#include "engine/net/Address.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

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

// Everything but the members behind the mutex belongs to the line's own thread.
class WebSocketLink::Line {
public:
	explicit Line(const Address& address) : address_(address), resolver_(io_), socket_(io_) {
		thread_ = std::thread([this] {
			Resolve();
			io_.run();
		});
	}

	~Line() {
		io_.stop();
		thread_.join();
	}

	void Send(std::string text) {
		asio::post(io_, [this, text = std::move(text)]() mutable {
			sending_.push_back(std::move(text));
			if (open_ && sending_.size() == 1) Write();
		});
	}

	std::vector<std::string> TakeReceived() {
		std::lock_guard lock(mutex_);
		return std::exchange(received_, {});
	}
	std::string TakeEnd() {
		std::lock_guard lock(mutex_);
		return std::exchange(end_, {});
	}
	bool IsOpen() const { return open_; }

private:
	void Resolve() {
		resolver_.async_resolve(address_.host, std::to_string(address_.port),
								[this](error_code error, const tcp::resolver::results_type& places) {
									if (error) return End(error);
									beast::get_lowest_layer(socket_).expires_after(Patience);
									beast::get_lowest_layer(socket_).async_connect(
										places, [this](error_code failed, const auto&) { ShakeHands(failed); });
								});
	}

	void ShakeHands(error_code error) {
		if (error) return End(error);
		beast::get_lowest_layer(socket_).socket().set_option(tcp::no_delay(true));
		beast::get_lowest_layer(socket_).expires_never();
		socket_.set_option(beast::websocket::stream_base::timeout{Patience, Patience, true});
		socket_.async_handshake(address_.host + ":" + std::to_string(address_.port), "/", [this](error_code failed) {
			if (failed) return End(failed);
			open_ = true;
			if (!sending_.empty()) Write();
			Read();
		});
	}

	void Read() {
		socket_.async_read(buffer_, [this](error_code error, std::size_t) {
			if (error) return End(error);
			{
				std::lock_guard lock(mutex_);
				received_.push_back(beast::buffers_to_string(buffer_.data()));
			}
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

	void End(error_code error) {
		open_ = false;
		std::lock_guard lock(mutex_);
		if (!ended_) end_ = error.message();
		ended_ = true;
	}

	const Address address_;
	asio::io_context io_;
	tcp::resolver resolver_;
	beast::websocket::stream<beast::tcp_stream> socket_;
	beast::flat_buffer buffer_;
	std::deque<std::string> sending_;
	std::atomic<bool> open_ = false;

	std::mutex mutex_;
	std::vector<std::string> received_;
	std::string end_;  // why the line ended, until somebody was told
	bool ended_ = false;

	std::thread thread_;
};

WebSocketLink::WebSocketLink(const std::string& address) : line_(std::make_unique<Line>(Address::From(address))) {}

WebSocketLink::~WebSocketLink() = default;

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
	line_.reset();
	if (closed) closed(end);
}

void WebSocketLink::Close() {
	line_.reset();
}

bool WebSocketLink::IsOpen() const {
	return line_ && line_->IsOpen();
}

}  // namespace engine
