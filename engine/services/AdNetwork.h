#pragma once

#include <functional>
#include <memory>
#include <string>

namespace engine {

// Where advertisements come from. Whatever it calls back may arrive on a thread of its own.
class AdNetwork {
public:
	// To be shown once, over everything else.
	class Ad {
	public:
		struct Answers {
			std::function<void()> rewarded;  // watched to its end; comes before `closed`
			std::function<void()> closed;
			std::function<void(const std::string& error)> failed;  // it could not be shown; `closed` doesn't follow
			std::function<void()> opened = {};
		};
		virtual ~Ad() = default;
		virtual bool CanShow() const = 0;
		virtual void Show(Answers answers) = 0;
		// What the network counts for watching it: how many of what.
		virtual std::string Reward() const { return "1 Reward"; }
	};
	// A strip at the edge of the screen.
	class Banner {
	public:
		virtual ~Banner() = default;
		virtual void Show() = 0;
		virtual void Hide() = 0;
		virtual void MoveToTop(bool top) = 0;  // else to the bottom
		virtual float Width() const = 0;       // pixels
		virtual float Height() const = 0;
	};
	// With no advertisement when there is an error.
	using Loaded = std::function<void(std::shared_ptr<Ad> ad, const std::string& error)>;

	virtual ~AdNetwork() = default;
	virtual void Start(std::function<void()> ready) = 0;
	// A rewarding one tells when the player has earned something by watching it.
	virtual void Load(const std::string& unitId, bool rewarding, Loaded loaded) = 0;

	// Hidden. One that adapts is as wide as the screen.
	using BannerLoaded = std::function<void(std::shared_ptr<Banner> banner, const std::string& error)>;
	virtual void LoadBanner(const std::string& /*unitId*/, bool /*adapts*/, BannerLoaded loaded) {
		loaded(nullptr, "There are no banners");
	}

	// --- before Start, for networks that want to know something about the player. Without an error: "".
	using Answer = std::function<void(const std::string& error)>;
	virtual void UpdateConsent(Answer updated) { updated(""); }
	virtual void ShowConsentForm(Answer dismissed) { dismissed(""); }  // where none is needed it answers at once

	// Shows developers what the network has done.
	virtual void OpenInspector() {}
};

}  // namespace engine
