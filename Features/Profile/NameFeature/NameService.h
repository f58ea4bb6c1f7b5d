#pragma once

#include "Engine/SceneObject.h"

/// The names of those who have none of their own.
class NameService : public SceneObject, public Singleton<NameService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// They separate the fields of records that hold names, those of groups too.
    static inline const QStringList CanNotBeIncludedInNames{"|", ",", "/", "%", "┼", "æ", "*", "^", "_", "-", "ô", "§", "║", ":"};

    // For the computer, when it is presented as a person.

    QStringList BotNames{"رضا", "علی", "محمد", "حسین", "امیر", "مهدی", "سعید", "بهرام", "کامران", "فرهاد", "داریوش", "آرش", "سینا", "پویا",
        "نیما", "حمید", "مجید", "بابک", "Amir", "Reza", "Omid", "Kian", "Navid", "Yousef"};
    QStringList FemaleBotNames{"مریم", "زهرا", "سارا", "نرگس", "شیرین", "لیلا", "مینا", "الهام", "نسرین", "پریسا", "مهسا", "نازنین", "رویا",
        "سمیرا", "آیدا", "گلنار", "هدیه", "ترانه", "Sara", "Nazanin", "Mina", "Parisa", "Layla", "Shirin"};
};
