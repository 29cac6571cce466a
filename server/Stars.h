#pragma once

namespace server {

class Server;

// The city's famous ones. Where one player has the backend to themselves they stand on the boards, so that there is
// somebody to catch up with; their profiles open like everybody's.
struct Stars {
	static void Join(Server& server);
};

}  // namespace server
