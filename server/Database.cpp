#include "server/Database.h"

#include "engine/base/Sha256.h"
#include "server/Copies.h"
#include "server/FileLock.h"
#include "server/Tidier.h"

#include <sqlite3.h>

#include <fstream>

namespace server {

namespace {

// With a write-ahead log a killed process loses nothing that was committed, and no call waits for the disk: the tidier
// does that. Only a log that it can't keep up with is emptied here.
constexpr const char* Settings =
	"PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL; PRAGMA foreign_keys=ON;"
	"PRAGMA cache_size=-32768; PRAGMA wal_autocheckpoint=20000; PRAGMA temp_store=MEMORY;";

// Times are microseconds since 1970, flags 0 or 1, and what the game owns in meaning is kept as its JSON text.
// Sessions and answers outlive their account for a while: the answer to its deletion may have to be given twice.
constexpr const char* Schema = R"(
BEGIN IMMEDIATE;
CREATE TABLE IF NOT EXISTS accounts(
	id INTEGER PRIMARY KEY AUTOINCREMENT, player TEXT NOT NULL UNIQUE, created INTEGER NOT NULL,
	name TEXT, avatar TEXT NOT NULL DEFAULT '', country TEXT NOT NULL DEFAULT '', pushToken TEXT,
	MN INTEGER NOT NULL, EN INTEGER NOT NULL, energySince INTEGER NOT NULL, FO INTEGER NOT NULL,
	XP INTEGER NOT NULL, GE INTEGER NOT NULL, SK INTEGER NOT NULL, RS INTEGER NOT NULL);
CREATE INDEX IF NOT EXISTS accountsByName ON accounts(name);
CREATE INDEX IF NOT EXISTS accountsByFollowers ON accounts(FO DESC, id);
CREATE INDEX IF NOT EXISTS accountsByCountry ON accounts(country, FO DESC, id);

CREATE TABLE IF NOT EXISTS keys(
	kind TEXT NOT NULL, secret TEXT NOT NULL, account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
	PRIMARY KEY(kind, secret)) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS keysByAccount ON keys(account);

CREATE TABLE IF NOT EXISTS sessions(
	ticket TEXT PRIMARY KEY, account INTEGER NOT NULL, began INTEGER NOT NULL) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS sessionsByAccount ON sessions(account);

CREATE TABLE IF NOT EXISTS shortCodes(
	code TEXT PRIMARY KEY, account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS shortCodesByAccount ON shortCodes(account);

CREATE TABLE IF NOT EXISTS data(
	account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, readOnly INTEGER NOT NULL, key TEXT NOT NULL,
	value TEXT NOT NULL, updated INTEGER NOT NULL, PRIMARY KEY(account, readOnly, key)) WITHOUT ROWID;

CREATE TABLE IF NOT EXISTS items(
	id INTEGER PRIMARY KEY, account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, item TEXT NOT NULL,
	uses INTEGER, data TEXT, bought INTEGER NOT NULL, expires INTEGER);
CREATE INDEX IF NOT EXISTS itemsByAccount ON items(account, item);

CREATE TABLE IF NOT EXISTS pictures(
	account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, data TEXT NOT NULL);

CREATE TABLE IF NOT EXISTS friends(
	account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
	friend INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, PRIMARY KEY(account, friend)) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS friendsOfFriend ON friends(friend);

CREATE TABLE IF NOT EXISTS seasons(season INTEGER NOT NULL);
CREATE TABLE IF NOT EXISTS places(
	season INTEGER NOT NULL, country TEXT NOT NULL, place INTEGER NOT NULL,
	account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, followers INTEGER NOT NULL,
	PRIMARY KEY(season, country, place)) WITHOUT ROWID;
CREATE INDEX IF NOT EXISTS placesByAccount ON places(account);

CREATE TABLE IF NOT EXISTS answers(
	id INTEGER PRIMARY KEY, account INTEGER NOT NULL, request TEXT NOT NULL, answer TEXT NOT NULL,
	given INTEGER NOT NULL, UNIQUE(account, request));
DROP INDEX IF EXISTS answersByTime;  -- they stand in the order of time already
COMMIT;
)";

constexpr std::chrono::milliseconds Patience{2000};  // with other programs that use the file

// A file that was closed in order, or is a copy, says that it has no log. One that lies beside it all the same was left
// behind by a killed game, over whose file this one was put, and would spoil it.
void DropForeignLog(const std::filesystem::path& file) {
	constexpr std::streamoff WriteVersion = 18;
	constexpr int WithoutLog = 1;
	std::error_code none;
	if (std::ifstream(file, std::ios::binary).seekg(WriteVersion).get() == WithoutLog)
		std::filesystem::remove(file.string() + "-wal", none);
}

}  // namespace

Database::Database(const std::filesystem::path& file) {
	if (file.empty()) {
		Open(":memory:");
		return;
	}
	std::error_code none;  // the lock tells that there is no folder
	std::filesystem::create_directories(file.parent_path(), none);
	lock_ = std::make_unique<FileLock>(file);
	// Nobody begins anew beside what they have played.
	if (std::filesystem::file_size(file) == 0 && !Copies(file).All().empty()) Copies(file).Restore();
	DropForeignLog(file);
	try {
		Open(file.string());
	} catch (const DatabaseError& error) {
		if (error.reason != DatabaseError::Reason::Damaged) throw;
		Copies(file).Restore();
		Open(file.string());
	}
	tidier_ = std::make_unique<Tidier>(file);
}

void Database::Open(const std::string& name) {
	int code = sqlite3_open_v2(name.c_str(), &handle_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX,
							   nullptr);
	SetPatience(Patience);
	if (code == SQLITE_OK) code = sqlite3_exec(handle_, Settings, nullptr, nullptr, nullptr);
	if (code == SQLITE_OK) code = sqlite3_exec(handle_, Schema, nullptr, nullptr, nullptr);
	std::string reason = sqlite3_errmsg(handle_);
	if (code == SQLITE_OK) {
		auto row = Ask("PRAGMA quick_check(1)");
		if (row.Next() && row.Text(0) != "ok") {
			code = SQLITE_CORRUPT;
			reason = row.Text(0);
		}
	}
	if (code == SQLITE_OK) return Upgrade();
	Close();
	const auto kind = ReasonOf(code);
	if (kind == DatabaseError::Reason::Busy) reason = "another program has locked it; end that one and start again";
	throw DatabaseError(name + ": " + reason, kind);
}

// From version 1 on, what signs players in is kept as its digest: a lost copy signs nobody in.
void Database::Upgrade() {
	{
		auto version = Ask("PRAGMA user_version");
		if (version.Next() && version.Integer(0) >= 1) return;
	}
	std::vector<std::pair<std::string, std::string>> keys;
	for (auto row = Ask("SELECT kind, secret FROM keys"); row.Next();) keys.emplace_back(row.Text(0), row.Text(1));
	std::vector<std::string> sessions;
	for (auto row = Ask("SELECT ticket FROM sessions"); row.Next();) sessions.push_back(row.Text(0));
	Begin();
	for (const auto& [kind, secret] : keys)
		Do("UPDATE keys SET secret = ? WHERE kind = ? AND secret = ?", engine::Sha256(secret), kind, secret);
	for (const auto& ticket : sessions)
		Do("UPDATE sessions SET ticket = ? WHERE ticket = ?", engine::Sha256(ticket), ticket);
	Do("PRAGMA user_version = 1");
	Commit();
}

void Database::Close() {
	for (auto& [sql, statement] : statements_) sqlite3_finalize(statement);
	statements_.clear();
	sqlite3_close(handle_);
	handle_ = nullptr;
}

Database::~Database() {
	tidier_.reset();
	// See DropForeignLog.
	if (lock_) sqlite3_exec(handle_, "PRAGMA journal_mode=DELETE", nullptr, nullptr, nullptr);
	Close();
}

Database::Rows::~Rows() {
	sqlite3_reset(statement_);
	sqlite3_clear_bindings(statement_);
}

bool Database::Rows::Next() {
	const int result = sqlite3_step(statement_);
	if (result == SQLITE_ROW) return true;
	if (result != SQLITE_DONE) database_.Fail();
	return false;
}

int64_t Database::Rows::Integer(int column) const {
	return sqlite3_column_int64(statement_, column);
}

std::string Database::Rows::Text(int column) const {
	const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
	return text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(statement_, column))) : "";
}

bool Database::Rows::IsNull(int column) const {
	return sqlite3_column_type(statement_, column) == SQLITE_NULL;
}

int64_t Database::LastId() const {
	return sqlite3_last_insert_rowid(handle_);
}

int64_t Database::Changes() const {
	return sqlite3_total_changes64(handle_);
}

void Database::Begin() {
	Do("BEGIN");
}

void Database::BeginToWrite() {
	try {
		Do("BEGIN IMMEDIATE");
		SetPatience(Patience);
	} catch (const DatabaseError&) {
		SetPatience(std::chrono::milliseconds(0));
		throw;
	}
}

void Database::Commit() {
	Do("COMMIT");
}

void Database::Rollback() {
	// SQLite may have ended it by itself: after a full disk, for one.
	if (HasBegun()) sqlite3_exec(handle_, "ROLLBACK", nullptr, nullptr, nullptr);
}

bool Database::HasBegun() const {
	return !sqlite3_get_autocommit(handle_);
}

Database::Step::Step(Database& database) : database_(database) {
	database_.Do("SAVEPOINT step");
}

Database::Step::~Step() {
	if (open_ && database_.HasBegun())
		sqlite3_exec(database_.handle_, "ROLLBACK TO step; RELEASE step", nullptr, nullptr, nullptr);
}

void Database::Step::Keep() {
	database_.Do("RELEASE step");
	open_ = false;
}

sqlite3_stmt* Database::Prepared(const char* sql) {
	sqlite3_stmt*& statement = statements_[sql];
	if (!statement && sqlite3_prepare_v3(handle_, sql, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr) != SQLITE_OK)
		Fail();
	assert(!sqlite3_stmt_busy(statement));
	return statement;
}

void Database::Bind(sqlite3_stmt* statement, int place, int64_t value) {
	if (sqlite3_bind_int64(statement, place, value) != SQLITE_OK) Fail();
}

void Database::Bind(sqlite3_stmt* statement, int place, std::string_view value) {
	if (sqlite3_bind_text64(statement, place, value.data() ? value.data() : "", value.size(), SQLITE_TRANSIENT,
							SQLITE_UTF8) != SQLITE_OK)
		Fail();
}

void Database::Bind(sqlite3_stmt* statement, int place, std::nullptr_t) {
	if (sqlite3_bind_null(statement, place) != SQLITE_OK) Fail();
}

void Database::SetPatience(std::chrono::milliseconds patience) {
	if (patience_ == patience) return;
	patience_ = patience;
	sqlite3_busy_timeout(handle_, static_cast<int>(patience.count()));
}

void Database::Fail() {
	const int code = sqlite3_extended_errcode(handle_);
	throw DatabaseError(sqlite3_errmsg(handle_), ReasonOf(code));
}

DatabaseError::Reason Database::ReasonOf(int code) {
	switch (code & 0xff) {
		case SQLITE_BUSY: return DatabaseError::Reason::Busy;
		case SQLITE_FULL:
		case SQLITE_IOERR: return DatabaseError::Reason::Full;  // what a full disk looks like in the middle of a write
		case SQLITE_CORRUPT:
		case SQLITE_NOTADB: return DatabaseError::Reason::Damaged;
		default: return DatabaseError::Reason::Other;
	}
}

}  // namespace server
