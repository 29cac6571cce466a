#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "game/core/kinds/OnBoardingPhase.h"
#include "game/ui/ApplicationIcon.h"

namespace game {

// What the introduction can lock of the buttons over the city.
enum class LockedPlayerHudButtons { Map, Phone, HouseCustomization, Boosters };
BOOST_DESCRIBE_ENUM(LockedPlayerHudButtons, Map, Phone, HouseCustomization, Boosters)

// How the city is when the game starts in a phase, and who leads the player through it.
struct OnBoardingPhaseData {
	OnBoardingPhase onBoardingPhase = OnBoardingPhase::CutScene;
	std::vector<AppType> lockedApps;
	std::vector<LockedPlayerHudButtons> lockedPlayerHudButtons;
	int startingEnergy = 0;
	engine::Asset<engine::Template> onboardingPhasePrefab;
};
BOOST_DESCRIBE_STRUCT(OnBoardingPhaseData, (),
					  (onBoardingPhase, lockedApps, lockedPlayerHudButtons, startingEnergy, onboardingPhasePrefab))

// The phases of the introduction, as authored. A phase without an entry leaves the player alone.
class OnBoardingPhases {
public:
	static inline engine::Event<> CityNeeded;  // somebody wants to show it: whatever covers it goes
	static inline engine::Event<> Over;        // the city offers all that it has

	void LoadAndInitializePhase(OnBoardingPhase phase) const;
	// For the phase in which the game starts; later ones unlock by themselves what they introduce.
	void UnlockApps(OnBoardingPhase phase) const;

private:
	const OnBoardingPhaseData* Find(OnBoardingPhase phase) const;
	void SpawnPhase(OnBoardingPhase phase) const;
	static void UpdatePhaseData(OnBoardingPhase phase);
	static engine::Task<> HandleOnBoardingPhaseEnded();
	static void UnlockDailyIcon();
	static void UnlockAll();
	static void SetEnergyLocal(int startingEnergy);

	std::vector<OnBoardingPhaseData> onBoardingPhaseData;
	BOOST_DESCRIBE_CLASS(OnBoardingPhases, (), (), (), (onBoardingPhaseData))
};

}  // namespace game

template <>
struct engine::AssetKind<game::OnBoardingPhases> : engine::RecordAsset<game::OnBoardingPhases> {
	static constexpr auto Name = "phases";
};
