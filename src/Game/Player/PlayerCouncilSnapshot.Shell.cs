namespace Quarnel;

public sealed partial class PlayerCouncilSnapshot(Player owner)
{
    public Player Owner => owner;
}
