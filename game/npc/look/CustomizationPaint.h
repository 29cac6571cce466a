#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IPaintable.h"

namespace game {

// Clothes that show a splash of paint. Stands with their renderer or above it.
class CustomizationPaint : public engine::Component, public IPaintable {
public:
	void Paint(const engine::Colour& color) override;
	void RemovePaint() override;

private:
	static constexpr const char* k_paintColorKey = "_SplashColor";
	static constexpr const char* k_paintKey = "_Splash";
	BOOST_DESCRIBE_CLASS(CustomizationPaint, (engine::Component), (), (), ())
};

}  // namespace game
