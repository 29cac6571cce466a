#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/core/kinds/IUsable.h"
#include "game/core/pools/GameObjectPool.h"

namespace engine {
class AudioSource;
}

namespace game {

class Throwable;

// A gun for paint or for music: a splash or a tune a second, the way its carrier faces.
class Cannon : public engine::Component, public IUsable {
public:
	InteractableSprite GetInteractableSprite() const override { return InteractableSprite::Cannon; }
	UsableType Type() const override { return type; }
	void Use(engine::Object& user) override;

protected:
	void Started() override;
	void Frame() override;

private:
	UsableType type = UsableType::PaintGun;
	engine::Asset<engine::SoundClip> sound;
	engine::Asset<GameObjectPool> bulletPool;
	engine::Asset<engine::Template> bulletVfx;  // flies along
	engine::Ref<engine::Object> muzzle;
	float _playRate = 1;  // seconds between two shots
	float _playCooldown = 0;
	engine::Ref<Throwable> throwable;
	engine::Ref<engine::AudioSource> audioSource;
	bool canBeUsed = false;
	BOOST_DESCRIBE_CLASS(Cannon, (engine::Component), (), (), (type, sound, bulletPool, bulletVfx, muzzle, _playRate))
};

}  // namespace game
