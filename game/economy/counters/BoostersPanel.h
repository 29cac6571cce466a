/*
 * Lists the player's running boosters, one row from a template for each, and repeats the sums in
 * three labels. The list is rebuilt as a whole on opening, on a change and at intervals.
 */
#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// What raises the player's earnings just now, by how much, and for how long.
class BoostersPanel : public engine::Component {
public:
	void Open();
	void Close();

protected:
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void Refresh();
	// percent is a fraction, so 0.2 shows as "+20%", and an empty time leaves that label blank.
	void AddRow(std::string_view sprite, std::string_view name, float percent, const std::string& time);

	engine::Ref<engine::Label> xpBoostAmount;
	engine::Ref<engine::Label> softCurrencyBoostAmount;
	engine::Ref<engine::Label> followersBoostAmount;
	engine::Ref<engine::Object> rows;
	engine::Ref<engine::Object> none;
	engine::Asset<engine::Template> row;
	double nextRefresh_ = 0;  // real time
	BOOST_DESCRIBE_CLASS(BoostersPanel, (engine::Component), (Open, Close), (),
						 (xpBoostAmount, softCurrencyBoostAmount, followersBoostAmount, rows, none, row))
};

}  // namespace game
