/*
 * Copies a piece's two numbers into the component and sets its position, turn in degrees and scale
 * on the owner; the mesh fields stay as they were.
 */
#include "game/world/city/ObjectDataCont.h"

#include "engine/base/Maths.h"
#include "engine/scene/Object.h"
#include "game/world/city/CityRecords.h"

namespace game {

void ObjectDataCont::Take(const BuildingPiece& piece) {
	id = piece.ID;
	UID = piece.UID;
	Owner().SetPose({piece.Pos_X, piece.Pos_Y, piece.Pos_Z},
					engine::FromEuler({piece.Rot_X, piece.Rot_Y, piece.Rot_Z}));
	Owner().SetLocalScale({piece.Scale_X, piece.Scale_Y, piece.Scale_Z});
}

}  // namespace game
