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
		};
		virtual ~Ad() = default;
		virtual bool CanShow() const = 0;
		virtual void Show(Answers answers) = 0;
	};
	// With no advertisement when there is an error.
	using Loaded = std::function<void(std::shared_ptr<Ad> ad, const std::string& error)>;

	virtual ~AdNetwork() = default;
	virtual void Start(std::function<void()> ready) = 0;
	// A rewarding one tells when the player has earned something by watching it.
	virtual void Load(const std::string& unitId, bool rewarding, Loaded loaded) = 0;
};

}  // namespace engine
