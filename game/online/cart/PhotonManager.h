#pragma once

#include "engine/content/Template.h"
#include "game/online/Outing.h"

namespace game::CartMiniGame {

// Puts those who were matched onto the track.
class PhotonManager : public Outing {
public:
	static inline engine::Ref<PhotonManager> Instance;

protected:
	void Created() override;
	void Arrived() override;

private:
	std::string cart_;  // its template
	int place_ = 0;     // on the grid
	engine::Asset<engine::Template> miniGameCartCanvas;

	BOOST_DESCRIBE_CLASS(PhotonManager, (Outing), (), (), (cart_, miniGameCartCanvas))
};

}  // namespace game::CartMiniGame
