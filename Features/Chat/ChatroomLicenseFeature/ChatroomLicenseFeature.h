#pragma once

#include "Features/Contexts.h"

#include <QString>

struct ChatLicense;

/// Keeps a moderator's answer to the request to chat, where other moderators can read it.
struct ChatroomLicenseFeature : Feature {
    ChatroomLicenseFeature();

    /// As the user data hold it.
    static QString TextOf(const ChatLicense& license);
};
