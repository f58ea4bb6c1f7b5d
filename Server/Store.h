#pragma once

#include "Platform/Json.h"

#include <functional>

struct sqlite3;

namespace Local {

/// What the server keeps: JSON documents by kind and id, in SQLite. What was written survives a kill.
/// It throws `std::runtime_error` when the database fails.
class Store {
public:
    /// Without a folder it lives in memory.
    explicit Store(const QString& folder);
    Store(const Store&) = delete;
    ~Store();

    /// Null if there is none.
    Json Get(const QString& kind, const QString& id) const;
    /// In the order of their ids.
    QList<Json> All(const QString& kind) const;
    void Put(const QString& kind, const QString& id, const Json& document);
    void Erase(const QString& kind, const QString& id);

    /// Keeps all that the work writes or, if it throws, nothing.
    void Transaction(const std::function<void()>& work);

private:
    QList<Json> Run(const char* statement, const QStringList& values = {}) const;

    sqlite3* _database = nullptr;
};

} // namespace Local
