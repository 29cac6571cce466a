#include "game/online/hide/PHGameManager.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/PlayerName.h"
#include "game/online/hide/Arena.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/TeamCamera.h"
#include "game/world/city/CityGenerator.h"

namespace game::PropHunt {

REGISTER_COMPONENT(PHGameManager);

namespace {

constexpr float LastMinute = 60;
constexpr float SecondsOfVictory = 3;
constexpr float SecondsToGather = 4;
constexpr float LongestGathering = 25;  // seconds, for those whose machine is slow
constexpr int FirstWeight = 50;

}  // namespace

// --- on every machine

void PHGameManager::Spawned() {
	CallOn(Peers::Authority, "RPCSetName", OnlineLook::OfPlayer().Nickname);
	if (!HasStateAuthority()) return StateChanged();
	Session().PlayerLeft.Add(this, &PHGameManager::OnPlayerLeft);
	Session().LoadScene(environment, engine::Scenes::Mode::Added);
	tickTimer = LongestGathering;
	SelectArena();
}

bool PHGameManager::Accepts(std::string_view method, int player) const {
	return method == "RPCSetName" || NetworkBehaviour::Accepts(method, player);
}

void PHGameManager::RPCSetName(const std::string& name) {
	const int player = Session().Caller();
	Nicknames[player] = PlayerName::Of(name);
	PlayersScores.try_emplace(player, 0);
	if (StateFlag == GameStateFlag::None && Nicknames.size() == Session().Players().size()) tickTimer = SecondsToGather;
}

std::string PHGameManager::NameOf(int player) const {
	const auto name = Nicknames.find(player);
	return name == Nicknames.end() ? "" : name->second;
}

void PHGameManager::StateChanged() {
	ShowArena();
	if (std::exchange(told_, StateFlag) != StateFlag) OnStateChanged();
}

void PHGameManager::RPCPropCaught(int player) {
	OnPropCaught(player);
	const bool watched = TeamCamera::instance && player == Session().LocalPlayer();
	if (watched) Later(SecondsOfVictory, [] { TeamCamera::instance->SetNextPlayer(); });
}

// The host stays until the others have heard it.
void PHGameManager::RPCFinishSession() {
	engine::Session& session = Session();
	if (!HasStateAuthority()) return session.Shutdown();
	session.Later(SecondsOfVictory, [&session] { session.Shutdown(); });
}

// --- the place

void PHGameManager::SelectArena() {
	MapId = engine::Random::Below(static_cast<int>(areas.size()));
	GenerationID = engine::Random::Below(static_cast<int>(propsVariation.size()));
	ShowArena();
}

void PHGameManager::ShowArena() {
	const std::pair wanted{MapId, GenerationID};
	if (MapId < 0 || std::exchange(shown_, wanted) == wanted) return;
	if (currentArena_) currentArena_->Owner().Destroy();
	currentArena_ = &areas.at(static_cast<std::size_t>(MapId))->Spawn<Arena>();
	Run(LoadProps());
}

// Whoever builds the things may still be on the way.
engine::Routine PHGameManager::LoadProps() {
	const auto builder = [] { return engine::World::Current().Find<CityGenerator>(); };
	co_await engine::Until([builder] { return builder() && builder()->IsBuilt(); });
	CityGenerator& city = *builder();
	city.DeleteProps();
	city.SetPropsData(propsVariation.at(static_cast<std::size_t>(shown_.second)));
	city.PropsGenFlow();
}

// --- the host's rounds

void PHGameManager::OnPlayerLeft(int player) {
	const std::string name = NameOf(player);
	for (auto* numbers : {&hiders, &caught}) std::erase(*numbers, player);
	PlayersScores.erase(player);
	Nicknames.erase(player);
	PlayersCaptureTime.erase(player);
	if (PlayerController* character = CharacterOf(player)) Session().Despawn(character->Network());
	if (StateFlag == GameStateFlag::CleanUp) return;
	if (Session().Players().size() <= 2) {  // with the leaver: nobody is left to play with
		Enter(GameStateFlag::CleanUp);
		return CallOn(Peers::All, "RPCFinishSession");
	}
	CallOn(Peers::All, "RPCTellWhoLeft", name);
	if (IsRoundOpen() && (hiders.empty() || player == hunter)) Enter(GameStateFlag::RoundFinish);
}

bool PHGameManager::IsRoundOpen() const {
	return StateFlag == GameStateFlag::RoundStart || StateFlag == GameStateFlag::HidePhase ||
		   StateFlag == GameStateFlag::HuntPhase;
}

void PHGameManager::Tick(float seconds) {
	if (StateFlag == GameStateFlag::CleanUp) return;
	tickTimer = std::max(0.f, tickTimer - seconds);
	if (StateFlag == GameStateFlag::HuntPhase && tickTimer < LastMinute) RewardLastMinPlayers();
	if (tickTimer > 0) return;
	switch (StateFlag) {
		case GameStateFlag::None: return Enter(GameStateFlag::Setup);
		case GameStateFlag::Setup: return Enter(GameStateFlag::RoundStart);
		case GameStateFlag::RoundStart: return Enter(GameStateFlag::HidePhase);
		case GameStateFlag::HidePhase: return Enter(GameStateFlag::HuntPhase);
		case GameStateFlag::HuntPhase: return Enter(GameStateFlag::RoundFinish);
		case GameStateFlag::RoundFinish: return Enter(GameStateFlag::RestTime);
		case GameStateFlag::RestTime:
			RemovePlayers();
			if (!IsLastRound()) {
				SelectArena();
				return Enter(GameStateFlag::Setup);
			}
			Enter(GameStateFlag::CleanUp);
			return CallOn(Peers::All, "RPCFinishSession");
		case GameStateFlag::CleanUp: return;
	}
}

void PHGameManager::Enter(GameStateFlag state) {
	StateFlag = state;
	tickTimer = 0;
	switch (state) {
		case GameStateFlag::Setup: SpawnPlayers(); break;
		case GameStateFlag::RoundStart: tickTimer = StartTime; break;
		case GameStateFlag::HidePhase:
			tickTimer = HideTime;
			LetMove(true, false);
			break;
		case GameStateFlag::HuntPhase:
			tickTimer = RoundTime;
			lastMinRewarded = false;
			LetMove(true, true);
			break;
		case GameStateFlag::RoundFinish:
			tickTimer = SecondsOfVictory;
			ScoreRound();
			LetMove(false, false);
			break;
		case GameStateFlag::RestTime: tickTimer = RestTime; break;
		case GameStateFlag::None:
		case GameStateFlag::CleanUp: break;
	}
	StateChanged();
}

void PHGameManager::FinishRound() {
	if (HasStateAuthority() && IsRoundOpen()) Enter(GameStateFlag::RoundFinish);
}

void PHGameManager::SpawnPlayers() {
	++CurrentRounds;
	PlayersCaptureTime.clear();
	caught.clear();
	hiders.clear();
	hunter = ChooseHunter();
	int place = 0;
	for (const int player : Session().Players()) {
		const bool seeks = player == hunter;
		const engine::Object& start = seeks ? currentArena_->HunterPlace() : currentArena_->HiderPlace(place++);
		auto& character =
			Session().Spawn(seeks ? HunterPrefab : RunnerPrefab, start.Position(), start.Rotation(), player);
		if (auto* hider = character.Get<HideController>()) hider->ChangeBodyState();
		if (!seeks) hiders.push_back(player);
	}
}

// Who was it last time will hardly be it again.
int PHGameManager::ChooseHunter() {
	const std::vector<int> players(Session().Players().begin(), Session().Players().end());
	if (!hunterProbabilty)
		hunterProbabilty =
			std::make_unique<WeightedRandom<int>>(players, std::vector<int>(players.size(), FirstWeight));
	for (int tries = 0; tries < 50; ++tries) {
		int chosen = 0;
		const int index = hunterProbabilty->GetRandomElement(chosen);
		if (!Session().Players().contains(chosen)) continue;
		hunterProbabilty->DecreaseElementChance(index, 30, 70);
		return chosen;
	}
	return Session().Master();
}

void PHGameManager::LetMove(bool hiders, bool hunters) {
	for (auto* character : engine::World::Current().FindAll<PlayerController>())
		character->CanMove = character->Get<HunterController>() ? hunters : hiders;
}

PlayerController* PHGameManager::CharacterOf(int player) const {
	for (auto* character : engine::World::Current().FindAll<PlayerController>()) {
		if (character->Player() == player) return character;
	}
	return nullptr;
}

void PHGameManager::PlayerFound(const PlayerController& prop) {
	const int player = prop.Player();
	if (!HasStateAuthority() || !IsRoundOpen() || !std::erase(hiders, player)) return;
	caught.push_back(player);
	PlayersCaptureTime[player] = tickTimer;
	CallOn(Peers::All, "RPCPropCaught", player);
	++PlayersScores[hunter];
	Session().Despawn(prop.Network());
	if (hiders.empty()) Enter(GameStateFlag::RoundFinish);
}

void PHGameManager::RewardLastMinPlayers() {
	if (std::exchange(lastMinRewarded, true)) return;
	CallOn(Peers::All, "RPCOnLastMinReward");
	for (const int player : hiders) PlayersScores[player] += 2;
}

// Whoever is still free has earned it, and of those who were caught the last one, if it was late.
void PHGameManager::ScoreRound() {
	for (const int player : hiders) ++PlayersScores[player];
	if (!HunterWon()) return;
	const auto last =
		std::ranges::min_element(PlayersCaptureTime, {}, [](const auto& caught) { return caught.second; });
	if (last != PlayersCaptureTime.end() && last->second < LastMinute) ++PlayersScores[last->first];
}

void PHGameManager::RemovePlayers() {
	for (auto* character : engine::World::Current().FindAll<PlayerController>())
		Session().Despawn(character->Network());
}

}  // namespace game::PropHunt
