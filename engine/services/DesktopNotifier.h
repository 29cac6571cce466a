#pragma once

#include <sys/types.h>

#include "engine/services/Notifier.h"

namespace engine {

// Hands messages to the desktop's notification service, through the small program that speaks with it; and those for
// later to the timers of the person's session. They end when the person logs out. Where there is none of it the log
// says so.
class DesktopNotifier : public Notifier {
public:
	// The program's name, under which the desktop lists its messages and lets them be switched off; and how its timers
	// are called, which nobody else's may be.
	DesktopNotifier(std::string program, std::string timers)
		: program_(std::move(program)), timers_(std::move(timers)) {}

	void Show(const Notification& notification) override;
	void Keep(const std::vector<Notification>& notifications) override;
	void ForgetKept() override;

private:
	void BuryChildren();

	std::string program_;
	std::string timers_;
	std::vector<pid_t> children_;
};

}  // namespace engine
