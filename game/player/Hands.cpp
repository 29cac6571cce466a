#include "game/player/Hands.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/PlayerControllor.h"
#include "game/player/things/MeleeWeapon.h"

namespace game {

REGISTER_COMPONENT(Hands);

void Hands::Created() {
	_playerControllor = Get<PlayerControllor>();
}

engine::Object& Hands::AnchorFor(const IPickable& item) const {
	return item.GetHand() == IPickable::Hand::Left ? *_holdPositionLeft : *_holdPosition;
}

void Hands::SetUsableAnimation(IUsable& usable, bool active) {
	switch (usable.Type()) {
		case IUsable::UsableType::PaintGun: return _playerControllor->GunPicked(active);
		case IUsable::UsableType::Drum: return _playerControllor->BoomBoxPicked(active);
		case IUsable::UsableType::BoxThrowable: return _playerControllor->PickedItem(active);
		case IUsable::UsableType::MeleeWeapon:
			if (auto* weapon = dynamic_cast<MeleeWeapon*>(&usable)) {
				_playerControllor->MeleeWeapon = active ? weapon : nullptr;
				if (!active) weapon->DecativeHitBox();  // in the middle of a blow
			}
			_playerControllor->HasWeapon = active;
	}
}

void Hands::EndPose() {
	if (_playerControllor->usableItem)
		SetUsableAnimation(*_playerControllor->usableItem, false);
	else
		_playerControllor->PickedItem(false);
}

}  // namespace game
