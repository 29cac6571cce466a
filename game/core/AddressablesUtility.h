#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/Content.h"

namespace game {

// Lets the owner of a load drop it when it wants something else by now.
struct OperationCheck {
	bool Canceled = false;
};

// Loads assets by their address while the game goes on. Whoever asked keeps the handle and releases it.
class AddressablesUtility {
public:
	// Calls back in any case; with nothing when the load failed.
	template <class T>
	static engine::AssetHandle<T> LoadAssetAsync(const std::string& address, const engine::Referable* owner,
												 std::function<void(const T*)> callback) {
		auto handle = engine::LoadLater<T>(address);
		handle.WhenDone(owner, std::move(callback));
		return handle;
	}

	// Calls back only with an asset that is still wanted. Ends with the handle either way.
	template <class T>
	static engine::Task<engine::AssetHandle<T>> LoadAssetAsyncTst(std::string address,
																  std::function<void(const T*)> callback,
																  std::shared_ptr<const OperationCheck> check) {
		const auto handle = engine::LoadLater<T>(address);
		const T* asset = co_await handle.Done();
		if (asset && !check->Canceled) callback(asset);
		co_return handle;
	}
	// The same, and lets go of the asset that the new one takes the place of.
	template <class T>
	static engine::Task<engine::AssetHandle<T>> LoadAssetAsyncTst(std::string address,
																  std::function<void(const T*)> callback,
																  std::shared_ptr<const OperationCheck> check,
																  engine::AssetHandle<T> currentHandle) {
		const auto handle = co_await LoadAssetAsyncTst(std::move(address), std::move(callback), std::move(check));
		currentHandle.Release();
		co_return handle;
	}

	template <class T>
	static void ReleaseOps(std::vector<engine::AssetHandle<T>>& handles) {
		for (auto& handle : handles) handle.Release();
	}
};

}  // namespace game
