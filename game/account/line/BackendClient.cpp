/*
 * Holds each call from its sending to its end, while the link below it comes and goes. BeginFrame
 * drives it: it dials, polls the link, drops a closed one, gives up old questions and asks again
 * what was put off. A call lies in one of three maps: pending_ while it is asked, refused_ while
 * the player signs in again, later_ while a deed waits for its next try. Receive takes an answer's
 * call out of pending_ and ends it, or Refuse may move it to one of the other two.
 */
#include "game/account/line/BackendClient.h"

#include <algorithm>
#include <random>
#include <ranges>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/account/line/Deeds.h"

namespace game {

using rules::protocol::Error;
using rules::protocol::ErrorCode;

namespace {

constexpr double SecondsBetweenDials = 1;
constexpr double SecondsBetweenTries = 2;  // to have something stored
constexpr int TriesAfterFaults = 30;       // of the backend's own: what goes wrong each time must not wait for ever
// So long a question waits for a line.
constexpr double Patience = 10;

Error Unreachable() {
	return {503, ErrorCode::Unavailable, "The backend can't be reached", std::string()};
}

}  // namespace

void BackendClient::Connect(Dial dial, std::string name) {
	BackendClient& client = Get();
	client.dial_ = std::move(dial);
	client.name_ = std::move(name);
	// With 42 drawn, the first id is "0000002a-1". The prefix keeps this run's numbers apart from
	// those of a deed that AskAgain brings from another run.
	client.run_ = fmt::format("{:08x}-", std::random_device()());
	client.link_.reset();
	client.Open();
}

void BackendClient::Send(std::string call, engine::Json record, std::string session, OnResult onResult,
						 OnError onError) {
	const unsigned number = ++count_;
	const bool hasSession = !session.empty();
	// Looked up here, before the call and the record are moved into the pending one.
	const bool isDeed = Deeds::Has(call, record);
	Pending pending{{run_ + std::to_string(number), std::move(call), std::move(session), std::move(record)},
					engine::Clock::RealNow(),
					std::move(onResult),
					std::move(onError),
					hasSession,
					isDeed};
	// One after the other, or an older choice comes last.
	if (isDeed && !later_.empty())
		later_[number] = std::move(pending);
	else
		Ask(number, std::move(pending));
}

void BackendClient::Ask(unsigned number, Pending pending) {
	// The text goes out before NoteTaken stamps it, so a first sending has no `since`, while a
	// repeat on the next line carries it. Without a link the call just lies in pending_ until Open
	// sends it.
	if (link_) link_->Send(engine::ToJsonText(pending.request));
	NoteTaken(pending);
	pending_[number] = std::move(pending);
}

// From now on a deed may have been done, though nobody hears of it. What waits for a line can't have been.
void BackendClient::NoteTaken(Pending& pending) {
	if (IsOpen() && pending.isDeed && !pending.request.since) pending.request.since = engine::Clock::UtcNow();
}

void BackendClient::Relay(const std::string& text) {
	if (IsOpen()) link_->Send(">" + text);
}

void BackendClient::BeginFrame() {
	if (!link_ && dial_ && engine::Clock::RealNow() >= nextDial_) Open();
	NoticeOpening();
	if (link_) link_->Poll();
	// `closed` merely sets the flag, since resetting link_ inside the callback would destroy the
	// link while it still runs. Lost is raised even when the line had never opened.
	if (dropped_) {
		dropped_ = isOpen_ = false;
		link_.reset();
		nextDial_ = engine::Clock::RealNow() + SecondsBetweenDials;
		Lost();
	}
	GiveUpOld();
	AskThoseWhoWait();
}

void BackendClient::Open() {
	isOpen_ = false;
	link_ = dial_();
	link_->received = [this](const std::string& text) { Receive(text); };
	link_->closed = [this](const std::string& reason) {
		// A backend that stays down gives the same reason at each dial, which is logged once until
		// a line opens and clears it.
		if (std::exchange(complaint_, reason) != reason)
			engine::Log::Info("The line to the backend closed: {}", reason);
		dropped_ = true;
	};
	// The link is still opening, perhaps. NoteTaken stamps these deeds once NoticeOpening sees it
	// open.
	for (const auto* call : DeedsFirst(pending_)) link_->Send(engine::ToJsonText(call->second.request));
}

// What was lost on its way may have been done, and then a question's answer holds what the deed's will bring.
std::vector<BackendClient::Calls::value_type*> BackendClient::DeedsFirst(Calls& calls) {
	// Pointers to the map's own entries, good while none is erased. Questions 3 and 5 and deeds 4
	// and 6 come out as 4, 6, 3, 5.
	std::vector<Calls::value_type*> ordered;
	for (auto& call : calls) ordered.push_back(&call);
	std::ranges::stable_partition(ordered, [](const auto* call) { return call->second.isDeed; });
	return ordered;
}

void BackendClient::NoticeOpening() {
	if (!IsOpen()) return;
	// Renewed in each frame with an open line, as GiveUpOld measures from it. What follows the
	// next check happens once for a line.
	lastOpen_ = engine::Clock::RealNow();
	if (std::exchange(isOpen_, true)) return;
	complaint_.clear();
	for (auto& [number, pending] : pending_) NoteTaken(pending);
	Opened();
}

void BackendClient::Receive(const std::string& text) {
	if (text.starts_with('<')) return HearRoom(text);
	rules::protocol::Answer answer;
	try {
		const engine::Json json = engine::ParseJsonText(text);
		if (json.contains("event")) {
			rules::protocol::Push push;
			engine::ReadJson(json, push);
			return Pushed(push);
		}
		engine::ReadJson(json, answer);
	} catch (const engine::JsonError& error) {
		return engine::Log::Error("The backend said what can't be read: {}", error.what());
	}

	// Searched by id and not by number, because a deed from another run keeps its old id under a
	// new number. An id that isn't found belongs to a call already ended, such as one answered
	// twice.
	const auto found = std::ranges::find(pending_, answer.id, [](const auto& call) { return call.second.request.id; });
	if (found == pending_.end()) return;
	const unsigned number = found->first;
	Pending pending = std::move(found->second);
	// Taken out before its callback runs, which may well send the next call and change the map.
	pending_.erase(found);
	if (!answer.result) return Refuse(number, std::move(pending), answer.error.value_or(Error{}));
	if (pending.isDeed) isStorageFull_ = false;
	pending.onResult(*answer.result);
}

// What several have said comes together, one a line.
void BackendClient::HearRoom(std::string_view text) {
	while (!text.empty()) {
		const std::string_view saying = text.substr(0, text.find('\n'));
		// The last saying has no line break after it: "<a\n<b" loses 3 characters, then the 2 that
		// are left. The leading mark of each is cut off below.
		text.remove_prefix(std::min(text.size(), saying.size() + 1));
		if (!saying.empty()) Relayed(std::string(saying.substr(1)));
	}
}

void BackendClient::Refuse(unsigned number, Pending pending, const Error& error) {
	// Without a way to sign in, or when the call had no session or has used up its renewals, the
	// refusal goes to onError.
	if (error.code == ErrorCode::NotSignedIn && pending.hasSession && SignInAgain)
		return WaitForSession(number, std::move(pending));
	if (error.code == ErrorCode::NotStored && pending.isDeed) {
		isStorageFull_ = true;
		pending.request.since.reset();  // it wasn't done
		return AskLater(number, std::move(pending));
	}
	// The 30th fault ends the deed. Renewed sessions count towards the same number, in GoOn.
	// NotStored above has no such limit.
	if (error.code == ErrorCode::Fault && pending.isDeed && ++pending.faults < TriesAfterFaults)
		return AskLater(number, std::move(pending));
	pending.onError(error);
}

// --- deeds

void BackendClient::AskLater(unsigned number, Pending pending) {
	// Set by the first deed alone; those that join it don't put the try off any further.
	if (later_.empty()) nextTry_ = engine::Clock::RealNow() + SecondsBetweenTries;
	later_[number] = std::move(pending);
}

void BackendClient::AskThoseWhoWait() {
	if (later_.empty() || engine::Clock::RealNow() < nextTry_) return;
	// The map is emptied first, so a deed that is refused again starts a new wait instead of
	// joining the one being walked through.
	for (auto& [number, pending] : std::exchange(later_, {})) Ask(number, std::move(pending));
}

BackendClient::Delay BackendClient::WhyUnsettled() const {
	const double latest = engine::Clock::RealNow() - PlayersPatience;
	for (const Calls* calls : {&pending_, &refused_, &later_}) {
		for (const auto& [number, pending] : *calls) {
			if (!pending.isDeed) continue;
			// A full storage is told for a deed of any age, a slow line from five seconds on:
			// asked at 10, it counts at 15.
			if (isStorageFull_) return Delay::Storage;
			if (pending.asked <= latest) return Delay::Line;
		}
	}
	return Delay::None;
}

std::vector<BackendClient::Deed> BackendClient::Unsettled() const {
	// Sorted by number across the three maps, so another run can repeat the deeds in the order
	// they were done.
	std::map<unsigned, Deed> deeds;
	for (const Calls* calls : {&pending_, &refused_, &later_}) {
		for (const auto& [number, pending] : *calls) {
			if (pending.isDeed) deeds[number] = pending.request;
		}
	}
	const auto ordered = deeds | std::views::values;
	return {ordered.begin(), ordered.end()};
}

void BackendClient::AskAgain(Deed deed, std::string session, std::function<void()> onSettled) {
	// The id stays as it was, by which the backend can know the deed again. Both ends lead to
	// onSettled.
	deed.session = std::move(session);
	const auto tell = [onSettled, call = deed.call](const Error& error) {
		engine::Log::Warning("{}, asked again, came to nothing: {}", call, error.message);
		onSettled();
	};
	Ask(++count_, {std::move(deed), engine::Clock::RealNow(), [onSettled](const engine::Json&) { onSettled(); }, tell,
				   true, true});
}

void BackendClient::ForgetDeeds() {
	// Their ends may ask for something new.
	Calls forgotten;
	for (Calls* calls : {&pending_, &refused_, &later_}) {
		for (auto call = calls->begin(); call != calls->end();) {
			// Taken before the extraction, which makes `call` useless for going on.
			const auto next = std::next(call);
			if (call->second.isDeed) forgotten.insert(calls->extract(call));
			call = next;
		}
	}
	isStorageFull_ = false;
}

void BackendClient::DisownDeeds() {
	std::vector<std::pair<OnResult, OnError>> gone;  // their ends may ask for something new
	for (Calls* calls : {&pending_, &refused_, &later_}) {
		for (auto& [number, pending] : *calls) {
			if (!pending.isDeed) continue;
			// The deeds stay in their maps and are still asked; what is taken from them is
			// destroyed after the loops.
			gone.emplace_back(std::exchange(pending.onResult, [](const engine::Json&) {}),
							  std::exchange(pending.onError, [](const Error&) {}));
		}
	}
}

void BackendClient::GiveUpOld() {
	const double latest = engine::Clock::RealNow() - Patience;
	Calls old;
	for (auto call = pending_.begin(); call != pending_.end();) {
		const auto next = std::next(call);
		const Pending& pending = call->second;
		// Both must be ten seconds past. With the line lost at 100, a question from 95 ends at
		// 110, one from 104 at 114. On an open line a question waits on.
		if (!pending.isDeed && lastOpen_ <= latest && pending.asked <= latest) old.insert(pending_.extract(call));
		call = next;
	}
	for (const auto& [number, pending] : old) pending.onError(Unreachable());
}

// --- a backend that was down for long, or went back to a copy, has forgotten who we are

void BackendClient::WaitForSession(unsigned number, Pending pending) {
	// One sign-in serves all that are refused meanwhile. The call is stored before it starts, so
	// that GoOn finds it however soon the session comes.
	const bool first = refused_.empty();
	refused_.emplace(number, std::move(pending));
	if (first)
		SignInAgain([this](const std::string& session) { GoOn(session); }, [this](const Error& e) { StayOut(e); });
}

void BackendClient::GoOn(const std::string& session) {
	Calls refused = std::exchange(refused_, {});
	for (auto* call : DeedsFirst(refused)) {
		auto& [number, pending] = *call;
		pending.request.session = session;
		// Once is enough for a question. The new session of a game that comes back late may end before it has settled
		// all.
		pending.hasSession = pending.isDeed && ++pending.faults < TriesAfterFaults;
		// A question's patience starts anew. A deed keeps its first time, as the player has waited
		// since then.
		if (!pending.isDeed) pending.asked = engine::Clock::RealNow();
		Ask(number, std::move(pending));
	}
}

void BackendClient::StayOut(const Error& error) {
	Calls refused = std::exchange(refused_, {});
	if (error.code == ErrorCode::AccountNotFound) {
		// Otherwise the next refusal would try to sign in a player who no longer exists.
		SignInAgain = {};
		refused.clear();
		ForgetDeeds();
		return Forgotten();
	}
	const bool mayWorkLater =
		error.code == ErrorCode::Unavailable || error.code == ErrorCode::NotStored || error.code == ErrorCode::Fault;
	for (auto& [number, pending] : refused) {
		// The deed keeps its old session; if that is refused again, another sign-in begins.
		if (mayWorkLater && pending.isDeed)
			AskLater(number, std::move(pending));
		else
			pending.onError({401, ErrorCode::NotSignedIn, "Sign in first", std::string()});
	}
}

}  // namespace game
