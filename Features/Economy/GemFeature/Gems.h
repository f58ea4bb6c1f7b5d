#pragma once

/// For what is paid on the device alone. What the back end keeps is paid by `ServerBalance`.
namespace Gems {

/// The balance, less what has been spent and is not booked yet.
int AtHand();

/// Says whether there were enough. If not, the player is told.
bool Pay(int price);

} // namespace Gems
