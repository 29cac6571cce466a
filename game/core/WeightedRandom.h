#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/WeightedRandomSelector.h"

namespace game {

template <class T>
struct WeightedElement {
	T value;
	int weight;
};

// Picks one of several, the heavier the likelier. Weights can be shifted after each pick, so that it isn't always the
// same one's turn; shifting keeps them within 1..1000.
template <class T>
class WeightedRandom {
public:
	WeightedRandom(const std::vector<T>& elements, const std::vector<int>& weights) {
		for (std::size_t i = 0; i < elements.size(); ++i) wElements.push_back({elements[i], weights.at(i)});
	}

	// The place of the picked one; -1 when there is nothing to pick.
	int GetRandomElement(T& element) const {
		const int index = Pick();
		if (index < 0) engine::Log::Error("Error happened");
		element = index < 0 ? T{} : At(index).value;
		return index;
	}

	// An empty value when there is nothing to pick.
	T GetRandomElement() const {
		const int index = Pick();
		return index < 0 ? T{} : At(index).value;
	}

	void RemoveElement(int index) requires(!std::is_same_v<T, int>) { wElements.erase(wElements.begin() + index); }
	void RemoveElement(const T& element) {
		const auto found = std::ranges::find(wElements, element, &WeightedElement<T>::value);
		if (found == wElements.end())
			engine::Log::Error("Element not found");
		else
			wElements.erase(found);
	}

	void ReduceWeight(int id, int amount) { IncreaseWeight(id, -amount); }
	void IncreaseWeight(int id, int amount) {
		int& weight = wElements[static_cast<std::size_t>(id)].weight;
		weight = std::clamp(weight + amount, k_minWeight, k_maxWeight);
	}
	void IncreaseWeight(const T& element, int amount) requires(!std::is_same_v<T, int>) {
		const auto found = std::ranges::find(wElements, element, &WeightedElement<T>::value);
		if (found != wElements.end()) IncreaseWeight(static_cast<int>(found - wElements.begin()), amount);
	}
	// Makes one less likely to be picked again, and all others likelier.
	void DecreaseElementChance(int id, int increaseAmount, int decreaseAmount) {
		for (int i = 0; i < Count(); ++i) {
			i == id ? ReduceWeight(i, decreaseAmount) : IncreaseWeight(i, increaseAmount);
			engine::Log::Info("Element {}: {}", i, At(i).weight);
		}
	}

	int Count() const { return static_cast<int>(wElements.size()); }
	const WeightedElement<T>& At(int index) const { return wElements[static_cast<std::size_t>(index)]; }

private:
	static constexpr int k_maxWeight = 1000;
	static constexpr int k_minWeight = 1;

	int Pick() const {
		if (wElements.empty()) return -1;
		engine::WeightedRandomSelector<int> places;
		for (int i = 0; i < Count(); ++i) places.AddEntry(i, static_cast<float>(At(i).weight));
		return places.GetRandom();
	}

	std::vector<WeightedElement<T>> wElements;
};

}  // namespace game
