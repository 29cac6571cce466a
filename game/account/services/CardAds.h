#pragma once

#include <map>

#include "engine/services/AdNetwork.h"

namespace game {

// Advertisements of the city's own shops, each on a card over the whole screen. Always in stock.
class CardAds : public engine::AdNetwork {
public:
	CardAds();
	void Start(std::function<void()> ready) override;
	void Load(const std::string& unitId, bool rewarding, Loaded loaded) override;
	void LoadBanner(const std::string& unitId, bool adapts, BannerLoaded loaded) override;
	void OpenInspector() override;

private:
	class Line;  // answers one after the other, on a thread that isn't the game's
	class Card;
	class Strip;
	std::shared_ptr<Line> answers_;
	std::map<std::string, int> loaded_;  // how often, by unit
};

}  // namespace game
