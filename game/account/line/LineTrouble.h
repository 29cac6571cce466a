#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/DialogAction.h"

namespace game {

// Tells the player that the line is lost, and waits with them for it, as often as they like.
class LineTrouble : public engine::Component {
public:
	static inline engine::Ref<LineTrouble> Instance;

	// The key of the title; with "Description" behind it, that of the text.
	static const char* WhichDiskIsFull();

	// `callback`: what to try again, if anything; with whoever it belongs to the waiting ends, too. With `leave` the
	// player may also play on without it, which calls that.
	void OnConnectionFailed(DialogAction callback = {}, DialogAction leave = {});
	void WaitForConnection(DialogAction callback, DialogAction leave = {});

private:
	void Created() override;
	engine::Routine WaitUntilConnected(DialogAction callback, DialogAction leave);

	float networkConnectionTimeout = 3;  // seconds

	BOOST_DESCRIBE_CLASS(LineTrouble, (engine::Component), (), (), (networkConnectionTimeout))
};

}  // namespace game
