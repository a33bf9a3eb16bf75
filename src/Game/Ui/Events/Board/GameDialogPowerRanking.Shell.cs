/*
 * Answers that the ranking was not filled and that there are no rewards.
 */
namespace Quarnel;

public sealed partial class GameDialogPowerRanking : Component
{
    public bool OnOpen() => false;
}

public sealed partial class PowerRankMgr
{
    public object? Rewards => null;
}
