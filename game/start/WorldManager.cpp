/*
 * Builds up the city around the player, one step after another, and uncovers it when all is in
 * place. Started blackens the screen and holds the controls; Setup then waits for the streets,
 * works through the Steps table and ends in Begin, which announces that the world is ready. The
 * introduction takes the same path but skips the steps marked Game, and the onboarding events
 * later bring those it still needs. Many steps reach the player through CityPlayer, so they depend
 * on SpawnPlayer having run.
 */
#include "game/start/WorldManager.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/career/ClaimTrophy.h"
#include "game/career/LevelUpReward.h"
#include "game/career/MeetAndGreetFeature.h"
#include "game/career/studio/Studio.h"
#include "game/core/TaskExtentions.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/customization/house/House.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/npc/crowd/TrafficManager.h"
#include "game/npc/look/NpcItemsData.h"
#include "game/onboarding/OnBoardingPhases.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/FollowLocation.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/InputManager.h"
#include "game/sound/MusicSystem.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/SoundManager.h"
#include "game/start/CityScreens.h"
#include "game/start/Journeys.h"
#include "game/start/LookFor.h"
#include "game/start/PlayersCar.h"
#include "game/start/PlayersFigure.h"
#include "game/ui/BlackScreen.h"
#include "game/ui/HapticFeedback.h"
#include "game/ui/UIManager.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/city/CityGenerator.h"
#include "game/world/occlusion/FadeBlockingObject.h"
#include "game/world/occlusion/Set_FadingObject.h"

namespace game {

REGISTER_COMPONENT(WorldManager);

namespace {

constexpr const char* FirstStage = "FirstStageOnBoarding";
constexpr const char* Traffic = "TrafficScene";

// A step of the city itself, or of what stands beside it.
template <auto work>
void Do(WorldManager& city) {
	// Finds the part from the type of the member pointer: Do<&PlayersCar::SpawnCar> becomes a
	// plain function that fetches PlayersCar from the city's object and calls SpawnCar on it. That
	// gives the steps of different classes the one signature that Step::work needs.
	[&]<class Part>(void (Part::*)()) { (city.Get<Part>()->*work)(); }(work);
}

}  // namespace

// What happens, what lies between it and the next, and who leaves it out: the introduction shows some things later, and
// its phases uncover the city.
struct WorldManager::Step {
	// Game steps are skipped during the introduction; Both run either way.
	enum class Of { Both, Game };
	static constexpr float Frame = 0;  // seconds; so that none of them is felt
	// Negative, so that Setup waits neither a frame nor any seconds and the next step follows in
	// the same frame.
	static constexpr float Nothing = -1;

	void (*work)(WorldManager&);
	float then = Frame;
	Of of = Of::Both;
};
// The order matters. SpawnPlayer comes before the steps that ask for CityPlayer::Character(), such
// as PlaceCamera, InitializeCrowd and FollowPlayer. InitializeHaptics is handed the event that
// Begin raises, and Uncover stands near the end so that the building goes on behind the black
// screen. A step's second value is the pause after it: FurnishHouse with 1 is followed by a second
// of waiting.
const WorldManager::Step WorldManager::Steps[] = {
	{Do<&PlayersFigure::SpawnAvatar>},
	{Do<&WorldManager::SpawnPlayer>, Step::Nothing},
	{Do<&WorldManager::PlaceCamera>, Step::Nothing},
	{Do<&PlayersFigure::DressPlayer>},
	{Do<&CityScreens::FurnishHouse>, 1},
	{Do<&WorldManager::SpawnNpcFollower>, Step::Nothing},
	{Do<&PlayersCar::SpawnCar>},
	{Do<&WorldManager::InitializeCrowd>},
	{Do<&WorldManager::InitializeTrafficManager>},
	{Do<&WorldManager::InitializePatrols>, 1},
	{Do<&CityScreens::SetupPlayerUI>, Step::Nothing},
	{Do<&PlayersCar::InitializeCarShop>},
	{Do<&PlayersFigure::SpawnCustomizationShopUI>},
	{Do<&CityScreens::SpawnHouseCustomizationShopUI>},
	{Do<&PlayersCar::SpawnCarShopUI>, Step::Nothing},
	{Do<&WorldManager::SetupNavigation>},
	{Do<&PlayersCar::SpawnCarSelectUI>},
	{Do<&PlayersFigure::SetupEmotes>},
	{Do<&PlayersFigure::SpawnProfilePanel>},
	{Do<&WorldManager::ShowHud>, Step::Nothing},
	{Do<&CityScreens::LoadToolsShopUI>},
	{Do<&WorldManager::FollowPlayer>},
	{Do<&CityScreens::SetupVideoEditor>},
	{Do<&WorldManager::InitializeSounds>, Step::Nothing},
	{Do<&WorldManager::InitializeHaptics>},
	{Do<&WorldManager::InitializeCheckIn>},
	{Do<&WorldManager::InitializeDailyObjectives>, Step::Frame, Step::Of::Game},
	{Do<&WorldManager::InitializeMeetAndGreet>, Step::Nothing, Step::Of::Game},
	{Do<&WorldManager::InitializeLevelUpReward>, Step::Nothing},
	{Do<&WorldManager::RemoveFakeLoading>, Step::Nothing, Step::Of::Game},
	{Do<&PlayersFigure::CapaturePhoto>, Step::Nothing},
	{Do<&CityScreens::ConnectHud>, Step::Nothing},
	{Do<&WorldManager::Uncover>, Step::Nothing},
	{Do<&CityScreens::OpenDailyLogin>, Step::Nothing, Step::Of::Game},
};

void WorldManager::Created() {
	Instance = this;
}

void WorldManager::Started() {
	// In the introduction the table leaves the fake loading screen alone, so this event takes it
	// away.
	OnBoardingPhases::CityNeeded.Add(this, &WorldManager::RemoveFakeLoading);
	OnBoardingPhases::Over.Add(this, &WorldManager::OpenAfterIntroduction);
	LookFor(_blackScreen);
	LookFor(audioListenerFollow);
	if (fakeLoading) fakeLoading->SetActive(true);
	// A fade of no length: the screen is black at once, and Uncover takes it away again.
	_blackScreen->FadeIn(0);
	Controls::Current().Hold(*this);  // nobody walks where they can't see
}

void WorldManager::Destroyed() {
	PlayFabLogin::LeaveCity();
	// The pools are reached from outside this object, so what they hold is dropped together with
	// the city.
	for (const auto& pool : pools) pool->Clear();
}

// Runs once the scene has started, since the steps use what Started looked up, such as
// audioListenerFollow.
engine::Routine WorldManager::Setup(bool introduction) {
	introduction_ = introduction;
	co_await BuildCity();
	UIManager::Instance->SetEnabled(true);
	co_await engine::EndOfFrame();
	for (const Step& step : Steps) {
		if (introduction && step.of == Step::Of::Game) continue;
		step.work(*this);
		// 0 waits for the end of the frame, a positive value for that many real seconds, whatever
		// the game's time scale, and -1 for nothing.
		if (step.then == Step::Frame) co_await engine::EndOfFrame();
		if (step.then > 0) co_await engine::RealSeconds(step.then);
		// The player's car may take a while.
		const PlayersCar* car = Get<PlayersCar>();
		// Asked after each step that ran, including those before SpawnCar. IsThere must therefore
		// be true while no car is on its way, or the first step would never be left.
		if (!car->IsThere()) co_await engine::Until([car] { return car->IsThere(); });
	}
	Begin();
}

// --- the steps

// Nobody can stand on a street that isn't there yet.
engine::Routine WorldManager::BuildCity() {
	const auto* city = engine::World::Current().Find<CityGenerator>();
	// A scene without a generator has nothing to wait for and goes on at once.
	co_await engine::Until([city] { return !city || city->IsBuilt(); });
	Owner().GetOrAdd<Set_FadingObject>().SetBuildingDither();
}

void WorldManager::SpawnPlayer() {
	engine::Object& object = playerControllorPrefab->Spawn(playerSpawnPoint->Position(), playerSpawnPoint->Rotation());
	PlayerControllor& player = *object.Get<PlayerControllor>();
	// From here on CityPlayer::Character() has somebody to give to the later steps.
	CityPlayer::Appear(player);
	player.inHouse = true;
	object.GetOrAdd<SoundHandler>().Initialize(player, SoundInitializer::playerSounds);
	audioListenerFollow->Target = &object;
	// Enabled only now that it has a target to follow.
	audioListenerFollow->SetEnabled(true);
}

void WorldManager::PlaceCamera() {
	engine::VirtualCamera& view = *CameraManager::Instance()->GetCam(CameraIDs::PlayerOut);
	view.SetOffset(cameraOffset);
	// Puts the camera where its offset would have it: with the character at (10, 0, 5) and an
	// offset of (0, 8, -6) it stands at (10, 8, -1).
	view.Owner().SetPosition(CityPlayer::Character()->Owner().Position() + cameraOffset);
}

void WorldManager::SpawnNpcFollower() {
	House* house = House::Instance;
	engine::Object* place = house ? house->GetRandomInteractablePoint() : nullptr;
	// The follower is optional: without a prefab, a house or a free point the step does nothing. A
	// place also proves that there is a house, which the lines below rely on.
	if (!npcFollowerPrefab || !place) return;
	engine::Object& object = npcFollowerPrefab->Spawn(place->Position() + glm::vec3(0, 0, 0.2f), place->Rotation());
	NpcFollower& fan = *object.Get<NpcFollower>();
	CityPlayer::SetFan(&object);
	fan.Player = CityPlayer::Character();
	fan.Initialize();
	house->Initialize(place, fan);
	// Heard from where the player is.
	CityPlayer::Character()->Owner().Add<SoundHandler>().Initialize(fan, SoundInitializer::followerSounds);
}

void WorldManager::InitializeCrowd() {
	if (auto* items = engine::World::Current().Find<NpcItemsData>()) items->Initialize();
	// The crowd, like the traffic and the patrols below, is passed over when the scene has none.
	if (auto* crowd = NpcsManager::Instance()) crowd->Init(CityPlayer::Character()->Owner());
}

void WorldManager::InitializeTrafficManager() {
	// Can run twice: as a step, when the traffic may not be loaded yet, and again from LoadTraffic
	// once its scene is in.
	if (auto* traffic = TrafficManager::Instance()) traffic->Init(CityPlayer::Character()->Owner());
}

void WorldManager::InitializePatrols() {
	if (auto* patrols = engine::World::Current().Find<PatrolManager>())
		patrols->Initialize(CityPlayer::Character()->Owner());
}

void WorldManager::SetupNavigation() {
	NavigationManager& arrows = *NavigationManager::Instance;
	arrows.Init();
	arrows.SetupDebugCommands();
	arrows.SetPlayer(&CityPlayer::Character()->Owner());
}

// Before the cutscene nobody has controls or hears the city's music.
void WorldManager::ShowHud() {
	// Set before the check below, because blocking objects have to know the player in the cutscene
	// phase too.
	engine::World::Current().Find<FadeBlockingObject>(true)->SetPlayer(&CityPlayer::Character()->Owner());
	if (IsBeforeCutScene()) return;
	Get<CityScreens>()->EnableOnScreenControls();
	UIManager::Instance->ShowUI();
	MusicSystem::Instance->EnableMusicSystem();
}

bool WorldManager::IsBeforeCutScene() const {
	// The saved phase alone isn't enough; it counts only when this setup is the introduction.
	return introduction_ && PlayerData::Current().onBoardingPhase == OnBoardingPhase::CutScene;
}

void WorldManager::FollowPlayer() {
	CameraManager::Instance()->SetTarget(&CityPlayer::Character()->Owner(), CameraIDs::PlayerOut);
	// Follows SetTarget, so that the view is placed for the character and not for an earlier
	// target.
	CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	// The player still can't walk: the hold taken in Started lasts until Uncover.
	InputManager::Instance->EnableInput(InputMap::Player);
}

void WorldManager::InitializeSounds() {
	const auto ambience = SoundInitializer::playerSounds.find(Sounds::AmbienceSound);
	// No ambience sound is no error. An entry that exists must hold at least one sound, because
	// front() is taken unchecked.
	if (ambience == SoundInitializer::playerSounds.end()) return;
	SoundManager::Instance->CreateSound().WithSoundData(ambience->second.front()).Play();
}

void WorldManager::InitializeHaptics() {
	_haptic = &engine::Content::Load<engine::Template>("HapticFeedback").Spawn<HapticFeedback>(&Owner());
	// Receives the event itself, so this has to happen before Begin raises it.
	_haptic->Init(OnWorldInitialized);
}

// Outside the introduction the spots are made ready at once, within it only from
// FourthMissionsPhase on; for earlier phases OpenAfterIntroduction catches up. The studio and the
// map are connected in either case, whether the spots are ready or not.
void WorldManager::InitializeCheckIn() {
	auto* checkIns = engine::World::Current().Find<CheckInManager>();
	if (!checkIns) return;
	// The introduction shows the spots in its own time.
	if (!introduction_ || PlayerData::Current().onBoardingPhase >= OnBoardingPhase::FourthMissionsPhase)
		checkIns->Init();
	if (auto* studio = engine::World::Current().Find<Studio>())
		studio->OnManagerLeveledUp.Add(checkIns, &CheckInManager::OnManagerLeveledUp);
	if (auto* map = engine::World::Current().Find<WorldMapMenu>(true)) map->SetCheckInManager(checkIns);
}

// Called by the table in the normal game and by OpenAfterIntroduction after the introduction, as
// is InitializeMeetAndGreet.
void WorldManager::InitializeDailyObjectives() {
	if (auto* objectives = engine::World::Current().Find<DailyObjectiveHandler>()) objectives->Init();
}

void WorldManager::InitializeMeetAndGreet() {
	if (MeetAndGreetFeature::Instance) MeetAndGreetFeature::Instance->Init();
}

// Levels, and the titles among them.
void WorldManager::InitializeLevelUpReward() {
	// Both receivers take the current PlayerData, so the login must have filled it before the city
	// is set up.
	if (auto* trophy = engine::World::Current().Find<ClaimTrophy>())
		trophy->Init(PlayerData::Current(), GameManager::Instance->levelAwardContainer);
	if (auto* levels = engine::World::Current().Find<LevelUpReward>())
		levels->SetPlayerDataProxy(PlayerData::Current(), CityPlayer::Character());
}

void WorldManager::Uncover() {
	Controls::Current().LetGo(*this);
	// Before the cutscene the screen stays black, though the hold on the controls is already gone;
	// ShowHud has left the on-screen controls off in that phase.
	if (!IsBeforeCutScene()) _blackScreen->FadeOut(2);
}

void WorldManager::Begin() {
	// Set before the event, so that listeners who ask already find the world initialized.
	isInitialized_ = true;
	OnWorldInitialized();
	CityPlayer::Begin();
	// Only when a place to wake up was left for the player; its height is ignored, as the journey
	// takes just x and z.
	if (const auto place = CityPlayer::TakeWakeUpPlace()) Get<Journeys>()->Go(place->x, place->z);
}

// --- what the introduction leaves for later

void WorldManager::OpenAfterIntroduction() {
	// The normal game has run these steps from the table already.
	if (!introduction_) return;
	// Whoever went past it hasn't seen the spots yet.
	auto* checkIns = engine::World::Current().Find<CheckInManager>();
	// An empty list shows that Init hasn't filled it yet. Spots that InitializeCheckIn or a phase
	// has already brought aren't made a second time.
	if (checkIns && checkIns->CheckInPoints().empty()) checkIns->Init();
	InitializeDailyObjectives();
	InitializeMeetAndGreet();
}

void WorldManager::BringTraffic() {
	engine::Scenes& scenes = engine::Scenes::Get();
	if (scenes.IsLoaded(FirstStage)) scenes.Unload(FirstStage);
	// While the scene is still loading IsLoaded stays false, so trafficComes_ keeps a second call
	// from loading it twice. The exchange is reached only if the scene isn't there, so the flag is
	// raised just when a load really starts.
	if (!scenes.IsLoaded(Traffic) && !std::exchange(trafficComes_, true)) Run(LoadTraffic());
}

engine::Routine WorldManager::LoadTraffic() {
	const engine::Task<> loaded =
		TaskExtentions::GetAwaiter(engine::Scenes::Get().Load(Traffic, engine::Scenes::Mode::Added));
	co_await loaded;
	// The traffic manager can be found only after its scene is in, and the player's car is shown
	// to the traffic after the manager was initialized.
	InitializeTrafficManager();
	Get<PlayersCar>()->ShowCarToTraffic();
}

void WorldManager::RemoveFakeLoading() {
	// May be called by the table or by the onboarding event, in scenes with or without such a
	// screen; repeating it changes nothing.
	if (fakeLoading) fakeLoading->SetActive(false);
}

}  // namespace game
