/*
 * Keeps JSON documents in a single SQLite table, keyed by kind and id. The public functions are
 * thin statements over `Run`, which prepares, binds and steps them, and turns SQLite's error codes
 * into exceptions.
 */
#include "Server/Store.h"

#include <QDir>
#include <sqlite3.h>
#include <stdexcept>

namespace Local {

Store::Store(const QString& folder)
{
    if (!folder.isEmpty())
        QDir().mkpath(folder);
    sqlite3_open(folder.isEmpty() ? ":memory:" : QFile::encodeName(folder + "/server.sqlite").constData(), &_database);
    sqlite3_busy_timeout(_database, 5000);
    try {
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
        Run("CREATE TABLE IF NOT EXISTS documents (kind TEXT, id TEXT, json TEXT, PRIMARY KEY (kind, id))");
        // SQLite can open a write-protected file without an error, and creating a table that
        // already exists writes nothing, so this has to be checked explicitly.
        if (sqlite3_db_readonly(_database, "main") == 1)
            throw std::runtime_error("server.sqlite is read-only");
    } catch (const std::runtime_error& error) {
        throw std::runtime_error("cannot keep accounts in " + folder.toStdString() + ": " + error.what());
    }
}

Store::~Store()
{
    sqlite3_close(_database);
}

Json Store::Get(const QString& kind, const QString& id) const
{
    return Run("SELECT json FROM documents WHERE kind = ? AND id = ?", {kind, id}).value(0);
}

QList<Json> Store::All(const QString& kind) const
{
    return Run("SELECT json FROM documents WHERE kind = ? ORDER BY id", {kind});
}

void Store::Put(const QString& kind, const QString& id, const Json& document)
{
    Run("INSERT OR REPLACE INTO documents VALUES (?, ?, ?)", {kind, id, document.WriteText()});
}

void Store::Erase(const QString& kind, const QString& id)
{
    Run("DELETE FROM documents WHERE kind = ? AND id = ?", {kind, id});
}

void Store::Transaction(const std::function<void()>& work)
{
    // SQLite can't nest `BEGIN`. It stays outside the `try`, so that a nested call throws without
    // rolling back the outer transaction itself.
    Run("BEGIN");
    try {
        work();
        Run("COMMIT");
    } catch (...) {
        // Doesn't use `Run`, because an exception from it would replace the one being handled.
        sqlite3_exec(_database, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

// Only the first column of each row is read, and it is parsed as JSON.
QList<Json> Store::Run(const char* statement, const QStringList& values) const
{
    sqlite3_stmt* prepared = nullptr;
    sqlite3_prepare_v2(_database, statement, -1, &prepared, nullptr);
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> owner(prepared, sqlite3_finalize);
    if (!prepared)
        throw std::runtime_error(sqlite3_errmsg(_database));
    for (int i = 0; i < values.size(); ++i) {
        const auto value = values[i].toUtf8();
        // Parameters count from 1. `SQLITE_TRANSIENT` makes SQLite copy the text, because `value`
        // is destroyed before the statement runs.
        sqlite3_bind_text(prepared, i + 1, value.constData(), static_cast<int>(value.size()), SQLITE_TRANSIENT);
    }
    QList<Json> rows;
    int state = 0;
    while ((state = sqlite3_step(prepared)) == SQLITE_ROW)
        rows.append(Json::Read(reinterpret_cast<const char*>(sqlite3_column_text(prepared, 0))));
    if (state != SQLITE_DONE)
        throw std::runtime_error(sqlite3_errmsg(_database));
    return rows;
}

} // namespace Local
