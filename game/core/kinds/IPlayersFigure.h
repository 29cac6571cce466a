#pragma once

#include <map>
#include <string>

#include "engine/base/Ref.h"
#include "rules/Customization.h"

namespace game {

// The player's second figure, which profiles and shops show. Empty where there is no city.
class IPlayersFigure {
public:
	static inline engine::Ref<IPlayersFigure> Current;
	virtual ~IPlayersFigure() = default;

	virtual void OpenProfilePanel(const std::string& playFabId = {}) = 0;  // the player's own without an id
	// A new picture for everybody who looks at the player's name.
	virtual void CapaturePhoto() = 0;
	virtual void LoadAvatarEmote(const std::string& id) = 0;

	// --- dressed as somebody else, until it is dressed as the player again
	virtual void ApplyAvatarCustomziations(const std::map<rules::Customization, std::string>& equipped) = 0;
	virtual void ApplyResetCustomizations() = 0;
	virtual void ReleaseOtherAvatar() = 0;
};

}  // namespace game
