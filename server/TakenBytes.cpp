#include "server/TakenBytes.h"

#include <asm/byteorder.h>
#include <linux/socket.h>
#include <linux/types.h>
#include <netinet/in.h>
#include <sys/socket.h>

// The newer of the two headers, which in the open can't stand beside what the network library includes.
namespace newer {
#include <linux/tcp.h>
}

namespace server {

uint64_t TakenBytes(int socket) {
	newer::tcp_info info{};
	socklen_t size = sizeof info;
	getsockopt(socket, IPPROTO_TCP, TCP_INFO, &info, &size);
	return info.tcpi_bytes_acked;
}

}  // namespace server
