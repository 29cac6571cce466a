#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Task.h"

namespace engine {

// A file of the game's content that doesn't say what it should; the message names the file and the place.
class ContentError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

// Says how one kind of asset is read. A file "shops/Tools.shop.json" is the asset "shops/Tools" of the kind "shop".
//   template <> struct engine::AssetKind<Shop> : engine::RecordAsset<Shop> { static constexpr auto Name = "shop"; };
//   REGISTER_ASSET(Shop);   // in a .cpp, so that the content check knows the kind
template <class T>
struct AssetKind;  // static constexpr const char* Name; static void Read(const Json&, T&);

// For assets that are described records.
template <class T>
struct RecordAsset {
	static void Read(const Json& json, T& asset) { ReadJson(json, asset, {.strict = true}); }
};

// All that is authored, by address: the path below the content folder without its endings, or just the last part of
// it where that is unique. Addresses are looked up in an index, never used as paths. An asset is read once and stays.
class Content {
public:
	static void Open(const std::filesystem::path& folder);
	// An asset that is no file: for tests, and for what is made at run time.
	static void Put(std::string_view kind, std::string_view address, Json json);
	static void Close();

	// Throws ContentError when there is none, or a faulty one.
	template <class T>
	static const T& Load(std::string_view address) {
		return *std::static_pointer_cast<const T>(LoadAny(KindOf<T>(), address));
	}
	template <class T>
	static bool Has(std::string_view address) {
		return Has(AssetKind<T>::Name, address);
	}
	static bool Has(std::string_view kind, std::string_view address);
	template <class T>
	static std::vector<std::string> Addresses() {
		return Addresses(AssetKind<T>::Name);
	}
	static std::vector<std::string> Addresses(std::string_view kind);
	// For files that are no assets: the palette, tables read by other parts.
	static std::filesystem::path Folder();

	// Reads every asset of every registered kind and tells all faults.
	static std::vector<std::string> Check();

	struct Kind {
		std::string_view name;
		std::shared_ptr<void> (*make)();
		void (*read)(const Json&, void*);
	};
	template <class T>
	static Kind KindOf() {
		return {AssetKind<T>::Name, []() -> std::shared_ptr<void> { return std::make_shared<T>(); },
				[](const Json& json, void* asset) { AssetKind<T>::Read(json, *static_cast<T*>(asset)); }};
	}
	static void AddKind(const Kind& kind);

private:
	static std::shared_ptr<void> LoadAny(const Kind& kind, std::string_view address);
};

// A field that names an asset; it is read with the file that holds the field.
template <class T>
class Asset {
public:
	Asset() = default;
	explicit Asset(std::string_view address) : asset_(&Content::Load<T>(address)), address_(address) {}
	const T* Get() const { return asset_; }
	const T* operator->() const { return asset_; }
	const T& operator*() const { return *asset_; }
	explicit operator bool() const { return asset_; }
	const std::string& Address() const { return address_; }
	friend bool operator==(const Asset& a, const Asset& b) { return a.asset_ == b.asset_; }

private:
	const T* asset_ = nullptr;
	std::string address_;
};

template <class T>
struct JsonForm<Asset<T>> {
	static Json Write(const Asset<T>& value, const JsonStyle&) { return value ? Json(value.Address()) : Json(nullptr); }
	static void Read(const Json& json, Asset<T>& value, const JsonStyle&) {
		if (json.is_null()) return void(value = {});
		if (!json.is_string()) json_detail::Mismatch("an address", json);
		value = Asset<T>(json.get_ref<const std::string&>());
	}
};

// A load that ends on a later frame. Letting it go before then cancels it: nobody is called any more.
template <class T>
class AssetHandle {
public:
	AssetHandle() = default;
	bool IsValid() const { return load_ != nullptr; }
	bool IsDone() const { return load_ && load_->done; }
	// Empty until it is done, after a failure, and after Release.
	const T* Get() const { return load_ && load_->done ? load_->asset : nullptr; }
	// Called once, with nothing after a failure; at once when it is already done.
	void WhenDone(const Referable* owner, std::function<void(const T*)> call) {
		if (IsDone())
			call(Get());
		else if (load_)
			load_->finished.Add(owner, std::move(call));
	}
	Task<const T*> Done() const { return load_->task.GetTask(); }
	void Release() {
		if (!load_) return;
		load_->finished.Clear();
		load_->released = true;
		load_.reset();
	}

	static AssetHandle Begin(std::string address) {
		AssetHandle handle;
		handle.load_ = std::make_shared<Load>();
		Finish(handle.load_, std::move(address));
		return handle;
	}

private:
	struct Load {
		const T* asset = nullptr;
		bool done = false;
		bool released = false;
		Event<const T*> finished;
		TaskSource<const T*> task;
	};
	static Task<> Finish(std::shared_ptr<Load> load, std::string address);
	std::shared_ptr<Load> load_;
};

void LogFailedLoad(std::string_view address, const std::exception& error);

template <class T>
Task<> AssetHandle<T>::Finish(std::shared_ptr<Load> load, std::string address) {
	co_await NextFrame();
	if (load->released) co_return;
	try {
		load->asset = &Content::Load<T>(address);
	} catch (const std::exception& error) {
		LogFailedLoad(address, error);
	}
	load->done = true;
	load->finished(load->asset);
	load->task.Succeed(load->asset);
}

template <class T>
AssetHandle<T> LoadLater(std::string_view address) {
	return AssetHandle<T>::Begin(std::string(address));
}

template <class T>
struct AssetRegistration {
	AssetRegistration() { Content::AddKind(Content::KindOf<T>()); }
};

}  // namespace engine

#define REGISTER_ASSET(Type) static const ::engine::AssetRegistration<Type> registeredAsset##Type
