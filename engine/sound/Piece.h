#pragma once

#include <memory>

#include "engine/content/Content.h"
#include "engine/sound/Samples.h"

namespace engine {

struct Score;

// A piece of music that is played again and again, and never twice alike; told by the score in "Walk.piece.json".
class Piece {
public:
	// One time that it is played. Its samples are worked out on another thread, and ring on for longer than its
	// seconds.
	class Take {
	public:
		explicit Take(const Score& score);
		// Empty while the work goes on.
		std::shared_ptr<const Samples> Ready() const;
		// Waits for them.
		std::shared_ptr<const Samples> Get() const;

	private:
		struct Work;
		std::shared_ptr<Work> work_;
	};

	double Seconds() const;
	Take Play(int number) const;  // from 0

private:
	friend struct AssetKind<Piece>;
	std::shared_ptr<const Score> score_;
};

template <>
struct AssetKind<Piece> {
	static constexpr const char* Name = "piece";
	static void Read(const Json& json, Piece& piece);
};

}  // namespace engine
