#pragma once

#include <map>
#include <vector>

#include "engine/scene/RefForm.h"
#include "game/core/Instancer.h"
#include "game/core/kinds/CameraIDs.h"

namespace engine {
class Camera;
class ImpulseSource;
class VirtualCamera;
}  // namespace engine

namespace game {

// The city's views by their ids: switches them on and off, turns them to what they follow, and shakes them.
class CameraManager : public Instancer<CameraManager> {
public:
	struct CameraSetting {
		engine::Ref<engine::VirtualCamera> Camera;
		CameraIDs Id = CameraIDs::Start;
		BOOST_DESCRIBE_CLASS(CameraSetting, (), (Camera, Id), (), ())
	};

	// The scene's own, found when it is first asked for; empty when there is none.

	// What the screen shows is seen through it.
	engine::Camera* Eye() const { return _eye; }
	// The first of the id, or none.
	engine::VirtualCamera* GetCam(CameraIDs id) const;
	void SetTarget(engine::Object* target, CameraIDs id);
	void SetFollowAndLookAt(CameraIDs cameraId, engine::Object* follow, engine::Object* lookAt);
	void EnableCamera(CameraIDs cameraId) { Switch(cameraId, true); }
	void DisableCamera(CameraIDs cameraId) { Switch(cameraId, false); }
	void DisableAllExcept(CameraIDs cameraId);
	void GenerateImpulse(float force);

	// Leads the view to a place, in seconds; the second kind stays there for two seconds and comes back.
	void SmoothTransition(const glm::vec3& targetPosition, float duration, CameraIDs id);
	void SmoothTransitionCutScene(engine::Object& target, float duration, CameraIDs id);

protected:
	void Created() override;
	void Started() override;

private:
	void Switch(CameraIDs id, bool on);
	void Lead(const glm::vec3& place, float duration, CameraIDs id, bool comesBack);

	std::vector<CameraSetting> _cameras;
	engine::Ref<engine::Camera> _eye;
	engine::Ref<engine::ImpulseSource> _impulse;
	struct Journey {
		engine::Ref<engine::Object> guide;
		engine::Ref<engine::Object> followed;  // what the view returns to
	};
	std::map<CameraIDs, Journey> led_;
	BOOST_DESCRIBE_CLASS(CameraManager, (engine::Component), (), (), (_cameras, _eye, _impulse))
};

}  // namespace game
