// The steps in which the city comes to life. A frame lies between any two, so that none of them is felt.

#include "engine/camera/VirtualCamera.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/vehicle/Car.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "game/career/ClaimTrophy.h"
#include "game/career/LevelUpReward.h"
#include "game/career/MeetAndGreetFeature.h"
#include "game/career/ProfilePanel.h"
#include "game/career/studio/Studio.h"
#include "game/core/AddressablesUtility.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/EmoteShopGrid.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseShopMenu.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/npc/crowd/TrafficManager.h"
#include "game/npc/follower/NpcFollower.h"
#include "game/npc/look/NpcItemsData.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/FollowLocation.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/car/Ride.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/InputManager.h"
#include "game/sound/MusicSystem.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/SoundManager.h"
#include "game/start/WorldManager.h"
#include "game/ui/BlackScreen.h"
#include "game/ui/HapticFeedback.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "game/ui/map/WorldMapMenu.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/city/CityGenerator.h"
#include "game/world/occlusion/FadeBlockingObject.h"
#include "game/world/occlusion/Set_FadingObject.h"

namespace game {

namespace {

constexpr const char* FirstStage = "FirstStageOnBoarding";
// The same name serves to ask whether the scene is loaded and to load it, so it has to match the
// scene exactly.
constexpr const char* Traffic = "TrafficScene";

// A reference that is already set is kept; only an empty one is searched for in the current world.
// A part that can't be found is logged and stays empty, and the search goes on with the next.
template <class T>
void LookFor(engine::Ref<T>& part) {
	if (!part) part = engine::World::Current().Find<T>(true);
	if (!part) engine::Log::Error("The city has no {}", engine::TypeName<T>());
}

}  // namespace

// Has to run before Setup, because many steps use these parts without checking them: BeginServices
// the UI manager, DressPlayer the reader and the shop, SpawnPlayer the listener.
void WorldManager::FindParts() {
	LookFor(_uiManager);
	LookFor(_blackScreen);
	LookFor(_navigationManager);
	LookFor(_fadeBlockingObject);
	LookFor(audioListenerFollow);
	LookFor(_houseCustomizationShop);
	LookFor(_customizationReader);
	LookFor(_customizationshop);
	LookFor(playerEmoteShop);
	if (!cam) cam = CameraManager::Instance()->Eye();
}

// What happens, what lies between it and the next, and who leaves it out: the introduction shows some things later, and
// its phases uncover the city.
struct WorldManager::Step {
	enum class Of { Both, Game };
	// Also the default, so a table entry that names only its work is followed by one end of frame.
	static constexpr float Frame = 0;  // seconds
	// The next step runs in the same frame, unless the car is still loading.
	static constexpr float Nothing = -1;

	// A step takes nothing and returns nothing. Work that has to wait must start a routine of its
	// own, as OpenDailyLogin does.
	void (WorldManager::*work)();
	float then = Frame;
	Of of = Of::Both;
};
// The order carries dependencies. SpawnAvatar comes before the shops and emotes that use
// avatarManager_, and SpawnPlayer before nearly all that follows, since it sets _playerControllor.
// InitializeCarShop precedes the two car screens, and SpawnProfilePanel precedes LightBadges,
// which reads profilePanel_. When moving an entry, check what its method dereferences.
const WorldManager::Step WorldManager::Steps[] = {
	{&WorldManager::BeginServices},
	{&WorldManager::SpawnAvatar},
	{&WorldManager::SpawnPlayer, Step::Nothing},
	{&WorldManager::PlaceCamera, Step::Nothing},
	{&WorldManager::DressPlayer},
	{&WorldManager::FurnishHouse, 1},
	{&WorldManager::SpawnNpcFollower, Step::Nothing},
	{&WorldManager::SpawnCar},
	{&WorldManager::InitializeCrowd},
	{&WorldManager::InitializeTrafficManager},
	{&WorldManager::InitializePatrols, 1},
	{&WorldManager::SetupPlayerUI, Step::Nothing},
	{&WorldManager::InitializeCarShop},
	{&WorldManager::SpawnCustomizationShopUI},
	{&WorldManager::SpawnHouseCustomizationShopUI},
	{&WorldManager::SpawnCarShopUI, Step::Nothing},
	{&WorldManager::SetupNavigation},
	{&WorldManager::SpawnCarSelectUI},
	{&WorldManager::SetupEmotes},
	{&WorldManager::SpawnProfilePanel},
	{&WorldManager::ShowHud, Step::Nothing},
	{&WorldManager::LoadToolsShopUI},
	{&WorldManager::FollowPlayer},
	{&WorldManager::SetupVideoEditor},
	{&WorldManager::InitializeSounds, Step::Nothing},
	{&WorldManager::InitializeHaptics},
	{&WorldManager::InitializeCheckIn},
	{&WorldManager::InitializeDailyObjectives, Step::Frame, Step::Of::Game},
	{&WorldManager::InitializeMeetAndGreet, Step::Nothing, Step::Of::Game},
	{&WorldManager::InitializeLevelUpReward, Step::Nothing},
	{&WorldManager::RemoveFakeLoading, Step::Nothing, Step::Of::Game},
	{&WorldManager::CapaturePhoto, Step::Nothing},
	{&WorldManager::LightBadges, Step::Nothing},
	{&WorldManager::Uncover, Step::Nothing},
	{&WorldManager::OpenDailyLogin, Step::Nothing, Step::Of::Game},
};

engine::Routine WorldManager::Setup(bool introduction) {
	// Kept for the steps themselves: IsBeforeCutScene, InitializeCheckIn and OpenAfterIntroduction
	// read it.
	introduction_ = introduction;
	co_await BuildCity();
	for (const Step& step : Steps) {
		// The introduction passes over an entry marked Game together with its wait. Daily
		// objectives and the meet and greet are made up for in OpenAfterIntroduction, and
		// RemoveFakeLoading can be called from outside.
		if (introduction && step.of == Step::Of::Game) continue;
		(this->*step.work)();
		// A value of 0 waits for the end of the frame, 1 waits a second, and -1 matches neither
		// test, so the loop goes straight on.
		if (step.then == Step::Frame) co_await engine::EndOfFrame();
		if (step.then > 0) co_await engine::Seconds(step.then);
		// The player's car may take a while.
		const auto hasCar = [this] { return _carController || carLoad_.IsDone() || !carLoad_.IsValid(); };
		// Holds the later steps back until SpawnCar's load has ended, so that they find the car if
		// there is one. It doesn't wait if a car is there, if the load ended without one, or if
		// none was ever started, as before SpawnCar or with no car selected.
		if (!hasCar()) co_await engine::Until(hasCar);
	}
	Begin();
}

// --- the steps

// Nobody can stand on a street that isn't there yet.
engine::Routine WorldManager::BuildCity() {
	const auto* city = engine::World::Current().Find<CityGenerator>();
	// A world without a generator counts as built, so the start doesn't hang there.
	co_await engine::Until([city] { return !city || city->IsBuilt(); });
	Owner().GetOrAdd<Set_FadingObject>().SetBuildingDither();
}

void WorldManager::BeginServices() {
	// Listens from the first step on, before there is a player or a car to raise these events.
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &WorldManager::OnPlayerRideCar);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &WorldManager::OnPlayeExitCar);
	_uiManager->SetEnabled(true);
}

void WorldManager::SpawnAvatar() {
	// SpawnCustomizationShopUI, SetupEmotes and SpawnProfilePanel dereference this manager
	// unchecked. The screens and the photo also ask whether it is ready.
	avatarManager_ = &avatarManager->Spawn<AvatarManager>();
	avatarManager_->Initilize();
}

void WorldManager::SpawnPlayer() {
	// Looked up here because SpawnNpcFollower, a few steps later, needs it to find a place for the
	// fan.
	House = game::House::Instance;
	engine::Object& player = playerControllorPrefab->Spawn(playerSpawnPoint->Position(), playerSpawnPoint->Rotation());
	_playerControllor = player.Get<PlayerControllor>();
	CityPlayer::Appear(*_playerControllor);
	// The start counts as indoors, which is also what OpenCarSelectUI passes on until this
	// changes.
	_playerControllor->inHouse = true;
	player.GetOrAdd<SoundHandler>().Initialize(*_playerControllor, SoundInitializer::playerSounds);
	// The target is set before the component is enabled, so it has someone to follow from its
	// first update.
	audioListenerFollow->Target = &player;
	audioListenerFollow->SetEnabled(true);
}

// The fan is optional: without a template, a house or a free point in it, _npcFollower is left
// unset. Its sounds go into a second SoundHandler on the player, made with Add because GetOrAdd
// would return the one that already plays the player's own.
void WorldManager::SpawnNpcFollower() {
	engine::Object* place = House ? House->GetRandomInteractablePoint() : nullptr;
	if (!npcFollowerPrefab || !place) return;
	engine::Object& fan = npcFollowerPrefab->Spawn(place->Position() + glm::vec3(0, 0, 0.2f), place->Rotation());
	_npcFollower = fan.Get<NpcFollower>();
	// Set before Initialize, so the fan knows whom it follows when it starts up.
	_npcFollower->Player = _playerControllor;
	_npcFollower->Initialize();
	House->Initialize(place, *_npcFollower);
	// Heard from where the player is.
	_playerControllor->Owner().Add<SoundHandler>().Initialize(*_npcFollower, SoundInitializer::followerSounds);
}

void WorldManager::PlaceCamera() {
	engine::VirtualCamera& view = *CameraManager::Instance()->GetCam(CameraIDs::PlayerOut);
	view.SetOffset(cameraOffset);
	// Puts the view where its offset would have it, so it doesn't have to travel there first. With
	// the default offset of (0, 18, -25), a player at (10, 0, 40) gives a camera at (10, 18, 15).
	view.Owner().SetPosition(_playerControllor->Owner().Position() + cameraOffset);
}

// Returns before the car is there; Setup waits on carLoad_ during the start. The callback copies
// the address and the pose, because the caller's references may be gone when it runs. The former
// car is only removed in OnCarLoaded, so a failed load leaves it standing.
void WorldManager::LoadCar(const std::string& address, const glm::vec3& position, const glm::quat& rotation) {
	carLoad_ = AddressablesUtility::LoadAssetAsync<engine::Template>(
		address, this, [this, address, position, rotation](const engine::Template* car) {
			if (car)
				OnCarLoaded(*car, address, position, rotation);
			else
				OnCarActive(true);  // the former one stays
		});
}

void WorldManager::OnCarLoaded(const engine::Template& car, const std::string& address, const glm::vec3& position,
							   const glm::quat& rotation) {
	// The player gets out first, while the car still exists, and OnCarDestroy still sees a whole
	// car. Only then is the object destroyed.
	if (_carController) {
		_carController->Get<Car_Exit>()->EjectPlayer();
		OnCarDestroy(*_carController);
		_carController->Owner().Destroy();
	}
	engine::Object& root = car.Spawn(position, rotation);
	// Set before the calls below, since ShowCarToTraffic and PrepareCar read it rather than take
	// the car as an argument.
	_carController = root.GetInChildren<engine::Car>(true);
	carAddress_ = address;
	ShowCarToTraffic();
	_fadeBlockingObject->SetCar(&_carController->Owner());
	CameraManager::Instance()->SetTarget(&_carController->Owner(), CameraIDs::Car);
	// During the start the player's controls may not exist yet, and SetupPlayerUI hands over the
	// car itself. Only a car that comes after the start is passed on here.
	if (isInitialized_) {
		_uiManager->SetCarReference(_carController);
		_uiManager->ChangeCarControlUI(GameManager::Instance->gameplaySettings.CarControlId);
	}
	CityPlayer::SetCar(_carController);
	PrepareCar();
	OnCarSpawned(*_carController);
}

void WorldManager::InitializeCrowd() {
	if (auto* items = engine::World::Current().Find<NpcItemsData>()) items->Initialize();
	if (auto* crowd = NpcsManager::Instance()) crowd->Init(_playerControllor->Owner());
}

void WorldManager::InitializeTrafficManager() {
	// There may be no traffic manager at this step. LoadTraffic then calls this again once the
	// traffic scene is in.
	if (auto* traffic = TrafficManager::Instance()) traffic->Init(_playerControllor->Owner());
}

// Called from both sides, when a car arrives and when the traffic scene has loaded. Whichever
// comes second finds both and joins them; the first call returns without effect.
void WorldManager::ShowCarToTraffic() {
	auto* traffic = TrafficManager::Instance();
	if (!traffic || !_carController) return;
	engine::Object& car = _carController->Owner();
	traffic->ride = car.GetInChildren<Ride>(true);
	traffic->Car = &car;
}

void WorldManager::BringTraffic() {
	engine::Scenes& scenes = engine::Scenes::Get();
	if (scenes.IsLoaded(FirstStage)) scenes.Unload(FirstStage);
	// The exchange returns the old flag, so the first call gets false and starts the load, and a
	// second call during that load gets true and does nothing. If the scene is already loaded, the
	// flag isn't touched.
	if (!scenes.IsLoaded(Traffic) && !std::exchange(trafficComes_, true)) Run(LoadTraffic());
}

engine::Routine WorldManager::LoadTraffic() {
	const engine::Task<> loaded = engine::Scenes::Get().Load(Traffic, engine::Scenes::Mode::Added)->Done();
	// The traffic manager is looked for only after this, when the scene's objects are there.
	co_await loaded;
	InitializeTrafficManager();
	ShowCarToTraffic();
}

void WorldManager::InitializePatrols() {
	if (auto* patrols = engine::World::Current().Find<PatrolManager>()) patrols->Initialize(_playerControllor->Owner());
}

void WorldManager::SetupPlayerUI() {
	_uiManager->GeneratePlayerUI();
	// Setup has waited for the car by now, so a missing one was never selected or failed to load.
	// A later one reaches the UI through OnCarLoaded.
	if (_carController) _uiManager->SetCarReference(_carController);
	_uiManager->SetupPlayerOnScreenControls(_playerControllor);
}

void WorldManager::FurnishHouse() {
	// The profile comes first, because the next call applies what it says is equipped.
	_houseCustomizationShop->SetPlayerDataProxy(PlayerProfile());
	_houseCustomizationShop->CallApplyHouseCustomziations();
}

void WorldManager::SpawnHouseCustomizationShopUI() {
	houseCustomizationShopUI_ = &houseCustomizationShopUI->Spawn<HouseShopMenu>(&_uiManager->Owner());
	houseCustomizationShopUI_->SetupShop(*_houseCustomizationShop);
	houseCustomizationShopUI_->playerdataProxy = &PlayerProfile();
}

void WorldManager::SetupNavigation() {
	_navigationManager->Init();
	_navigationManager->SetupDebugCommands();
	_navigationManager->SetPlayer(&_playerControllor->Owner());
}

// Before the cutscene nobody has controls or hears the city's music.
void WorldManager::ShowHud() {
	// Done ahead of the return below, so what blocks the view of the player is handled in the
	// cutscene phase too.
	_fadeBlockingObject->SetPlayer(&_playerControllor->Owner());
	if (IsBeforeCutScene()) return;
	EnableOnScreenControls();
	_uiManager->ShowUI();
	MusicSystem::Instance->EnableMusicSystem();
}

bool WorldManager::IsBeforeCutScene() const {
	// Both have to hold: an ordinary start is never before the cutscene, whatever phase the
	// profile names.
	return introduction_ && PlayerProfile().onBoardingPhase == OnBoardingPhase::CutScene;
}

void WorldManager::Uncover() {
	// In the cutscene phase the screen stays covered here, and a later call such as
	// BlackScreenFadeout has to lift it.
	if (!IsBeforeCutScene()) _blackScreen->FadeOut(2);
}

// The introduction shows the spots in its own time.
void WorldManager::InitializeCheckIn() {
	auto* checkIns = engine::World::Current().Find<CheckInManager>();
	// An ordinary start always sets the spots up; the introduction does so only from
	// FourthMissionsPhase on. The comparison relies on the phases being declared in the order they
	// are played.
	const bool known = !introduction_ || PlayerProfile().onBoardingPhase >= OnBoardingPhase::FourthMissionsPhase;
	if (!checkIns || !known) return;
	checkIns->Init();
	if (auto* studio = engine::World::Current().Find<Studio>())
		studio->OnManagerLeveledUp.Add(checkIns, &CheckInManager::OnManagerLeveledUp);
	if (auto* map = engine::World::Current().Find<WorldMapMenu>(true)) map->SetCheckInManager(checkIns);
}

// What the buttons over the city tell of.
void WorldManager::LightBadges() {
	const game::PlayerHUD* hud = _uiManager->PlayerHUD;
	if (!hud) return;
	// Any of the three may be missing: the button, its badge or the screen. The check straight
	// after adding the screen lets the badge show what is already waiting.
	const auto watch = [](const engine::Component* button, INotifier* screen) {
		auto* badge = button ? button->Get<NotifcationEntity>() : nullptr;
		if (badge && screen) badge->AddApplication(screen), badge->CheckNotifications();
	};
	watch(hud->b_UpgradeHome, _houseCustomizationShop);
	watch(hud->b_Map, engine::World::Current().Find<WorldMapMenu>(true));
	watch(hud->b_PlayerImage, profilePanel_->Owner().GetInChildren<EmoteShopGrid>(true));
}

void WorldManager::OpenDailyLogin() {
	// Run as a routine of its own, because its wait may last as long as the player keeps a menu
	// open. Setup goes on to Begin meanwhile.
	Run(OfferGift());
}

// Not over what the player has opened by then, nor in a lobby that they come back to.
engine::Routine WorldManager::OfferGift() {
	co_await engine::Until([] { return Controls::Current().AreFree(Controls::Seat::OnFoot); });
	// Looked at after the wait, since the HUD may have changed in the meantime.
	if (_uiManager->PlayerHUD) _uiManager->PlayerHUD->OpenDailyLogin();
}

void WorldManager::FollowPlayer() {
	CameraManager::Instance()->SetTarget(&_playerControllor->Owner(), CameraIDs::PlayerOut);
	// Comes after SetTarget, so the view jumps to the player instead of gliding there.
	CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	InputManager::Instance->EnableInput(InputMap::Player);
}

void WorldManager::InitializeSounds() {
	const auto ambience = SoundInitializer::playerSounds.find(Sounds::AmbienceSound);
	// No ambience entry means a silent start, not an error. An entry that exists must hold at
	// least one sound, as front() requires.
	if (ambience == SoundInitializer::playerSounds.end()) return;
	SoundManager::Instance->CreateSound().WithSoundData(ambience->second.front()).Play();
}

void WorldManager::InitializeHaptics() {
	_haptic = &engine::Content::Load<engine::Template>("HapticFeedback").Spawn<HapticFeedback>(&Owner());
	// Handed the event before Begin raises it, so this step has to stay within the table.
	_haptic->Init(OnWorldInitialized);
}

// Levels, and the titles among them.
void WorldManager::InitializeLevelUpReward() {
	if (auto* trophy = engine::World::Current().Find<ClaimTrophy>())
		trophy->Init(PlayerProfile(), GameManager::Instance->levelAwardContainer);
	if (auto* levels = engine::World::Current().Find<LevelUpReward>())
		levels->SetPlayerDataProxy(PlayerProfile(), _playerControllor);
}

void WorldManager::InitializeDailyObjectives() {
	if (auto* objectives = engine::World::Current().Find<DailyObjectiveHandler>()) objectives->Init();
}

// What the introduction had left out.
void WorldManager::OpenAfterIntroduction() {
	// After an ordinary start the table has already run both, and they would be set up twice.
	if (!introduction_) return;
	InitializeDailyObjectives();
	InitializeMeetAndGreet();
}

void WorldManager::InitializeMeetAndGreet() {
	if (MeetAndGreetFeature::Instance) MeetAndGreetFeature::Instance->Init();
}

void WorldManager::Begin() {
	// Set before the event, so a listener that asks IsInitialized gets true. OnCarLoaded also
	// passes new cars to the UI from here on.
	isInitialized_ = true;
	OnWorldInitialized();
	CityPlayer::Begin();
	// Without a place to wake up at, the player stays where SpawnPlayer put them.
	if (const auto place = CityPlayer::TakeWakeUpPlace()) Go(place->x, place->z);
}

void WorldManager::RemoveFakeLoading() {
	if (fakeLoading) fakeLoading->SetActive(false);
}

void WorldManager::BlackScreenFadeout() {
	_blackScreen->FadeOut(1);
}

// Returns the live profile by reference even from a const method, so what a shop changes through
// it is seen by the others.
PlayerData& WorldManager::PlayerProfile() const {
	return GameManager::Instance->PlayerData;
}

}  // namespace game
