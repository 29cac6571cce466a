/*
 * Plays the introduction from the closing of the first customization shop to the gift of the
 * computer. Play is one routine that awaits its steps in turn: placing the people, leaving the
 * house, three missions with the bouncer woken before the last, then the clips and the outfit from
 * the backend. The steps share spawnedNpcs, which finds people by id, and mission_, the mission
 * under way. Most waits poll a condition or a flag that an event callback sets, while a second
 * routine keeps the bouncer angry. Console commands can cut the missions short or stop the whole
 * story.
 */
#include "game/onboarding/FirstStageOnBoarding.h"

#include "engine/base/Console.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/LineTrouble.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/career/ScreenShot.h"
#include "game/career/video/VideoEditor.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ICity.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseEnter.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/Player_NpcClapping.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/mood/NPC_Bodyguard.h"
#include "game/npc/mood/NpcAggro.h"
#include "game/onboarding/FirstOutfit.h"
#include "game/onboarding/OnBoardingPhaseBase.h"
#include "game/onboarding/TutorialCustomization.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Interaction.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/PlayerHudButton.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/navigation/NavigationManager.h"
#include "rules/CurrencyForumlas.h"
#include "rules/MissionResults.h"

namespace game {

REGISTER_COMPONENT(FirstStageOnBoarding);

namespace {

constexpr glm::vec3 OverHead{0, 2.6f, 0};
constexpr float BouncerReach = 20;  // metres
constexpr int GarageGate = 1;

HouseEnter& HouseDoors() {
	return *House::Instance->Get<HouseEnter>();
}

// A rule for the house doors that refuses every spot, for going in as well as for going out.
bool Nobody(int) {
	return false;
}

}  // namespace

// --- its beginning

void FirstStageOnBoarding::Started() {
	isSkipped = false;
	GlobalEventSystem::Instance->Listen(GEvent::CustomizationShopClosed, this, &FirstStageOnBoarding::Initialize);
	engine::Console::Add("Skip", "Skip the introduction", this, &FirstStageOnBoarding::SkipOnBoarding);
	engine::Console::Add("SkipMissions", "Skip the first walk", this, &FirstStageOnBoarding::SkipMissionStage);
	engine::Console::Add("FirstShop", "Begins with the look and the name once more", this,
						 &FirstStageOnBoarding::SetupCustomizationShop);
	engine::Console::Add("IncrementXp", "Increase experience by 100", this, &FirstStageOnBoarding::IncrementXp);
	engine::Console::Add("UnlockPhone", "Unlocks the phone's button", this, &FirstStageOnBoarding::UnlockPhone);
	// The effects belong to the character, so they are switched off when the player begins rather
	// than here.
	CityPlayer::Began.Add(this, &FirstStageOnBoarding::DisablePlayerEffects);
}

void FirstStageOnBoarding::Destroyed() {
	isSkipped = false;
	engine::Console::Remove("SkipMissions");
	engine::Console::Remove("Skip");
}

// Nothing else is on offer until the newcomer is home again, and nobody claps: least of all the bouncer.
void FirstStageOnBoarding::DisablePlayerEffects() {
	CityPlayer::Character()->Get<Player_NpcClapping>()->SetEnabled(false);
	auto* hands = CityPlayer::Character()->Get<Player_Interaction>();
	hands->SetEnabled(false);
	hands->NoInteractable();
}

void FirstStageOnBoarding::EnablePlayerEffects() {
	CityPlayer::Character()->Get<Player_NpcClapping>()->SetEnabled(true);
	CityPlayer::Character()->Get<Player_Interaction>()->SetEnabled(true);
}

void FirstStageOnBoarding::Initialize() {
	// The shop can be opened and closed again later, and each closing would start the story anew.
	GlobalEventSystem::Instance->RemoveListener(GEvent::CustomizationShopClosed, this,
												&FirstStageOnBoarding::Initialize);
	// The story was skipped while the shop was still open, so there is nothing to play, but the
	// effects must come back.
	if (isSkipped) return EnablePlayerEffects();
	Run(Play());
}

// --- the whole story

engine::Routine FirstStageOnBoarding::Play() {
	// Shut both ways until the people and the crowd stand in their places; LeaveHouse then opens
	// the way out.
	HouseDoors().SetRules(Nobody, Nobody);
	SetupFollowerOnboardingBehavior();
	co_await SetupPeople();
	co_await LeaveHouse();
	co_await ShowStar();

	FirebaseAnalyticsClient::LogUserEvent("Started_First_Mission", true);
	co_await PlayMission(First_Mission, &OnMissionPoppedConversation);
	FirebaseAnalyticsClient::LogUserEvent("Completed_First_Mission", true);
	IncreaseNumberOfClips();
	ClearCrowd();

	co_await PlayMission(Second_Mission, nullptr);
	FirebaseAnalyticsClient::LogEvent(EventName::Completed_Second_mission, {}, true);
	IncreaseNumberOfClips();
	for (const auto& fence : rightSideColliders) fence->SetActive(false);

	co_await WakeBouncer();
	co_await PlayMission(Third_Mission, nullptr);
	// Before the view turns to him, for the player's controls are held meanwhile and he could
	// still attack.
	CalmBouncer();
	co_await ShowPerson(_bouncerId);
	IncreaseNumberOfClips();
	// After ShowPerson, which needs the bouncer to be there.
	ClearNpcs();

	NavigateToHouse();
	EnablePlayerEffects();
	co_await Talk(OnThirdMissionFinishedConversation);
	// Needs the pictures of all three missions, so it comes after the last IncreaseNumberOfClips.
	co_await InitializeVideoEditorInitialData();
	const engine::Task<> saving = FirstOutfit::SaveCustomization();
	co_await saving;
	// Both backend steps have succeeded by now. The computer is given after the phase has ended,
	// so its dialogs do not hold up the progress.
	OnBoardingPhaseBase::PhaseEnded(OnBoardingPhase::InitialMissions);
	co_await GiveComputer();
}

void FirstStageOnBoarding::SetupFollowerOnboardingBehavior() {
	// Without the place or the follower nothing changes.
	engine::Object* place = House::Instance->Owner().Find(npcFollowerHouseInteractable);
	if (place && CityPlayer::Fan()) CityPlayer::Fan()->Get<NpcFollower>()->ChangeInHouseInteractable(place);
}

engine::Routine FirstStageOnBoarding::SetupPeople() {
	engine::Object& city = Owner();
	for (const Role& role : roleSpecificData) {
		engine::Object& object =
			NpcsManager::Instance()->CreateRoleSpecificMissionNpc(role.person, city.Position(), city.Rotation());
		auto& npc = *object.Get<NpcController>();
		npc.SetId(role.person.id);
		npc.SetPlayer(&CityPlayer::Character()->Owner());
		npc.Activity->TakeRole(NPCBehavior::Idle, role.action);
		npc.RevaluateState();
		npc.Activity->EvaluateAnim();
		// From here on the others find this person by id, through Person.
		spawnedNpcs[role.person.id] = &object;
	}
	// Throws if no role has the bouncer's id, so the role list has to name him.
	if (auto* guard = spawnedNpcs.at(_bouncerId)->GetInChildren<NPC_Bodyguard>(true)) guard->SetEnabled(false);

	spawnedCrowd = crowd->Spawn(crowdPlace->Position(), crowdPlace->Rotation()).GetInChildren<NPCEventSpawn>(true);
	const engine::Task<> coming = spawnedCrowd->SpawnEvent(Area::Any, {.minNPC = 4, .maxNPC = 5});
	// Play goes on to open the door only when the crowd has been spawned.
	co_await coming;
}

engine::Routine FirstStageOnBoarding::LeaveHouse() {
	// Nobody gets back in, and the garage is the one way out that stays shut.
	HouseDoors().SetRules(Nobody, [](int spot) { return spot != GarageGate; });
	MissionTrackingUI::Instance->SetMissionCardData("LeaveHouse_Name", "LeaveHouse_Desc");
	if (engine::Object* door = House::Instance->Owner().Find("Door out"))
		IndicatorSystem::Instance().SetArrowIndicator(*door, OverHead);
	// Shared with the callback, which stays subscribed if the routine is stopped halfway; a local
	// variable would be gone by then.
	const auto seesCity = std::make_shared<bool>(false);
	// Subscribed while the player is still inside, so that the event cannot come too early.
	// Leaving ends the arrow and the card; the story itself waits for this event as well.
	ICity::Current->OnPlayerExitHouse.Add(this, [seesCity] { *seesCity = true; });
	const engine::Wait out = engine::Until([] { return !CityPlayer::Character()->inHouse; });
	co_await out;
	IndicatorSystem::Instance().EndArrow();
	MissionTrackingUI::Instance->RemoveMissionCardData();
	const engine::Wait arrived = engine::Until([seesCity] { return *seesCity; });
	co_await arrived;
	ICity::Current->OnPlayerExitHouse.RemoveAll(this);
}

engine::Routine FirstStageOnBoarding::ShowStar() {
	engine::Button& profile = *PlayerHUD::Current()->b_PlayerImage;
	// The profile cannot be opened while the view is away at the star.
	profile.SetInteractable(false);
	co_await ShowPerson(StarId);
	profile.SetInteractable(true);
}

// The view goes there and comes back; nobody walks meanwhile.
engine::Routine FirstStageOnBoarding::ShowPerson(const std::string& id) {
	const NpcController* person = Person(id);
	if (!person) co_return;
	Controls::Current().Hold(*this);
	CameraManager::Instance()->SmoothTransitionCutScene(person->Owner(), bouncerCutScenesDuration,
														CameraIDs::PlayerOut);
	// Has to last as long as the view is away, or the player could walk unseen. With a duration of
	// 1.5 it is 2 * 1.5 + 2.1 = 5.1 seconds.
	co_await engine::Seconds(2 * bouncerCutScenesDuration + 2.1f);
	Controls::Current().LetGo(*this);
}

engine::Routine FirstStageOnBoarding::Talk(const engine::Asset<Conversation>& conversation) {
	const engine::Ref<DialogManager> box = &IndicatorSystem::Instance().CreateDialog(this, {}, *conversation);
	// The reference turns empty when the dialog is gone, and that is what ends the wait.
	const engine::Wait over = engine::Until([box] { return !box; });
	co_await over;
}

// Until its first task is done. One that the newcomer gave up begins again.
engine::Routine FirstStageOnBoarding::PlayMission(Missions number, const engine::Asset<Conversation>* before) {
	bool isDone = false;
	while (!isDone && !missionsAreSkipped_) {
		const engine::Task<> loading = MissionsInitializer::Instance->LoadAndInitializeSpecificMission(
			missionList->firstOnBoardingMissions[number], true);
		co_await loading;
		// Nothing was loaded: tries again after a second. The opening conversation is still
		// unspoken then, since it is used up further down.
		if (MissionsInitializer::Instance->initializedMissions.empty()) {
			co_await engine::Seconds(1);
			continue;
		}
		mission_ = MissionsInitializer::Instance->initializedMissions.back();
		// Only the first task of the stage decides. The shared pointer keeps it alive for the
		// questions below, even when the mission is gone.
		const std::shared_ptr<MissionTask> task = mission_->Stage().tasks.front();
		if (number != Third_Mission) task->TaskDeselected();  // the arrow goes with the pointer
		if (number == First_Mission) PointAtThing(*trashCan, {0, 1.8f, 0});
		if (number == Second_Mission) {
			task->OnTaskProgressChanged.Add(this, [this](Mission*, MissionTask* counted) { PointAtNextStar(counted); });
			PointAtNextStar(task.get());
		}
		if (number == Third_Mission) PointAtThing(*refuge, OverHead);
		// The exchange leaves null behind, so a second attempt at the mission does not repeat the
		// conversation.
		if (before) co_await Talk(*std::exchange(before, nullptr));
		const auto hasWon = [this, task, number] {
			return task->IsFinished() || (number == Third_Mission && HasOutrunBouncer());
		};
		// Three things end the wait: the mission is gone, it is won, or the missions are skipped.
		const engine::Wait over =
			engine::Until([this, hasWon] { return !mission_ || hasWon() || missionsAreSkipped_; });
		co_await over;
		// Asked once more, because the wait also ends without a win. A mission given up leaves
		// this false and the loop begins again; a skip leaves the loop by its other condition.
		isDone = hasWon();
		// Still there after a win or a skip, so the mission is ended by hand and its listeners are
		// told.
		if (mission_ && mission_->TakeEnd()) {
			MissionsHandler::hasMissionStarted = false;
			MissionsHandler::MissionEnded(mission_, 0);
		}
		ResetIndicator();
		IndicatorSystem::Instance().EndArrow();
		co_await engine::Seconds(1);
	}
}

// The last one who hasn't had their share.
void FirstStageOnBoarding::PointAtNextStar(MissionTask* task) {
	const auto isHit = [task](const std::string& id) {
		return std::ranges::find(task->targetIds, id) != task->targetIds.end();
	};
	// Whoever has been hit is cleaned up, except the star.
	for (const auto& hit : task->targetIds) {
		if (hit != StarId) MissionSystem::instance->CleanUp(spawnedNpcs[hit]);
	}
	// The one pointed at is still waiting, so the arrow stays instead of jumping about.
	if (!currentNpcIndicatorId.empty() && !isHit(currentNpcIndicatorId)) return;
	// Runs to the end without a break, so the last match wins: of A, B and C with C hit, it is B.
	for (const char* id : availableNpcs) {
		if (!isHit(id) && Person(id)) currentNpcIndicatorId = id;
	}
	const NpcController* person = Person(currentNpcIndicatorId);
	// With everybody hit the id is still that of the last one, and no new arrow is set.
	if (!person || isHit(currentNpcIndicatorId)) return;
	PointAtThing(person->Owner(), OverHead);
}

// It may be outside the picture: then the arrow over the player leads there.
void FirstStageOnBoarding::PointAtThing(engine::Object& thing, const glm::vec3& above) {
	IndicatorSystem::Instance().SetArrowIndicator(thing, above);
	NavigationManager::Instance->Guide(NavigationManager::Goal::Mission, thing);
}

// --- the bouncer

engine::Routine FirstStageOnBoarding::WakeBouncer() {
	NpcController* bouncer = Person(_bouncerId);
	if (bouncer) {
		bouncer->SetAggroState(true);
		bouncer->Moods->PlayEmoji(Emotion::Angry);
		bouncer->Activity->SetActionOveride(NpcAction::Shouting);
	}
	co_await ShowPerson(_bouncerId);
	co_await Talk(OnSecondMissionFinishedConversation);
	// Looked up again, since he may have been removed during the view and the talk.
	if (bouncer = Person(_bouncerId); !bouncer) co_return;
	// The shouting has to stop before he is let loose, as the override would stay in force.
	bouncer->Activity->ResetActionOverride();
	NpcAggro& anger = NpcAggro::Of(bouncer->Owner());
	anger.OverrideAggroColliderRaduis(BouncerReach);
	anger.CanAttack();
	// The handle is kept so that CalmBouncer can end a routine that has no end of its own.
	bouncerRoutine_ = Run(KeepBouncerAngry());
	PointAtControl(PlayerOnScreenControls::Instance->SprintButton());
}

// He never goes home by himself; but nobody is hit on the ground.
engine::Routine FirstStageOnBoarding::KeepBouncerAngry() {
	for (;;) {
		co_await engine::Seconds(1.5);
		NpcController* bouncer = Person(_bouncerId);
		// Leaves him alone while he is angry anyway, gone, or the player is down; the next look
		// comes after another 1.5 seconds.
		if (!bouncer || bouncer->Life().IsAngry || CityPlayer::Character()->IsKnocked()) continue;
		bouncer->SetAggroState(true);
		bouncer->EvaluateState();
		bouncer->RevaluateState();
	}
}

// Whichever way they ran: his place is with his star.
bool FirstStageOnBoarding::HasOutrunBouncer() const {
	constexpr float farEnough = 45;  // metres
	// Measured from the place of the crowd and not from the bouncer, so it counts even if he keeps
	// up: at 45 metres not yet, at 46 it does.
	return glm::distance(crowdPlace->Position(), CityPlayer::Character()->Owner().Position()) > farEnough;
}

void FirstStageOnBoarding::CalmBouncer() {
	// First of all, or the routine could make him angry again right after he was calmed.
	bouncerRoutine_.Stop();
	NpcController* bouncer = Person(_bouncerId);
	if (!bouncer) return;
	NpcAggro::Of(bouncer->Owner()).Disable();
	bouncer->Gait->StopMovement();
}

// --- what the walk leaves behind

// The backend makes them all at once, after the last; until then they are only counted.
void FirstStageOnBoarding::IncreaseNumberOfClips() {
	// One clip and one picture are added per call, so both grow together; Play calls this once
	// after each mission.
	DataContainer::videoEditorData.clips.emplace_back();
	missionsPreviewThumbnail.push_back(ScreenShot::CaptureClip());
}

engine::Routine FirstStageOnBoarding::InitializeVideoEditorInitialData() {
	for (;;) {
		const engine::Task<bool> attempt = TryToGetClips();
		const bool done = co_await attempt;
		if (done) break;
		// A fresh flag for each round, so that an earlier answer cannot count for a new question.
		const auto again = std::make_shared<bool>(false);
		LineTrouble::Instance->OnConnectionFailed({this, [again] { *again = true; }});
		const engine::Wait answered = engine::Until([again] { return *again; });
		co_await answered;
	}
	FirebaseAnalyticsClient::LogUserEvent("Unlocked_Video_Editor", true);
}

// Without them the next phase could never be finished.
engine::Task<bool> FirstStageOnBoarding::TryToGetClips() {
	const auto call = AskBackend(CloudFunctionsHandler::CreateVideoEditorData(), "There are no first clips");
	const auto result = co_await call;
	// After a failure the pictures are left as they are, and the next attempt can use them.
	if (result) VideoEditor::Instance->ReplaceClips(result->missions, missionsPreviewThumbnail);
	co_return result.has_value();
}

engine::Routine FirstStageOnBoarding::GiveComputer() {
	co_await Talk(GiveComputerDialog);
	UnlockPc();
	const auto seen = std::make_shared<bool>(false);
	// Subscribed before the screen opens, for the routine would wait forever if it missed the
	// closing.
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.Add(this, [seen] { *seen = true; });
	RewardsFeatureUI::Instance->UnlockFeature(FeatureUnlocked::EditorUnlocked);
	const engine::Wait looked = engine::Until([seen] { return *seen; });
	co_await looked;
	RewardsFeatureUI::Instance->OnDisableUnlockFeature.RemoveAll(this);
	co_await Talk(GoToHouseConversation);
	ShowMissionCard();
}

void FirstStageOnBoarding::UnlockPc() {
	auto* shop = engine::World::Current().Find<HouseCustomizationShop>(true);
	// With no shop or no such item the computer is left out, and the story goes on.
	if (!shop || shop->Items[rules::HouseCustomization::PS].empty()) return;
	const ShopHouseItem& computer = *shop->Items[rules::HouseCustomization::PS].front();
	shop->PreviewItem(computer);
	shop->EquipItem(computer);
	shop->SaveCustomData();
}

void FirstStageOnBoarding::NavigateToHouse() {
	NavigationManager::Instance->NavigateToHouse();
	// Coming home is free again, but once inside the player stays there until other rules are set.
	HouseDoors().SetRules({}, Nobody);
}

void FirstStageOnBoarding::ShowMissionCard() {
	// Somebody who is home already will not raise the event that takes the card away.
	if (CityPlayer::Character()->inHouse) return;
	const auto& keys = LocalizationKeys::Instance();
	MissionTrackingUI::Instance->SetMissionCardData(keys.Custom_Mission0_Name, keys.Custom_Mission0_Desc);
	GlobalEventSystem::Instance->Listen(GEvent::PlayerEnteredHouse, this, &FirstStageOnBoarding::ResetMissionCard);
}

void FirstStageOnBoarding::ResetMissionCard() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::PlayerEnteredHouse, this,
												&FirstStageOnBoarding::ResetMissionCard);
	NavigationManager::Instance->EndGuide(NavigationManager::Goal::Chosen);
	MissionTrackingUI::Instance->RemoveMissionCardData();
}

void FirstStageOnBoarding::ClearCrowd() {
	// Asked because this runs twice in a full story: after the first mission, and again from
	// ClearNpcs.
	if (spawnedCrowd) spawnedCrowd->ClearEvent(false);
}

void FirstStageOnBoarding::ClearNpcs() {
	if (!MissionSystem::instance) return;
	ClearCrowd();
	for (const auto& [id, npc] : spawnedNpcs) MissionSystem::instance->CleanUp(npc);
}

// Null for an unknown id as well as for somebody who has been removed. Ask again after each wait
// instead of keeping the pointer.
NpcController* FirstStageOnBoarding::Person(const std::string& id) const {
	const auto found = spawnedNpcs.find(id);
	return found == spawnedNpcs.end() || !found->second ? nullptr : found->second->Get<NpcController>();
}

// --- the hand, for those who play with their fingers; the others are told the key

void FirstStageOnBoarding::SetIndicatorToHitButton() {
	PointAtControl(PlayerOnScreenControls::Instance->MeleeButton());
}

void FirstStageOnBoarding::PointAtControl(engine::Object* button) {
	// Null when there is no such button to show; then no hint is given at all.
	if (!button) return;
	IndicatorSystem::Instance().PointAt(*button);
	PlayerOnScreenControls::Instance->TellKeyOf(button);
	// Pressing the button ends the hint.
	if (auto* pressed = button->GetInChildren<engine::Button>(true))
		pressed->OnClick.Add(this, &FirstStageOnBoarding::ResetIndicator);
}

void FirstStageOnBoarding::ResetIndicator() {
	if (auto* controls = PlayerOnScreenControls::Instance.Get()) {
		// Which button was pointed at is not remembered, so this object's callbacks are taken off
		// all of them.
		for (auto* button : controls->Owner().GetAllInChildren<engine::Button>(true)) button->OnClick.RemoveAll(this);
		controls->TellKeyOf(nullptr);
	}
	IndicatorSystem::Instance().End();
}

// --- for developers

void FirstStageOnBoarding::SkipOnBoarding() {
	if (!CityPlayer::Character()) return engine::Log::Info("Nobody is there yet");
	// Before the mission is abandoned: PlayMission would otherwise see it vanish and load it
	// again.
	StopRoutines();
	CalmBouncer();
	if (mission_) mission_->Abandon();
	isSkipped = true;
	ResetIndicator();
	IndicatorSystem::Instance().EndArrow();
	ClearNpcs();
	EnablePlayerEffects();
	// Not one of this object's routines. It captures nothing, because a coroutine made from a
	// lambda does not keep the captures alive once the lambda itself is gone.
	const auto leave = [](engine::Ref<FirstStageOnBoarding>) -> engine::Task<> {
		const engine::Task<> saving = FirstOutfit::SaveCustomization();
		co_await saving;
		OnBoardingPhaseBase::PhaseEnded(OnBoardingPhase::LastMission);
	};
	leave(this);
}

void FirstStageOnBoarding::SkipMissionStage() {
	// PlayMission looks at this in its loop and in its wait, so the current mission ends and later
	// ones do not start. The scenes between them are still played.
	missionsAreSkipped_ = true;
}

void FirstStageOnBoarding::SetupCustomizationShop() {
	Later(2, [this] { customizationOnBoarding->Spawn<TutorialCustomization>().OpenShop(); });
}

void FirstStageOnBoarding::IncrementXp() {
	constexpr int Experience = 100;
	// The level after the gain, not before it: with 250 points it is the level that belongs to
	// 350.
	const int level = rules::CurrencyForumlas::GetPlayerLevel(PlayerData::Current().xp + Experience);
	AwardSystem::Instance->IncreaseXP(Experience, level).AddXpReward().ShowXpSpriteEffect();
}

void FirstStageOnBoarding::UnlockPhone() {
	PlayerHUD::Current()->b_Phone->Get<PlayerHudButton>()->SetUnlocked();
}

}  // namespace game
