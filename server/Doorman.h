#pragma once

#include "server/Limits.h"

#include <map>
#include <string>

namespace server {

// Lets players in by where they come from. A school or a café has one address for all, so those who have signed in
// hardly count; strangers without end would only take the others' places.
class Doorman {
public:
	// Whoever comes from this machine itself, or by the proxy, may be anybody.
	Doorman(const Limits& limits, std::string proxy) : limits_(limits), proxy_(std::move(proxy)) {}

	bool IsAnybodys(const std::string& address) const;
	bool Admits(const std::string& address) const;
	void Come(const std::string& address, bool isSignedIn) { ++Of(address, isSignedIn); }
	void Go(const std::string& address, bool isSignedIn);

private:
	struct Lines {
		std::size_t signedIn = 0;
		std::size_t strange = 0;
	};
	std::size_t& Of(const std::string& address, bool isSignedIn);

	const Limits& limits_;
	const std::string proxy_;
	std::map<std::string, Lines> lines_;  // of each address
};

}  // namespace server
