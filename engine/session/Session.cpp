/*
 * Joins this peer to a room and keeps objects, inputs and scenes in step with the other players. A
 * message comes in through Receive, waits in held_ while this peer is behind, and goes through
 * Carry to the handler its key names, which checks whether the sender may do this. Frame runs
 * fixed ticks: input first, then the behaviours this peer decides for, then the states that
 * changed. Listeners and behaviours may spawn, destroy or shut down meanwhile, so loops that call
 * them work on copies and ask again what is still there.
 */
#include "engine/session/Session.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkBehaviour.h"
#include "engine/session/NetworkObject.h"

namespace engine {

REGISTER_COMPONENT(Session);
REGISTER_ASSET(SessionRules);

namespace {

constexpr int MostTicksAFrame = 8;
constexpr std::size_t MostWhoSpeakEveryTick = 7;
constexpr std::size_t MostInputsAhead = 60;
constexpr std::size_t MostHeld = 8 << 20;  // bytes
constexpr std::size_t LongestId = 32;
// A third of what Hearing grants at once, since the answer describes everything this peer decides
// about.
constexpr int WishesToHearAll = 20;
constexpr float LongestWait = 20;  // seconds, in a full session that goes nowhere

std::function<std::unique_ptr<SessionLine>()> makeLine;
std::vector<Ref<Session>> begun;  // in this order

}  // namespace

// By what a message begins with.
const std::map<std::string_view, Session::Handler> Session::Handlers{
	{"spawn", &Session::SpawnHere}, {"despawn", &Session::DespawnHere}, {"states", &Session::ReadStates},
	{"input", &Session::HearInput}, {"call", &Session::CallHere},       {"scenes", &Session::FollowScenes},
	{"again", &Session::RepeatAll}};

void Session::UseLines(std::function<std::unique_ptr<SessionLine>()> make) {
	makeLine = std::move(make);
}

Session* Session::Current() {
	// Ended and destroyed sessions are dropped here, so that the one begun last among those still
	// running is found.
	std::erase_if(begun, [](const auto& session) { return !session || !session->IsRunning(); });
	return begun.empty() ? nullptr : begun.back().Get();
}

// --- beginning and ending

Task<ShutdownReason> Session::Start(GameMode mode, SessionRoom room, std::optional<SessionScene> firstScene) {
	Shutdown();
	if (!makeLine) co_return ShutdownReason::ConnectionRefused;
	// A client only joins and a host only creates; in a shared game whoever comes first creates
	// the room and the others join it.
	room.mayCreate = mode != GameMode::Client;
	room.mayJoin = mode != GameMode::Host;
	room.isHosted = mode != GameMode::Shared;
	const std::shared_ptr<SessionLine> line = makeLine();
	std::optional<SessionLine::Entered> entered;
	try {
		entered = co_await line->Enter(std::move(room));
	} catch (const std::exception& error) {
		Log::Info("No session: {}", error.what());
		co_return ShutdownReason::ConnectionRefused;
	}
	if (!entered) co_return ShutdownReason::GameNotFound;
	entered_ = std::move(*entered);
	hosted_ = mode != GameMode::Shared;
	Open(line, std::move(firstScene));
	co_return ShutdownReason::Ok;
}

void Session::Open(std::shared_ptr<SessionLine> line, std::optional<SessionScene> firstScene) {
	line_ = std::move(line);
	players_ = {entered_.players.begin(), entered_.players.end()};
	// Whoever comes to others without a scene of their own has yet to hear where the game is;
	// FollowScenes or TakeOver sets this later.
	toldScenes_ = players_.empty() || firstScene;
	players_.insert(entered_.player);
	meeting_ = std::make_unique<Referable>();
	spawned_ = provided_ = 0;
	secondsFull_ = secondsUnchanged_ = 0;
	begun.emplace_back(this);
	line_->received = [this](int player, const std::string& text) { Receive(player, text); };
	line_->joined = [this](int player) { Welcome(player); };
	line_->left = [this](int player) { SayGoodbye(player); };
	line_->lost = [this](ShutdownReason reason) { Shutdown(reason); };
	// After a break both sides may have missed something: this peer tells everyone its own things,
	// then asks the others for theirs.
	line_->returned = [this] {
		RepeatAll(0, nullptr);
		Send("again", nullptr);
	};
	if (firstScene) scenes_.push_back(*firstScene);
	// Copied before PlayerJoined, whose listeners may call LoadScene. That follows its own scene,
	// which would otherwise be loaded a second time below.
	const std::vector<SessionScene> first = scenes_;
	PlayerJoined(entered_.player);
	if (IsMaster()) TakeOver();
	if (firstScene) Follow(first);
}

void Session::Shutdown(ShutdownReason reason) {
	if (!IsRunning()) return;
	meeting_.reset();
	const std::shared_ptr<SessionLine> line = std::exchange(line_, nullptr);
	// The handlers hold this session, so they are cleared before leaving: nothing the line reports
	// from then on may reach it.
	line->received = {};
	line->joined = line->left = {};
	line->lost = {};
	line->returned = {};
	line->Leave();
	// Remove erases from objects_, so the loop needs a map of its own.
	const auto objects = std::exchange(objects_, {});
	for (const auto& [id, object] : objects) {
		if (!object) continue;
		Remove(*object);
		// What was spawned goes with the session; what stands in a scene stays there and is merely
		// no longer shared.
		if (!object->prefab_.empty()) object->Owner().Destroy();
	}
	players_.clear();
	scenes_.clear();
	held_.clear();
	heldWeight_ = 0;
	inputs_.clear();
	hearing_ = {};
	// Told last, when everything is empty, so that a listener may start the next session.
	Ended(reason);
}

void Session::Destroyed() {
	Shutdown();
}

void Session::CloseToNewPlayers() {
	if (IsRunning()) line_->CloseToNewcomers();
}

// --- players

void Session::Welcome(int player) {
	players_.insert(player);
	secondsUnchanged_ = 0;
	Introduce(player);
	PlayerJoined(player);
}

// Somebody was without a line for a while, as only those of a hosted session can be.
void Session::RepeatAll(int player, const Json&) {
	// 0 stands for this peer's own call from returned, which costs nothing.
	if (player && (!hosted_ || !hearing_.Grant(player, WishesToHearAll))) return;
	Introduce(player);
}

void Session::Introduce(int player) {
	if (IsMaster()) Send("scenes", ToJson(scenes_), player);
	for (const auto& [id, object] : objects_) {
		if (!object || object->StateAuthority() != LocalPlayer()) continue;  // those that go in this frame
		// The others have the scene's objects already, under the same path, and need only the
		// states. Spawned ones must be described in full.
		if (object->prefab_.empty())
			Send("states", {{id, StatesOf(*object)}}, player);
		else
			Send("spawn", Describe(*object), player);
		object->sent_ = nullptr;  // whatever has changed since it was last told is news to the others
	}
}

// What a player of a shared session brought goes with them; a hosted session goes with its host.
void Session::SayGoodbye(int player) {
	// Asked before the player is erased, because afterwards Master() can name somebody else.
	const bool wasMaster = player == Master();
	if (wasMaster && hosted_) return Shutdown(ShutdownReason::DisconnectedByServer);
	PlayerLeft(player);
	// A listener of PlayerLeft may have ended the session.
	if (!IsRunning()) return;
	players_.erase(player);
	secondsUnchanged_ = 0;
	inputs_.erase(player);
	hearing_.Forget(player);
	const auto objects = objects_;
	for (const auto& [id, object] : objects) {
		if (object && object->creator_ == player) object->Owner().Destroy();
	}
	if (wasMaster && IsMaster()) TakeOver();
}

// --- messages

void Session::Send(const char* kind, Json record, int player) {
	// The kind becomes the only key, as in {"despawn":"3.1"}. Player 0 means all the others.
	if (IsRunning()) line_->Send(player, JsonText({{kind, std::move(record)}}));
}

void Session::Receive(int player, const std::string& text) {
	// The scenes must get through even while this peer is behind: held back with the rest, they
	// could not end the waiting. The text begins this way because Send writes the kind first.
	if (!IsBehind() || text.starts_with("{\"scenes\"")) return Carry(player, text);
	// What is too long or goes beyond the 8 MiB for all held messages is dropped.
	if (text.size() > Hearing::LongestMessage || heldWeight_ + text.size() > MostHeld) return;
	heldWeight_ += text.size();
	held_.emplace_back(player, text);
}

void Session::Carry(int player, const std::string& text) {
	if (!players_.contains(player)) return;  // gone in the meantime
	const auto message = hearing_.Read(player, text);
	if (!message) return;
	// Handlers read fields with at() and get(), which throw when one is missing or of the wrong
	// type. The rest of that message is then given up, but the session goes on.
	try {
		for (const auto& [kind, record] : message->items()) {
			const auto handler = Handlers.find(kind);
			// Unknown kinds are passed over. IsRunning is asked for each key, as the handler
			// before may have shut the session down.
			if (handler != Handlers.end() && IsRunning()) (this->*handler->second)(player, record);
		}
	} catch (const std::exception& error) {
		hearing_.Refuse(player, error.what());
	}
}

// --- objects

NetworkObject& Session::Spawn(const std::string& prefab, const glm::vec3& position, const glm::quat& rotation,
							  int inputAuthority) {
	auto& object = *Content::Load<Template>(prefab).Spawn(position, rotation).Get<NetworkObject>();
	// The third player's first object is "3.1". The number in front keeps ids of different peers
	// apart without asking anyone.
	object.id_ = fmt::format("{}.{}", LocalPlayer(), ++spawned_);
	object.prefab_ = prefab;
	object.creator_ = LocalPlayer();
	object.inputAuthority_ = inputAuthority;
	// Entered before it is described, so that the states sent along hold what Spawned has set.
	Enter(object, nullptr);
	Send("spawn", Describe(object));
	return object;
}

Json Session::Describe(const NetworkObject& object) {
	return {{"id", object.id_},
			{"prefab", object.prefab_},
			{"position", ToJson(object.Owner().Position())},
			{"rotation", ToJson(object.Owner().Rotation())},
			{"owner", object.inputAuthority_},
			{"states", StatesOf(object)}};
}

void Session::SpawnHere(int player, const Json& record) {
	const auto id = record.at("id").get<std::string>();
	// The dot matters: player 3 may use "3.7", but not "31.7", which belongs to player 31.
	const bool theirs = id.starts_with(std::to_string(player) + ".") && id.size() <= LongestId;
	// Grant stands last, so that a message turned down for its id costs no wish.
	if (!theirs || objects_.contains(id) || !hearing_.Grant(player)) return;
	const auto prefab = record.at("prefab").get<std::string>();
	const int owner = record.at("owner").get<int>();
	if (!MayBring(player, prefab, owner)) return hearing_.Refuse(player, "they may not bring " + prefab);
	glm::vec3 position;
	glm::quat rotation;
	ReadJson(record.at("position"), position);
	ReadJson(record.at("rotation"), rotation);
	if (glm::length(position) > Hearing::Farthest) return;

	auto& object = *Content::Load<Template>(prefab).Spawn(position, rotation).Get<NetworkObject>();
	object.id_ = id;
	object.prefab_ = prefab;
	object.creator_ = player;
	object.inputAuthority_ = owner;
	try {
		Enter(object, record.at("states"));
	} catch (const std::exception&) {
		object.Owner().Destroy();  // half of it would be worse than nothing
		throw;
	}
}

// Things of a shared session belong to whoever brings them. Until a place is there that they belong to, nobody may.
bool Session::MayBring(int player, const std::string& prefab, int owner) const {
	const bool isAllowed = hosted_ ? player == Master() && players_.contains(owner) : owner == player;
	if (!isAllowed || !rules_ || (scenes_.empty() && !rules_->scenes.empty())) return false;
	const auto most = rules_->brings.find(prefab);
	if (most == rules_->brings.end()) return false;
	// Counts only what is still there. With a limit of 2 the second is let in, since 1 < 2, and a
	// third is refused until one of them is gone.
	return std::ranges::count_if(objects_, [&](const auto& each) {
			   return each.second && each.second->creator_ == player && each.second->prefab_ == prefab;
		   }) < most->second;
}

void Session::Adopt(NetworkObject& object) {
	object.id_ = object.PathInScene();
	Enter(object, nullptr);
}

void Session::Enter(NetworkObject& object, const Json& states) {
	object.session_ = this;
	objects_[object.id_] = &object;
	// The order of this list is the order of the states in every message and the index in every
	// call.
	for (NetworkBehaviour* behaviour : object.Owner().GetAllInChildren<NetworkBehaviour>(true))
		object.behaviours_.emplace_back(behaviour);
	// Null has size 0, so without states nothing is read. All states are in place before the first
	// Spawned runs, which may look at its neighbours.
	for (std::size_t i = 0; i < states.size() && i < object.behaviours_.size(); ++i) {
		if (!states[i].is_null()) object.behaviours_[i]->ReadState(states[i]);
	}
	// Spawned may destroy the object, and Remove then empties the object's own list.
	const auto behaviours = object.behaviours_;
	for (const auto& behaviour : behaviours) {
		if (behaviour) behaviour->Spawned();
	}
}

void Session::Despawn(NetworkObject& object) {
	if (object.StateAuthority() != LocalPlayer()) return;
	Send("despawn", object.id_);
	object.Owner().Destroy();
}

void Session::DespawnHere(int player, const Json& record) {
	NetworkObject* object = Find(record.get<std::string>());
	// Objects of the scene can't be despawned from afar, not even by the master who decides about
	// them.
	const bool isTheirs = object && !object->prefab_.empty() && object->StateAuthority() == player;
	if (isTheirs) object->Owner().Destroy();
}

void Session::Remove(NetworkObject& object) {
	// session_ and the id stay set until all have heard Despawned, so they can still ask about the
	// session there.
	for (const auto& behaviour : std::exchange(object.behaviours_, {})) {
		if (behaviour) behaviour->Despawned();
	}
	objects_.erase(object.id_);
	object.session_ = nullptr;
}

std::vector<Object*> Session::Shared() {
	std::vector<Object*> shared;
	const Session* session = Current();
	if (!session) return shared;
	for (const auto& [id, object] : session->objects_) {
		if (object && object->IsActive()) shared.push_back(&object->Owner());
	}
	return shared;
}

NetworkObject* Session::Find(const std::string& id) const {
	const auto found = objects_.find(id);
	return found == objects_.end() ? nullptr : found->second.Get();
}

void Session::CallHere(int player, const Json& record) {
	NetworkObject* object = Find(record.at("id").get<std::string>());
	const auto place = record.at("behaviour").get<std::size_t>();
	// The object may have gone while the call was under way, so this is no reason to refuse the
	// player.
	if (!object || place >= object->behaviours_.size() || !object->behaviours_[place]) return;
	NetworkBehaviour& behaviour = *object->behaviours_[place];
	const auto method = record.at("method").get<std::string>();
	// The prefix keeps the other described methods of a component out of reach of remote calls.
	const bool isRemote = method.starts_with("Rpc") || method.starts_with("RPC");
	if (!isRemote || !behaviour.Accepts(method, player) || !hearing_.Grant(player)) return;
	const int before = std::exchange(caller_, player);
	// The deleter of a shared_ptr runs even for a null pointer, so caller_ gets its former value
	// back when the method throws too, and a call within a call restores the outer one.
	const std::shared_ptr<void> restore(nullptr, [this, before](void*) { caller_ = before; });
	behaviour.CallByName(method, record.at("value"));
}

// --- time

void Session::Frame() {
	if (IsRunning()) LookWhetherItBegins();
	untilTick_ -= Clock::RealDelta();
	// Time owed is negative. At thirty ticks a second a frame of 0.05 s takes untilTick_ from 0 to
	// -0.05; two ticks bring it to about 0.017, and the next frame goes on from there.
	for (int i = 0; IsRunning() && !IsBehind() && untilTick_ <= 0 && i < MostTicksAFrame; ++i) {
		untilTick_ += TickSeconds;
		Tick();
	}
	// Time that eight ticks couldn't make up, or that passed while this peer was behind, is
	// forgotten instead of being played in a rush later.
	untilTick_ = std::max(untilTick_, 0.f);
}

// Who leads but doesn't begin loses the room to the next one; unless they have closed it and lead nowhere.
void Session::LookWhetherItBegins() {
	const bool isFull = static_cast<int>(players_.size()) >= PlayerLimit();
	const float passed = std::min(Clock::RealDelta(), 1.f);  // who has slept hasn't waited
	// One free place sets the wait back to 0, so only an unbroken time with a full room counts.
	secondsFull_ = isFull ? secondsFull_ + passed : 0;
	secondsUnchanged_ += passed;
	if (scenes_.empty() && !IsMaster() && secondsFull_ > LongestWait) Shutdown(ShutdownReason::NobodyBegins);
}

void Session::Tick() {
	if (ProvideInput) {
		const Input input{++provided_, ProvideInput()};
		// Queued here as well as sent, under the same number, so that this peer can act on its own
		// input without waiting for the master.
		Queue(LocalPlayer(), input);
		if (!IsMaster()) Send("input", {{"number", input.number}, {"record", input.record}}, Master());
	}
	const auto objects = objects_;
	for (const auto& [id, object] : objects) {
		// An object of the copy may have been removed by an earlier Tick. IsSpawned is asked
		// before StateAuthority, which needs the session for objects of the scene.
		if (!object || !object->IsSpawned() || object->StateAuthority() != LocalPlayer()) continue;
		const auto behaviours = object->behaviours_;
		for (const auto& behaviour : behaviours) {
			if (behaviour && behaviour->IsActive()) behaviour->Tick(TickSeconds);
		}
	}
	const bool isHeard = IsRunning() && players_.size() > 1;
	if (isHeard && ++ticks_ % TicksBetweenStates() == 0) SendStates();
}

// In a crowd everybody has to hear many others.
int Session::TicksBetweenStates() const {
	// Up to 7 players send at every tick, 8 to 15 at every second one, 16 to 23 at every third.
	return 1 + static_cast<int>(players_.size() / (MostWhoSpeakEveryTick + 1));
}

Json Session::StatesOf(const NetworkObject& object) {
	Json states = Json::array();
	// A behaviour that is gone leaves a null, so that those after it keep their index.
	for (const auto& behaviour : object.behaviours_) states.push_back(behaviour ? behaviour->WriteState() : Json());
	return states;
}

// Only what is no longer as the others know it; null stands for the rest.
void Session::SendStates() {
	Json changed = Json::object();
	for (const auto& [id, object] : objects_) {
		if (!object || object->StateAuthority() != LocalPlayer()) continue;
		Json states = StatesOf(*object);
		if (states == object->sent_) continue;
		Json& news = changed[id] = states;
		// If [1, 3] was sent and [1, 2] holds now, [null, 2] goes out. After Introduce sent_ is
		// null with size 0, so nothing is struck out and the full states go out once more.
		for (std::size_t i = 0; i < object->sent_.size(); ++i) {
			if (news[i] == object->sent_[i]) news[i] = nullptr;
		}
		// The full states are kept, not the shortened news, or the next comparison would take the
		// nulls for old values.
		object->sent_ = std::move(states);
	}
	if (!changed.empty()) Send("states", std::move(changed));
}

// Whoever notices a change may look at the others, so all are read first.
void Session::ReadStates(int player, const Json& record) {
	std::vector<Ref<NetworkBehaviour>> changed;
	for (const auto& [id, states] : record.items()) {
		NetworkObject* object = Find(id);
		if (!object || object->StateAuthority() != player) continue;
		for (std::size_t i = 0; i < states.size() && i < object->behaviours_.size(); ++i) {
			const Ref<NetworkBehaviour> behaviour = object->behaviours_[i];
			// States told again in full change nothing here, and StateChanged isn't raised for
			// them.
			if (!behaviour || states[i].is_null() || behaviour->WriteState() == states[i]) continue;
			behaviour->ReadState(states[i]);
			changed.push_back(behaviour);
		}
	}
	for (const auto& behaviour : changed) {
		if (behaviour) behaviour->StateChanged();
	}
}

void Session::HearInput(int player, const Json& record) {
	// Only a host plays the inputs of others; in a shared session each peer decides about its own
	// things.
	if (hosted_ && IsMaster()) Queue(player, {record.at("number").get<int>(), record.at("record")});
}

void Session::Queue(int player, Input input) {
	auto& inputs = inputs_[player];
	// With 60 waiting the newest is dropped, so those already queued keep their order.
	if (inputs.size() < MostInputsAhead) inputs.push_back(std::move(input));
}

std::optional<Session::Input> Session::TakeInput(int player) {
	const auto found = inputs_.find(player);
	if (found == inputs_.end() || found->second.empty()) return std::nullopt;
	Input input = std::move(found->second.front());
	found->second.pop_front();
	return input;
}

int Session::InputsWaiting(int player) const {
	const auto found = inputs_.find(player);
	return found == inputs_.end() ? 0 : static_cast<int>(found->second.size());
}

// --- scenes

void Session::TakeOver() {
	// The new master has nobody left to hear the scenes from, so its own list counts from now on.
	toldScenes_ = true;
	Send("scenes", ToJson(scenes_));
	if (!IsBehind()) CatchUp();
}

Task<> Session::LoadScene(std::string name, Scenes::Mode mode) {
	if (!IsMaster()) co_return;
	scenes_.push_back({std::move(name), mode});
	// The whole list goes out, also for those who missed an earlier one; FollowScenes passes over
	// what a peer already has.
	Send("scenes", ToJson(scenes_));
	const std::vector<SessionScene> next{scenes_.back()};
	co_await Follow(next);
}

// First to the one place where it is played, then to what belongs to that.
bool Session::MayLeadTo(const SessionScene& scene) const {
	const bool isKnown = rules_ && std::ranges::count(rules_->scenes, scene) > 0;
	// The first scene must be loaded alone and each later one must not, since that would replace
	// the place where the game is played.
	const bool isFirst = scenes_.empty() == (scene.mode == Scenes::Mode::Alone);
	return isKnown && isFirst && std::ranges::count(scenes_, scene) == 0;
}

void Session::FollowScenes(int player, const Json& record) {
	if (player != Master()) return;
	std::vector<SessionScene> scenes, next;
	ReadJson(record, scenes);
	for (const auto& scene : scenes) {
		if (!MayLeadTo(scene)) continue;
		// Added before the next one is checked, so that a single message can name the first scene
		// and those that belong to it.
		scenes_.push_back(scene);
		next.push_back(scene);
	}
	// Set even when nothing new was named: a master who hasn't begun sends an empty list, and that
	// is an answer too.
	toldScenes_ = true;
	Follow(std::move(next));
}

// What the others say meanwhile is about a place where this peer isn't yet.
Task<> Session::Follow(std::vector<SessionScene> scenes) {
	// A count instead of a flag, because a second list can arrive while the first is still
	// loading.
	++loading_;
	for (const auto& [name, mode] : scenes) {
		SceneBegins(name);
		const Task<> loaded = Scenes::Get().Load(name, mode)->Done();
		co_await loaded;
		co_await NextFrame();
		// The session may have ended during the waiting above.
		if (IsRunning()) SceneLoaded(name);
	}
	--loading_;
	if (!IsBehind()) CatchUp();
}

void Session::CatchUp() {
	heldWeight_ = 0;
	// Taken out of held_ first: a handler may end the session, which clears held_, or lead to
	// another scene, and then new messages gather there. They are carried out in the order they
	// came.
	for (const auto& [player, text] : std::exchange(held_, {})) Carry(player, text);
}

}  // namespace engine
