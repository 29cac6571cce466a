/*
 * Feeds a player's hand from a pool for as long as the box is held. Picking up the box hooks it to
 * the player's throw and drop events and hands out the first thing; each throw is counted, and
 * brings either the next thing or, after the last, the end of the box. The hooks must come off
 * when the box is let go, or the next pick would add them twice.
 */
#include "game/player/things/ThrowableBox.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ThrowableBox);

void ThrowableBox::Created() {
	throwable = Get<Throwable>();
	throwable->ItemPicked.Add(this, &ThrowableBox::BoxPickUp);
}

void ThrowableBox::BoxPickUp() {
	playerPick = Owner().GetInParents<Player_Pick>();
	if (!playerPick) return;  // somebody else's hands
	playerPick->PickableDrop.Add(this, &ThrowableBox::OnDrop);
	playerPick->ItemThrown.Add(this, &ThrowableBox::OnThrow);
	// A box of 3 from which 1 has left starts at 2, and PickUp then takes off the one it hands
	// out.
	playerPick->countSupply = throwableCount - currentCount;
	PickUp();
}

void ThrowableBox::PickUp() {
	engine::Object& item = throwablePool->Get();
	throwableItem = item.Get<Throwable>();
	throwableItem->Initialize();
	--playerPick->countSupply;
	playerPick->PickUp(*throwableItem, item);
}

void ThrowableBox::OnThrow() {
	if (CheckThrowableInActive()) return;
	// The hands are not free for other things until the next one is out.
	playerPick->pickedItem = throwable.Get();
	PickUpNext();
}

engine::Task<> ThrowableBox::PickUpNext() {
	co_await engine::Until([this] { return !playerPick || playerPick->_canPickUp; });
	co_await engine::Milliseconds(waitPickupAnim * 1000);
	// Much can change during the waits, so everything is asked again: the box may have been put
	// down, or the hand filled. With 0.35 the second wait is 350 milliseconds.
	if (playerPick && throwable && throwable->throwableState == ThrowableState::Holding && !playerPick->_isHolding)
		PickUp();
}

void ThrowableBox::OnDrop() {
	playerPick->countSupply = 0;
	StopListening();
	// A dropped thing counts as used. If it was the last, the check has already dropped the box
	// and put it away; otherwise the box is dropped here.
	if (!throwableItem || !CheckThrowableInActive()) DropBox();
}

bool ThrowableBox::CheckThrowableInActive() {
	// Counts as well as asks, so it must be called once for each thing that leaves. With 3 in the
	// box the calls give false, false, true.
	if (++currentCount < throwableCount) return false;
	DropBox();
	throwable->InActive();
	return true;
}

void ThrowableBox::DropBox() {
	// Put down between two things, it has fallen already.
	if (throwable->isPicked) throwable->Drop();
}

void ThrowableBox::Disabled() {
	currentCount = 0;
	// Hidden while still held, the box keeps listening to its player.
	if (throwable && !throwable->isPicked) StopListening();
}

void ThrowableBox::StopListening() {
	if (!playerPick) return;
	playerPick->PickableDrop.Remove(this, &ThrowableBox::OnDrop);
	playerPick->ItemThrown.Remove(this, &ThrowableBox::OnThrow);
}

}  // namespace game
