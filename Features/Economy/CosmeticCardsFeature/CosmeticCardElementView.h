#pragma once

#include <QPointF>
#include <QSizeF>
#include <QtQml/qqmlregistration.h>
#include <QUrl>

/// One piece that card faces are made of, such as a set of numerals.
class CosmeticCardElementView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Type type MEMBER MyType)
    Q_PROPERTY(int pieceId MEMBER Id)
    Q_PROPERTY(QList<QUrl> images MEMBER MyImages)
    Q_PROPERTY(QSizeF customRectSize MEMBER CustomRectSize)
    Q_PROPERTY(QPointF customImagePosition MEMBER CustomImagePosition)

public:
    enum Type { Background, NumberSet, PictureSet, SuitSet };
    Q_ENUM(Type)

    explicit CosmeticCardElementView(QObject* parent = nullptr) : QObject(parent) { Views.append(this); }
    ~CosmeticCardElementView() override { Views.removeOne(this); }

    /// The piece, or the default one of its type if there is no such id.
    static const CosmeticCardElementView* Find(Type type, int id);

    Type MyType = Background;
    /// The default piece of each type has id 0.
    int Id = 0;
    /// In the order that the card view expects of the type.
    QList<QUrl> MyImages;
    /// Size and place of the picture on Jack, Queen and King.
    QSizeF CustomRectSize;
    QPointF CustomImagePosition;

private:
    static inline QList<CosmeticCardElementView*> Views;
};
