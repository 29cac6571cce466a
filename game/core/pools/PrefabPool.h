#pragma once

#include <deque>
#include <vector>

#include "engine/content/Template.h"

namespace game {

// Copies of one template, made ahead and used again and again, so that lists fill quickly. T is a component of it.
template <class T>
class PrefabPool {
public:
	PrefabPool(const engine::Template& prefab, int initialSize, engine::Object& container)
		: _prefab(&prefab), _poolContainer(&container) {
		WarmPool(initialSize);
	}

	void WarmPool(int count) {
		for (int i = 0; i < count; ++i) CreateNewInstance();
	}

	// Active, and still below the pool's own object until the caller moves it.
	T& Get() {
		if (_available.empty()) CreateNewInstance();
		T& instance = *_available.front();
		_available.pop_front();
		instance.Owner().SetActive(true);
		return instance;
	}
	void Release(T& instance) {
		instance.Owner().SetActive(false);
		instance.Owner().SetParent(_poolContainer);
		_available.push_back(&instance);
	}
	void ReturnAll() {
		for (const auto& instance : _allInstances) {
			if (instance && instance->Owner().IsSwitchedOn()) Release(*instance);
		}
	}

	int Count() const { return static_cast<int>(_allInstances.size()); }

private:
	void CreateNewInstance() {
		T& instance = _prefab->Spawn<T>(_poolContainer);
		instance.Owner().SetActive(false);
		_available.push_back(&instance);
		_allInstances.push_back(&instance);
	}

	const engine::Template* _prefab;
	engine::Ref<engine::Object> _poolContainer;
	std::deque<engine::Ref<T>> _available;  // the longest idle first
	std::vector<engine::Ref<T>> _allInstances;
};

}  // namespace game
