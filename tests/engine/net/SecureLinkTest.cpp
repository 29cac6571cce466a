/*
 * Tests that a WebSocket link over TLS talks only to a server whose certificate is trusted and
 * made out to the host that was asked for. Certificate makes a self-signed one, Echo serves it
 * from a thread on a free local port, and Ask opens a link, sends a greeting and returns the
 * answer or the reason for closing. The test asks first without trust, then with it, then under
 * another host name.
 */
#include <gtest/gtest.h>
#include <openssl/x509v3.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <thread>

#include "engine/net/WebSocketLink.h"
#include "tests/TestFolder.h"

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::ip::tcp;

// A certificate that vouches for itself, and its key.
struct Certificate {
	EVP_PKEY* key = EVP_RSA_gen(2048);
	X509* paper = X509_new();

	explicit Certificate(const char* host) {
		// Versions count from 0, so 2 stands for version 3, the first with extensions.
		X509_set_version(paper, 2);
		ASN1_INTEGER_set(X509_get_serialNumber(paper), 1);
		X509_gmtime_adj(X509_getm_notBefore(paper), -3600);
		X509_gmtime_adj(X509_getm_notAfter(paper), 3600);
		X509_set_pubkey(paper, key);
		X509_NAME* name = X509_get_subject_name(paper);
		X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(host), -1, -1, 0);
		// Issuer and subject are the same, which makes it self-signed. The name is copied here, so
		// its entry has to be added before.
		X509_set_issuer_name(paper, name);
		const std::string hosts = std::string("DNS:") + host;
		X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, hosts.c_str());
		X509_add_ext(paper, names, -1);
		// X509_add_ext has put a copy into the certificate, so this one is still ours to free.
		X509_EXTENSION_free(names);
		// Signing comes last, since the signature covers everything set above.
		X509_sign(paper, key, EVP_sha256());
	}
	~Certificate() {
		X509_free(paper);
		EVP_PKEY_free(key);
	}
	void Write(const std::filesystem::path& file) const {
		FILE* out = fopen(file.c_str(), "w");
		PEM_write_X509(out, paper);
		fclose(out);
	}
};

// Says every text back, to one caller after the other.
class Echo {
public:
	// Port 0 lets the system choose a free one, which Port then reads back.
	explicit Echo(const Certificate& certificate) : acceptor_(io_, {asio::ip::make_address("127.0.0.1"), 0}) {
		SSL_CTX_use_certificate(trust_.native_handle(), certificate.paper);
		SSL_CTX_use_PrivateKey(trust_.native_handle(), certificate.key);
		thread_ = std::thread([this] {
			while (!ends_) Serve();
		});
	}
	~Echo() {
		ends_ = true;
		beast::error_code ignored;
		// The thread may be waiting in accept, where it can't see ends_. This short connection
		// wakes it; the flag must be set before, or the thread would go back to waiting and join
		// would never return.
		tcp::socket(io_).connect(acceptor_.local_endpoint(), ignored);
		thread_.join();
	}
	unsigned short Port() const { return acceptor_.local_endpoint().port(); }

private:
	void Serve() {
		try {
			beast::websocket::stream<beast::ssl_stream<tcp::socket>> line(acceptor_.accept(), trust_);
			line.next_layer().handshake(asio::ssl::stream_base::server);
			line.accept();
			beast::flat_buffer text;
			line.read(text);
			line.text(true);
			line.write(text.data());
			// Keeps the connection open until the caller closes it, which ends the read with an
			// exception.
			line.read(text);  // until the caller goes
		} catch (const boost::system::system_error&) {
			// Gone, or didn't trust us.
		}
	}

	asio::io_context io_;
	asio::ssl::context trust_{asio::ssl::context::tls_server};
	tcp::acceptor acceptor_;
	std::atomic<bool> ends_ = false;
	std::thread thread_;
};

// What comes back, or why nothing does.
std::string Ask(const std::string& host, unsigned short port) {
	engine::WebSocketLink link("wss://" + host + ":" + std::to_string(port));
	std::string outcome;
	link.received = [&](const std::string& text) { outcome = text; };
	link.closed = [&](const std::string& reason) { outcome = "closed: " + reason; };
	link.Send("Hello");
	// Waits for 1000 * 5 ms, about 5 s, at most. If neither hook has been called by then the
	// outcome stays empty, which fails each check below.
	for (int i = 0; i < 1000 && outcome.empty(); ++i) {
		std::this_thread::sleep_for(std::chrono::milliseconds(5));
		link.Poll();
	}
	return outcome;
}

TEST(SecureLink, SpeaksOnlyToTheHostThatItMeans) {
	const TestFolder folder;
	const Certificate certificate("localhost");
	const Echo echo(certificate);
	EXPECT_TRUE(Ask("localhost", echo.Port()).starts_with("closed: ")) << "nobody has vouched for it";

	certificate.Write(folder.Path() / "trusted.pem");
	// OpenSSL's default trust is read from the file named here, so the next link accepts the same
	// certificate that was refused before.
	setenv("SSL_CERT_FILE", (folder.Path() / "trusted.pem").c_str(), 1);
	EXPECT_EQ(Ask("localhost", echo.Port()), "Hello");
	EXPECT_TRUE(Ask("127.0.0.1", echo.Port()).starts_with("closed: ")) << "the certificate is for another host";
	unsetenv("SSL_CERT_FILE");
}

}  // namespace
