#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/content/Content.h"
#include "engine/render/NamedValues.h"

namespace game {

class NPC_Customization;

// Which parts of the skin a piece of clothing leaves to be seen: 1 shown, 0 hidden. T are the parts of the upper body
// (forearms, upper arms, chest, vest), B those of the lower one (shins, thighs, feet), H is the face.
// Each kind speaks of its own parts only and leaves the others as they are.
struct CustomizationMask {
	std::string Id;

	virtual ~CustomizationMask() = default;
	virtual void ApplyMask(engine::NamedValues& avatarSkin) const { (void)avatarSkin; }
	virtual void ApplyMask(NPC_Customization& npc) const { (void)npc; }

protected:
	static void ShowPart(NPC_Customization& npc, std::string_view part, uint8_t show);

	BOOST_DESCRIBE_CLASS(CustomizationMask, (), (Id), (), ())
};

// Each of the kind's fields stands for the part of the same name: T1 for the avatar's "_T1" and for what Set_T1 shows.
template <class Mask>
struct MaskOf : CustomizationMask {
	void ApplyMask(engine::NamedValues& avatarSkin) const override {
		ForEachPart([&](std::string_view part, uint8_t show) {
			avatarSkin.Set("_" + std::string(part), static_cast<float>(show));
		});
	}
	void ApplyMask(NPC_Customization& npc) const override {
		ForEachPart([&](std::string_view part, uint8_t show) { ShowPart(npc, part, show); });
	}

private:
	template <class Do>
	void ForEachPart(Do what) const {
		boost::mp11::mp_for_each<boost::describe::describe_members<Mask, boost::describe::mod_any_access>>(
			[&](auto member) { what(member.name, static_cast<const Mask&>(*this).*member.pointer); });
	}
	BOOST_DESCRIBE_CLASS(MaskOf, (CustomizationMask), (), (), ())
};

struct BottomMask : MaskOf<BottomMask> {
	uint8_t B1 = 1, B2 = 1;
	BOOST_DESCRIBE_CLASS(BottomMask, (MaskOf<BottomMask>), (B1, B2), (), ())
};

struct FullMask : MaskOf<FullMask> {
	uint8_t H = 1, T1 = 1, T2 = 1, T3 = 1, T4 = 1, B1 = 1, B2 = 1, B3 = 1;
	BOOST_DESCRIBE_CLASS(FullMask, (MaskOf<FullMask>), (H, T1, T2, T3, T4, B1, B2, B3), (), ())
};

struct HeadMask : MaskOf<HeadMask> {
	uint8_t H = 1;
	BOOST_DESCRIBE_CLASS(HeadMask, (MaskOf<HeadMask>), (H), (), ())
};

struct ShoesMask : MaskOf<ShoesMask> {
	uint8_t B3 = 1;
	BOOST_DESCRIBE_CLASS(ShoesMask, (MaskOf<ShoesMask>), (B3), (), ())
};

// The feet of the street's people, by the switch that the avatar has for its vest.
struct ShoesMaskNPC : CustomizationMask {
	uint8_t T4 = 1;
	void ApplyMask(engine::NamedValues& avatarSkin) const override { avatarSkin.Set("_T4", static_cast<float>(T4)); }
	void ApplyMask(NPC_Customization& npc) const override { ShowPart(npc, "B3", T4); }
	BOOST_DESCRIBE_CLASS(ShoesMaskNPC, (CustomizationMask), (T4), (), ())
};

struct TopMask : MaskOf<TopMask> {
	uint8_t T1 = 1, T2 = 1, T3 = 1, T4 = 1;
	BOOST_DESCRIBE_CLASS(TopMask, (MaskOf<TopMask>), (T1, T2, T3, T4), (), ())
};

struct TorsoMask : MaskOf<TorsoMask> {
	uint8_t T1 = 1, T2 = 1, T3 = 1, T4 = 1, B1 = 1, B2 = 1, B3 = 1;
	BOOST_DESCRIBE_CLASS(TorsoMask, (MaskOf<TorsoMask>), (T1, T2, T3, T4, B1, B2, B3), (), ())
};

// All masks there are. A file lists them by kind: {"TopMask": [{"Id": "LongSleeves", "T1": 0}]}
struct CustomizationMasks {
	std::vector<std::shared_ptr<const CustomizationMask>> masks;

	// Null when there is none.
	const CustomizationMask* Find(std::string_view id) const;
};

}  // namespace game

template <>
struct engine::AssetKind<game::CustomizationMasks> {
	static constexpr const char* Name = "masks";
	static void Read(const Json& json, game::CustomizationMasks& asset);
};
