#pragma once

#include "engine/render/SpeckSource.h"
#include "engine/render/Sprite.h"

namespace engine {

// A flat picture that stands in the world, one metre high at scale 1.
class SpriteRenderer : public SpeckSource {
public:
	std::shared_ptr<Sprite> sprite;
	Colour colour;
	bool facesViewer = true;

	void Show(SpeckList& specks) const override;

private:
	BOOST_DESCRIBE_CLASS(SpriteRenderer, (SpeckSource), (colour, facesViewer), (), ())
};

}  // namespace engine
