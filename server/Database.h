#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

class Tidier;

class DatabaseError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

// One SQLite file. Statements are prepared once and kept by their text, which must be a literal.
//   for (Rows rows = database.Ask("SELECT id, name FROM accounts WHERE country = ?", country); rows.Next();)
//       Greet(rows.Integer(0), rows.Text(1));
class Database {
public:
	// Creates what is missing. An empty path keeps everything in memory.
	explicit Database(const std::filesystem::path& file);
	~Database();
	Database(const Database&) = delete;
	Database& operator=(const Database&) = delete;

	class Rows {
	public:
		~Rows();
		Rows(const Rows&) = delete;
		Rows& operator=(const Rows&) = delete;

		bool Next();
		int64_t Integer(int column) const;
		std::string Text(int column) const;
		bool IsNull(int column) const;

	private:
		friend Database;
		Rows(Database& database, sqlite3_stmt* statement) : database_(database), statement_(statement) {}

		Database& database_;
		sqlite3_stmt* statement_;
	};

	template <class... Values>
	Rows Ask(const char* sql, const Values&... values) {
		sqlite3_stmt* statement = Prepared(sql);
		int place = 0;
		(Bind(statement, ++place, values), ...);
		return Rows(*this, statement);
	}
	template <class... Values>
	void Do(const char* sql, const Values&... values) {
		Rows rows = Ask(sql, values...);
		while (rows.Next())
			;
	}

	int64_t LastId() const;
	// Rows inserted, changed and deleted since the file was opened.
	int64_t Changes() const;

	// Undone when it is left without Commit().
	class Transaction {
	public:
		explicit Transaction(Database& database);
		~Transaction();
		Transaction(const Transaction&) = delete;
		Transaction& operator=(const Transaction&) = delete;
		void Commit();

	private:
		Database& database_;
		bool open_ = true;
	};

private:
	sqlite3_stmt* Prepared(const char* sql);
	void Bind(sqlite3_stmt* statement, int place, int64_t value);
	void Bind(sqlite3_stmt* statement, int place, int value) { Bind(statement, place, int64_t{value}); }
	void Bind(sqlite3_stmt* statement, int place, std::string_view value);
	void Bind(sqlite3_stmt* statement, int place, const char* value) {
		Bind(statement, place, std::string_view(value));
	}
	void Bind(sqlite3_stmt* statement, int place, std::nullptr_t);
	template <class T>
	void Bind(sqlite3_stmt* statement, int place, const std::optional<T>& value) {
		if (value)
			Bind(statement, place, *value);
		else
			Bind(statement, place, nullptr);
	}
	[[noreturn]] void Fail() const;

	sqlite3* handle_ = nullptr;
	std::unique_ptr<Tidier> tidier_;  // none in memory
	std::unordered_map<const char*, sqlite3_stmt*> statements_;
};

}  // namespace server
