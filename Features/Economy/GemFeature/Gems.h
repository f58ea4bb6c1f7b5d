#pragma once

/// For what is paid on the device alone. What the back end keeps is paid by `ServerBalance`.
namespace Gems {

/// Says whether they are paid. If there are too few, the player is told; a double tap pays once.
bool PayOrSayWhy(int price);

} // namespace Gems
