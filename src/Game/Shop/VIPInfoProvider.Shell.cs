/*
 * Holds the player it is constructed with and hands him back.
 */
namespace Quarnel;

public sealed partial class VIPInfoProvider(Player player)
{
    public Player Player => player;
}
