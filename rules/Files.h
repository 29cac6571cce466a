#pragma once

#include "rules/Protocol.h"

// What the backend keeps of a player's files, for developers.
namespace rules::protocol {

struct TitlePlayerAccount {
	std::optional<Entity> account;  // none: nobody has this id
};
BOOST_DESCRIBE_STRUCT(TitlePlayerAccount, (), (account))

struct GetTitlePlayerAccount {
	using Answer = TitlePlayerAccount;
	std::string playFabId;
};
BOOST_DESCRIBE_STRUCT(GetTitlePlayerAccount, (), (playFabId))

struct StoredFile {
	std::string fileName;
	std::string downloadUrl;  // for GetPicture
};
BOOST_DESCRIBE_STRUCT(StoredFile, (), (fileName, downloadUrl))

struct StoredFiles {
	std::vector<StoredFile> files;
};
BOOST_DESCRIBE_STRUCT(StoredFiles, (), (files))

struct GetFiles {
	using Answer = StoredFiles;
	Entity entity;
};
BOOST_DESCRIBE_STRUCT(GetFiles, (), (entity))

}  // namespace rules::protocol
