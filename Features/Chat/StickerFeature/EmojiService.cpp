#include "Features/Chat/StickerFeature/EmojiService.h"

EmojiService::EmojiService(QQuickItem* parent) : SceneObject(parent)
{
    EmojiViews = {};
}
