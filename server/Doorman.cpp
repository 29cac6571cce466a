/*
 * Counts who is in from each address, signed in or not, and admits nobody more once either count
 * has reached its limit.
 */
#include "server/Doorman.h"

namespace server {

bool Doorman::IsAnybodys(const std::string& address) const {
	return address.starts_with("127.") || address == "::1" || address == proxy_;
}

bool Doorman::Admits(const std::string& address) const {
	const auto known = lines_.find(address);
	if (IsAnybodys(address) || known == lines_.end()) return true;
	return known->second.strange < limits_.strangersOfAnAddress && known->second.signedIn < limits_.playersOfAnAddress;
}

void Doorman::Go(const std::string& address, bool isSignedIn) {
	// Needs an earlier Come with the same isSignedIn: the counts are unsigned and would wrap below
	// zero.
	--Of(address, isSignedIn);
	const Lines& left = lines_[address];
	if (left.signedIn + left.strange == 0) lines_.erase(address);
}

std::size_t& Doorman::Of(const std::string& address, bool isSignedIn) {
	Lines& lines = lines_[address];
	return isSignedIn ? lines.signedIn : lines.strange;
}

}  // namespace server
