/*
 * Gathers in one place the texts by which code refers to things outside itself, grouped in nested
 * structs by where they are used. The members are compile-time constants without state, so they
 * can be read at any moment, even while other statics are being set up. What has to match the
 * outside is the text and not the C++ name: a member can be renamed freely, but a changed text
 * must change wherever it is also written down.
 */
#pragma once

#include <array>

#include "rules/Awards.h"

namespace rules {
// The aliases in ConstStrings need only these names. Code that reads a member through
// ConstStrings::PlayerDataKeys must have the full definition in sight.
struct PlayerDataKeys;
struct PlayerReadonlyDataKeys;
}  // namespace rules

namespace game {

// Names that the code shares with scenes, animations, pictures and the backend.
struct ConstStrings {
	static constexpr const char* k_accountDelete = "AccountDelete";  // stored setting: 1 after the account was deleted
	static constexpr const char* DefaultTable = "GameStrings";       // of texts

	// Items that stand for wearing nothing.
	static constexpr const char* none = "None";
	// Each of these slots has a text of its own, so the id alone tells which slot is bare.
	// Comparing with the plain "None" misses them: "NoneHat" is not equal to "None".
	static constexpr const char* noneHair = "NoneHair";
	static constexpr const char* noneSuit = "NoneSuit";
	static constexpr const char* noneHat = "NoneHat";
	static constexpr const char* noneBottom = "NoneBottom";
	static constexpr const char* noneTop = "NoneTop";
	static constexpr const char* noneShoes = "NoneShoes";
	static constexpr const char* noneGlasses = "NoneGlasses";

	using PlayerDataKeys = rules::PlayerDataKeys;
	using PlayerReadonlyDataKeys = rules::PlayerReadonlyDataKeys;

	// ValueBooster stands for the text "Value", so search for the text and not the member's name
	// when looking for it in stored data.
	struct PlayFabDictionaryKeys {
		static constexpr const char* DailyObjectives = "DailyObjectives";
		static constexpr const char* WeeklyProgression = "WeeklyProgression";
		static constexpr const char* CheckinData = "CheckinData";
		static constexpr const char* ValueBooster = "Value";
	};

	// Car and Emote are singular words beside the names ending in Catalog; "Car" and "CarsCatalog"
	// are different keys and can't stand in for each other.
	struct CatalogStrings {
		static constexpr const char* VTE_CatalogV1 = "VTE_CatalogV1";
		static constexpr const char* HatsCatalog = "HatsCatalog";
		static constexpr const char* HouseCatalog = "HouseCatalog";
		static constexpr const char* ThrowablesCatalog = "ThrowablesCatalog";
		static constexpr const char* CarsCatalog = "CarsCatalog";
		static constexpr const char* Car = "Car";
		static constexpr const char* Emote = "Emote";
	};

	// Keys of values kept on the device. A new text here leaves what was saved under the old one
	// unread, so a rename needs the old value to be carried over.
	struct PlayerPrefsKeys {
		static constexpr const char* MissionFetcher = "MissionFetcherSaveData";
		static constexpr const char* CarControls = "CarControls";
	};

	// The members are plural and the texts singular: CompletedMissions is "CompletedMission".
	// Making them agree would change the key.
	struct MissionFetchingKeys {
		static constexpr const char* CompletedMissions = "CompletedMission";
		static constexpr const char* FetchedMissions = "FetchedMission";
	};

	// What objects lie on. Scenes and collisions go by these names.
	struct LayerStrings {
		// The members down to PICKABLE stand in the same order as in All, which makes the two
		// lists easy to compare.
		static constexpr const char* DEFAULT = "Default";
		static constexpr const char* TRANSPARENTFX = "TransparentFX";
		static constexpr const char* IGONRE_RAYCAST = "Ignore Raycast";
		static constexpr const char* PLAYER = "Player";
		static constexpr const char* WATER = "Water";
		static constexpr const char* UI = "UI";
		static constexpr const char* ROAD = "Road";
		static constexpr const char* TRAFFIC = "Traffic";
		static constexpr const char* BUILDINGS = "Buildings";
		static constexpr const char* HOUSE = "House";
		static constexpr const char* OBSTACLE = "Obstacle";
		static constexpr const char* PAVEEMENT = "Pavement";
		// The last entry of All, at index 12, as DEFAULT is at 0 and PLAYER at 3. The array takes
		// its size from its entries, so a new layer goes at the end; one put in the middle would
		// shift the number of each layer after it.
		static constexpr const char* PICKABLE = "Pickable";

		// By their numbers.
		static constexpr std::array All{DEFAULT, TRANSPARENTFX, IGONRE_RAYCAST, PLAYER,   WATER,     UI,      ROAD,
										TRAFFIC, BUILDINGS,     HOUSE,          OBSTACLE, PAVEEMENT, PICKABLE};
	};

	// Tags are a list apart from the layers, even where the texts agree: "Player" is both a tag
	// and a layer. Upper and lower case differ between members, as in Player and PLAYERHAND, so
	// copy the member's name exactly.
	struct GameObjectsTags {
		static constexpr const char* PLAYERHAND = "PlayerHand";
		static constexpr const char* CARTRIGGER = "CarTrigger";
		static constexpr const char* CARAVOIDER = "CarAvoider";
		static constexpr const char* Player = "Player";
		static constexpr const char* Ground = "Ground";
		static constexpr const char* CAR = "Car";
		static constexpr const char* TRAFFICLIGHT = "TrafficLight";
	};

	// Parameters of the characters' animators.
	struct AnimatorStrings {
		// The texts follow no single pattern: some begin with "is", others don't, so a parameter's
		// text can't be worked out from its member's name.
		static constexpr const char* Walking = "isWalking";
		static constexpr const char* Attacking = "Attack";
		static constexpr const char* Running = "isRunning";
		static constexpr const char* Dead = "isDead";
		static constexpr const char* RevivingUp = "isRevivingUp";
		static constexpr const char* Slip = "Slip";
		static constexpr const char* Role = "role";
		static constexpr const char* Idle = "Idle";
		static constexpr const char* Doing = "isDoing";
		// This text has a space in it, unlike its neighbours.
		static constexpr const char* GettingUp = "Getting Up";
		static constexpr const char* CarHittingR = "isCarHittingR";
		static constexpr const char* CarHittingL = "isCarHittingL";
		static constexpr const char* StartExtra = "StartExtra";
		static constexpr const char* ExitExtra = "ExitExtra";
		static constexpr const char* OverrideRole = "OverrideRole";
		static constexpr const char* Sitting = "Sitting";
		static constexpr const char* Emote = "Emote";
		static constexpr const char* Move = "Move";
		static constexpr const char* Selfi = "Selfi";
		static constexpr const char* Fight = "Fight";
		static constexpr const char* Speed = "Speed";
		static constexpr const char* Holding = "Holding";
		static constexpr const char* HoldWeapon = "HoldWeapon";
		static constexpr const char* HoldStereo = "HoldStereo";
		static constexpr const char* Pose = "Pose";
		static constexpr const char* IsMissionActive = "isMissionActive";
		static constexpr const char* HighFiveCondition = "HighfiveCondition";
		// "HighFive" has a capital F where "HighfiveCondition" above has a small one. A comparison
		// of texts tells them apart, so keep both as they are.
		static constexpr const char* FollowerHighfive = "HighFive";
		static constexpr const char* IsHighFiveSuccess = "isHighFiveSuccess";
		static constexpr const char* Interact = "Interact";
		static constexpr const char* End = "End";
	};

	// And of the player's alone.
	struct PlayerAnimatorStrings {
		// Kept apart from AnimatorStrings so that code for characters in general doesn't reach for
		// a parameter that only the player has.
		static constexpr const char* Throw = "Throw";
		static constexpr const char* Aiming = "Aiming";
		static constexpr const char* Swing = "Swing";
		static constexpr const char* Shoot = "Shoot";
		static constexpr const char* Knockout = "Knockout";
		static constexpr const char* Standing = "isStanding";
		static constexpr const char* HighFiveLower = "HighFiveLower";
	};

	// Clips that the animators put others in place of, by role and emote.
	struct ClipsNames {
		// The member says what the clip is replaced for and the text says which clip it is, so
		// Role stays "An_Dance_HipHop_2" whatever the role is.
		static constexpr const char* Idle = "An_Idle_1";
		static constexpr const char* IdleAvatar = "An_Idle_2";
		static constexpr const char* Emote = "An_Sit_Idle_Swing";
		static constexpr const char* Walk = "An_Walk_1";
		static constexpr const char* Sprint = "An_Sprint_1";
		static constexpr const char* Role = "An_Dance_HipHop_2";
		static constexpr const char* Fall = "An_Fall_B_2";
		static constexpr const char* Stand = "An_Standup_B";
		static constexpr const char* Extra = "An_Yelling";
		static constexpr const char* FightIdle = "An_Fist_Fight_A";
		static constexpr const char* SitIdle = "An_Sit_Idle_1";
		static constexpr const char* PlayerEmote = "EmptyEmote";
		static constexpr const char* PlayerEmoteIdle = "EmptyEmoteIdle";
	};

	// Pictures of the kinds of reward.
	struct SpriteKeys {
		// Two forms occur: a sheet with one of its pictures in brackets, and a plain name, as the
		// money, follower, XP and hyper boosters have. StoreBooster is a booster too but uses the
		// brackets.
		static constexpr const char* Money = "CurrencySprite[SpriteSheet-03_0]";
		static constexpr const char* Gems = "CurrencySprite[SpriteSheet-03_3]";
		static constexpr const char* Follower = "CurrencySprite[SpriteSheet-03_11]";
		static constexpr const char* Energy = "CurrencySprite[SpriteSheet-03_10]";
		static constexpr const char* MoneyBooster = "Money-Boost";
		static constexpr const char* FollowerBooster = "Followers-Boost";
		static constexpr const char* XpBooster = "TrendingPoint-Boost";
		static constexpr const char* HyperBooster = "All-Boost";
		static constexpr const char* SkipIts = "CurrencySprite[SpriteSheet-03_12]";
		static constexpr const char* StoreBooster = "CurrencySprite[SpriteSheet-03_13]";

		// Returns one of the constants above, so the pointer stays valid for the whole run and
		// nobody has to free it.
		static const char* GetSpriteKey(rules::AwardType awardType);
	};
};

}  // namespace game
