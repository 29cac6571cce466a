#pragma once

#include "game/onboarding/GuidedPhase.h"

namespace game {

class Store;

// Out of energy: the store has some for free.
class StoreOnBoarding : public GuidedPhase {
public:
	void Init() override;

private:
	void OnStoreOpened();
	void OnStoreExit();
	void OnEnergyTaken();
	static Store& GetStore();

	PhoneBuzzNotifcation outOfEnergyNotification;
	PhoneBuzzNotifcation storeAppUnlocked;

	BOOST_DESCRIBE_CLASS(StoreOnBoarding, (GuidedPhase), (), (), (outOfEnergyNotification, storeAppUnlocked))
};

}  // namespace game
