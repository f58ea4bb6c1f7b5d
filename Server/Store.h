#pragma once

#include "Platform/Json.h"

#include <functional>

struct sqlite3;

namespace Local {

/// The server's database. It stores JSON documents by kind and id, in SQLite. Data on disk isn't lost if the process is killed. All
/// functions throw `std::runtime_error` if the database fails.
class Store {
public:
    /// If `folder` is empty, the data is only kept in memory.
    explicit Store(const QString& folder);
    Store(const Store&) = delete;
    ~Store();

    /// Returns the document, or null if there is none.
    Json Get(const QString& kind, const QString& id) const;
    /// Returns all documents of this kind, sorted by id.
    QList<Json> All(const QString& kind) const;
    void Put(const QString& kind, const QString& id, const Json& document);
    void Erase(const QString& kind, const QString& id);

    /// Runs `work`. If it throws, everything that it has written is discarded.
    void Transaction(const std::function<void()>& work);

private:
    QList<Json> Run(const char* statement, const QStringList& values = {}) const;

    sqlite3* _database = nullptr;
};

} // namespace Local
