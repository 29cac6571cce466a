/*
 * Fetches a page over plain HTTP while the main thread goes on. WebGet() gives the work to a
 * worker, which runs one coroutine in an io_context of its own until nothing is left to do. The
 * answer or the exception is then posted to the main thread, where it settles the task.
 */
#include "engine/net/WebRequest.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>

#include "engine/base/MainThread.h"
#include "engine/base/Workers.h"

namespace engine {
namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = boost::beast::http;

struct WebAddress {
	std::string host;
	std::string port = "80";
	std::string path = "/";

	explicit WebAddress(std::string_view text) {
		constexpr std::string_view Scheme = "http://";
		if (!text.starts_with(Scheme)) throw std::runtime_error("only addresses with http:// can be asked");
		text.remove_prefix(Scheme.size());
		// Without a slash this is the end of the text, so all of it is the host.
		const std::size_t slash = std::min(text.find('/'), text.size());
		if (slash < text.size()) path = text.substr(slash);
		host = text.substr(0, slash);
		if (const std::size_t colon = host.find(':'); colon != std::string::npos) {
			port = host.substr(colon + 1);
			host.resize(colon);
		}
	}
};

// Takes the address by value: the coroutine runs after the caller's temporary is gone.
asio::awaitable<WebAnswer> Fetch(WebAddress address) {
	beast::tcp_stream stream(co_await asio::this_coro::executor);
	stream.expires_after(std::chrono::seconds(10));
	asio::ip::tcp::resolver resolver(stream.get_executor());
	const auto places = co_await resolver.async_resolve(address.host, address.port, asio::use_awaitable);
	co_await stream.async_connect(places, asio::use_awaitable);

	http::request<http::empty_body> request(http::verb::get, address.path, 11);
	request.set(http::field::host, address.host);
	co_await http::async_write(stream, request, asio::use_awaitable);
	beast::flat_buffer buffer;
	http::response<http::string_body> response;
	co_await http::async_read(stream, buffer, response, asio::use_awaitable);
	// A status such as 404 is an answer too and doesn't fail the task.
	co_return WebAnswer{static_cast<int>(response.result_int()), std::move(response.body())};
}

}  // namespace

Task<WebAnswer> WebGet(std::string address) {
	TaskSource<WebAnswer> source;
	// The source is shared with the worker, but touched on the main thread alone.
	Workers::Run([source, address]() mutable {
		asio::io_context context;
		std::exception_ptr failed;
		WebAnswer answer;
		try {
			// A malformed address throws here and is caught below; what fails within the coroutine
			// arrives as `error`. The references hold because the handler runs inside run().
			asio::co_spawn(context, Fetch(WebAddress(address)), [&](std::exception_ptr error, WebAnswer given) {
				failed = error;
				answer = std::move(given);
			});
			context.run();
		} catch (...) {
			failed = std::current_exception();
		}
		MainThread::Post([source = std::move(source), failed, answer] {
			if (failed)
				source.FailWith(failed);
			else
				source.Succeed(answer);
		});
	});
	return source.GetTask();
}

}  // namespace engine
