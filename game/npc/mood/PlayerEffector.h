#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/kinds/Area.h"

namespace game {

enum class EffectType { Scared, Aggro };
BOOST_DESCRIBE_ENUM(EffectType, Scared, Aggro)

// In this area people whom the player hits all take it in the same way.
struct EffectData {
	EffectType effectType = EffectType::Scared;
	Area area = Area::Any;
	bool isActive = false;
};

// What missions have changed about the people whom the player hits. Only the first active entry counts.
// Lives on the player for as long as it has an entry.
class PlayerEffector : public engine::Component {
public:
	using Entry = std::shared_ptr<EffectData>;

	// For as long as a task runs.
	static Entry BeginOnPlayer(const EffectData& data);
	static void EndOnPlayer(Entry& entry);

	void AddEffectArea(const Entry& data) { effectedAreas.push_back(data); }
	void ActivateEffectArea(const Entry& data) { Switch(data, true); }
	void DeactivateEffectArea(const Entry& data) { Switch(data, false); }
	void RemoveEffectedArea(const Entry& data);

	bool IsAreaEffected(Area area) const;
	std::optional<EffectType> GetEffectType() const;

private:
	const EffectData* Active() const;
	void Switch(const Entry& data, bool on);

	std::vector<Entry> effectedAreas;
	BOOST_DESCRIBE_CLASS(PlayerEffector, (engine::Component), (), (), ())
};

}  // namespace game
