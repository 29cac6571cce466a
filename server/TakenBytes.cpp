#include "server/TakenBytes.h"

// The newer of the two headers, which can't stand beside what the network library includes.
#include <linux/tcp.h>
#include <netinet/in.h>
#include <sys/socket.h>

namespace server {

uint64_t TakenBytes(int socket) {
	tcp_info info{};
	socklen_t size = sizeof info;
	getsockopt(socket, IPPROTO_TCP, TCP_INFO, &info, &size);
	return info.tcpi_bytes_acked;
}

}  // namespace server
