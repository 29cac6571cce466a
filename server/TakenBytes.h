#pragma once

#include <cstdint>

namespace server {

// How much of what was sent on a connection the other machine has confirmed. The system stops sending to a program that
// doesn't read, so this stands still then.
uint64_t TakenBytes(int socket);

}  // namespace server
