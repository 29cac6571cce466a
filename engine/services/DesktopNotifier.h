#pragma once

#include <sys/types.h>

#include <vector>

#include "engine/services/Notifier.h"

namespace engine {

// Hands messages to the desktop's notification service, through the small program that speaks with it.
// Where there is none the log says so.
class DesktopNotifier : public Notifier {
public:
	explicit DesktopNotifier(std::string program = "notify-send") : program_(std::move(program)) {}
	void Show(const Notification& notification) override;

private:
	void BuryChildren();

	std::string program_;
	std::vector<pid_t> children_;
};

}  // namespace engine
