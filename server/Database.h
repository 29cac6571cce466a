#pragma once

#include <chrono>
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

class FileLock;
class Tidier;

class DatabaseError : public std::runtime_error {
public:
	enum class Reason {
		Other,
		Busy,     // another program has locked the file, or wrote to it since this transaction began to read
		Full,     // the disk takes nothing more
		Damaged,  // only a copy helps
	};
	explicit DatabaseError(const std::string& message, Reason reason = Reason::Other)
		: std::runtime_error(message), reason(reason) {}

	Reason reason;
};

// One SQLite file. Statements are prepared once and kept by their text, which must be a literal.
//   for (Rows rows = database.Ask("SELECT id, name FROM accounts WHERE country = ?", country); rows.Next();)
//       Greet(rows.Integer(0), rows.Text(1));
class Database {
public:
	// Creates what is missing, and goes back to the latest whole copy when the file is damaged or gone. An empty path
	// keeps everything in memory.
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

	// All that is done from Begin() on is stored by Commit(), at once or not at all.
	void Begin();
	// Waits a while for another program that has locked the file; not again until it is free.
	void BeginToWrite();
	void Commit();
	void Rollback();
	bool HasBegun() const;

	// A part of it. Undone alone when it is left without Keep().
	class Step {
	public:
		explicit Step(Database& database);
		~Step();
		Step(const Step&) = delete;
		Step& operator=(const Step&) = delete;
		void Keep();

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
	[[noreturn]] void Fail();
	static DatabaseError::Reason ReasonOf(int code);
	void Open(const std::string& name);
	void Close();
	void Upgrade();
	void SetPatience(std::chrono::milliseconds patience);

	std::unique_ptr<FileLock> lock_;  // none in memory

	sqlite3* handle_ = nullptr;
	std::chrono::milliseconds patience_{};
	std::unique_ptr<Tidier> tidier_;  // none in memory
	std::unordered_map<const char*, sqlite3_stmt*> statements_;
};

}  // namespace server
