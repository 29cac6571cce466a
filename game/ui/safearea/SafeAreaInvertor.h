#pragma once

#include "game/ui/safearea/SafeArea.h"
#include "game/ui/safearea/SafeAreaUtils.h"

namespace game {

// Lets a background within a safe panel reach the screen's edge all the same.
class SafeAreaInvertor : public SafeArea {
protected:
	void Created() override;
	void Fit(engine::RectTransform& rect, const SafeAreaSize& size) override;

private:
	SafeAreaSize own_;  // its authored offsets
	BOOST_DESCRIBE_CLASS(SafeAreaInvertor, (SafeArea), (), (), ())
};

}  // namespace game
