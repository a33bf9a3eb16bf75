/*
 * Carries a chest's contents and an optional callback, null by default.
 */
namespace Quarnel;

public sealed class UIChestRewardInfo
{
    public int gold, tocPoint;
    public List<UICombatReward> items = [];
    public Action? onConfirmed;
}
