/*
 * Acts as an advertisement network whose advertisements are cards and strips made from the game's
 * own templates. Loading hands over a new object that draws nothing until Show. The answers go
 * through one Line, which calls them on worker threads, so whoever receives them must get back to
 * the main thread by itself.
 */
#include "game/account/services/CardAds.h"

#include <deque>
#include <mutex>

#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/content/Template.h"
#include "engine/ui/RectTransform.h"
#include "game/account/services/AdCard.h"

namespace game {

class CardAds::Line : public std::enable_shared_from_this<Line> {
public:
	void Call(std::function<void()> answer) {
		{
			const std::lock_guard lock(entry_);
			waiting_.push_back(std::move(answer));
		}
		// The worker holds the line by a shared pointer, so it outlives its owner until the last
		// answer is out. This needs a Line that was made as a shared one.
		engine::Workers::Run([line = shared_from_this()] { line->CallNext(); });
	}

private:
	// As many workers come as there are answers; they take turns.
	void CallNext() {
		// Held while the answer runs, so answers never overlap and keep the order of their calls,
		// whichever worker gets here first.
		const std::lock_guard turn(turn_);
		std::function<void()> next;
		{
			// Let go before the answer runs, so that an answer may use Call itself. The queue
			// can't be empty: each worker is started after its own answer was put in.
			const std::lock_guard lock(entry_);
			next = std::move(waiting_.front());
			waiting_.pop_front();
		}
		next();
	}

	std::mutex turn_;
	std::mutex entry_;
	std::deque<std::function<void()>> waiting_;
};

class CardAds::Card : public engine::AdNetwork::Ad {
public:
	Card(std::shared_ptr<Line> line, bool rewarding) : line_(std::move(line)), rewarding_(rewarding) {}
	bool CanShow() const override { return !shown_; }

	void Show(Answers answers) override {
		if (std::exchange(shown_, true))
			return line_->Call([failed = answers.failed] { failed("It was shown before"); });
		AdCard& card = engine::Content::Load<engine::Template>("ui/game/AdCard").Spawn<AdCard>();
		// Captures the line and not this Card, so the answers still arrive if the Card has been
		// let go meanwhile.
		if (rewarding_)
			card.OnWatched.Add(&card, [line = line_, rewarded = answers.rewarded] { line->Call(rewarded); });
		card.OnClosed.Add(&card, [line = line_, closed = answers.closed] { line->Call(closed); });
		card.Begin(rewarding_);
		if (answers.opened) line_->Call(answers.opened);
	}

private:
	std::shared_ptr<Line> line_;
	bool rewarding_;
	bool shown_ = false;
};

// Made once it is shown, as that is the game's own thread.
class CardAds::Strip : public engine::AdNetwork::Banner {
public:
	explicit Strip(bool adapts) : adapts_(adapts) {}
	~Strip() override {
		if (screen_) screen_->Destroy();
	}

	void Show() override {
		if (!screen_) {
			screen_ = &engine::Content::Load<engine::Template>("ui/game/AdBanner").Spawn();
			screen_->KeepAcrossScenes();
		}
		screen_->SetActive(true);
		Place();
	}
	void Hide() override {
		if (screen_) screen_->SetActive(false);
	}
	void MoveToTop(bool top) override {
		top_ = top;
		if (screen_) Place();
	}
	float Width() const override { return Pixels().x; }
	float Height() const override { return Pixels().y; }

private:
	// Needs screen_, so the size can be asked only after Show.
	engine::RectTransform& Rect() const { return *engine::RectTransform::Of(*screen_->Child(0)); }
	// The difference of two corners leaves only the size: 320 by 50 at two pixels a unit gives 640
	// by 100.
	glm::vec2 Pixels() const { return Rect().ToScreen(Rect().Size()) - Rect().ToScreen({0, 0}); }
	void Place() {
		// Anchors and pivot share this edge, 1 for the top and 0 for the bottom, so position 0
		// lies flush with it. An adapting strip spans the width from 0 to 1, another is centred at
		// 0.5.
		const float side = top_ ? 1 : 0;
		Rect().SetAnchors({adapts_ ? 0 : 0.5f, side}, {adapts_ ? 1 : 0.5f, side});
		Rect().SetPivot({0.5f, side});
		Rect().SetAnchoredPosition({0, 0});
		if (adapts_) Rect().SetSizeDelta({0, Rect().SizeDelta().y});
		// Done at once, as the size may be read straight after Show.
		Rect().Rebuild();
	}

	bool adapts_;
	bool top_ = false;
	engine::Ref<engine::Object> screen_;
};

CardAds::CardAds() : answers_(std::make_shared<Line>()) {}

void CardAds::Start(std::function<void()> ready) {
	answers_->Call(std::move(ready));
}

void CardAds::Load(const std::string& unitId, bool rewarding, Loaded loaded) {
	++loaded_[unitId];
	answers_->Call(
		[loaded = std::move(loaded), card = std::make_shared<Card>(answers_, rewarding)] { loaded(card, ""); });
}

void CardAds::LoadBanner(const std::string& unitId, bool adapts, BannerLoaded loaded) {
	++loaded_[unitId];
	answers_->Call([loaded = std::move(loaded), strip = std::make_shared<Strip>(adapts)]() mutable {
		loaded(std::move(strip), "");
	});
}

void CardAds::OpenInspector() {
	for (const auto& [unit, times] : loaded_) engine::Log::Info("{}: loaded {} times", unit, times);
}

}  // namespace game
