#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Reflect.h"

namespace engine {

// How a curve comes to a key from the one before it.
enum class KeyEase { Smooth, Linear, In, Out, Hold };
BOOST_DESCRIBE_ENUM(KeyEase, Smooth, Linear, In, Out, Hold)

// A value that changes over time through its keys and never swings beyond them. T is a float or a vector.
template <class T>
class KeyCurve {
public:
	struct Key {
		float at;
		T value;
		KeyEase ease = KeyEase::Smooth;
	};

	KeyCurve() = default;
	KeyCurve(std::initializer_list<Key> keys) : keys_(keys) {}

	// Takes the place of a key at the same time.
	void Add(Key key) {
		const auto after = std::lower_bound(keys_.begin(), keys_.end(), key.at - 1e-4f,
											[](const Key& k, float at) { return k.at < at; });
		if (after != keys_.end() && std::abs(after->at - key.at) < 1e-4f)
			*after = key;
		else
			keys_.insert(after, key);
	}
	// Begins again after so many seconds, without a jump or a kink.
	void SetPeriod(float seconds) { period_ = seconds; }

	bool IsEmpty() const { return keys_.empty(); }
	const std::vector<Key>& Keys() const { return keys_; }

	T At(float time) const {
		if (keys_.empty()) return T{};
		if (keys_.size() == 1) return keys_.front().value;
		if (period_ > 0) time -= std::floor(time / period_) * period_;
		const int count = static_cast<int>(keys_.size());
		int next = 0;
		while (next < count && KeyAt(next).at <= time) ++next;
		if (period_ <= 0 && next == 0) return keys_.front().value;
		if (period_ <= 0 && next == count) return keys_.back().value;

		const Key from = KeyAt(next - 1);
		const Key to = KeyAt(next);
		const float span = to.at - from.at;
		const float t = span > 0 ? (time - from.at) / span : 1;
		switch (to.ease) {
			case KeyEase::Hold: return from.value;
			case KeyEase::Linear: return from.value + (to.value - from.value) * t;
			case KeyEase::In: return from.value + (to.value - from.value) * (t * t);
			case KeyEase::Out: return from.value + (to.value - from.value) * (t * (2 - t));
			case KeyEase::Smooth: break;
		}
		const T start = Slope(next - 1) * span;
		const T end = Slope(next) * span;
		const float t2 = t * t;
		const float t3 = t2 * t;
		return from.value * (2 * t3 - 3 * t2 + 1) + start * (t3 - 2 * t2 + t) + to.value * (3 * t2 - 2 * t3) +
			   end * (t3 - t2);
	}

private:
	// Beyond the ends a periodic curve goes on with its neighbours a period away.
	Key KeyAt(int index) const {
		const int count = static_cast<int>(keys_.size());
		if (index >= 0 && index < count) return keys_[static_cast<std::size_t>(index)];
		const int turns = index < 0 ? -1 : 1;
		Key key = keys_[static_cast<std::size_t>(index - turns * count)];
		key.at += static_cast<float>(turns) * period_;
		return key;
	}
	T Slope(int index) const {
		const int count = static_cast<int>(keys_.size());
		if (period_ <= 0 && (index == 0 || index == count - 1)) return T{};
		const Key before = KeyAt(index - 1), here = KeyAt(index), after = KeyAt(index + 1);
		const float h0 = here.at - before.at, h1 = after.at - here.at;
		if (h0 <= 0 || h1 <= 0) return T{};
		const T in = (here.value - before.value) / h0;
		const T out = (after.value - here.value) / h1;
		if constexpr (std::is_arithmetic_v<T>) {
			return Level(in, out, h0, h1);
		} else {
			T slope{};
			for (int i = 0; i < T::length(); ++i) slope[i] = Level(in[i], out[i], h0, h1);
			return slope;
		}
	}
	// Flat where the value turns round, otherwise between both slopes, nearer to the flatter one.
	static float Level(float in, float out, float h0, float h1) {
		if (in * out <= 0) return 0;
		const float w0 = 2 * h1 + h0, w1 = h1 + 2 * h0;
		return (w0 + w1) / (w0 / in + w1 / out);
	}

	std::vector<Key> keys_;
	float period_ = 0;
};

}  // namespace engine
