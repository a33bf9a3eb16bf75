/*
 * Shows and hides the tip for a strongbox compartment, which passes itself in while it is held.
 * One DetailOf turns the compartment's switches into an item, and the other describes a plain
 * GameThing.
 */
namespace Quarnel;

/// <summary>The tips of the strongbox.</summary>
public sealed partial class GameScreenPlayer
{
    public void OnBankItemShowTips(UIBankResItem? item)
    {
        if (item is { pvpRating: false }) GameUI.Common?.ShowItemTips(Node.LocalPosition, DetailOf(item));
    }

    public void OnBankItemHideTips() => GameUI.Common?.HideToolTips(null);

    /// <summary>
    /// The first switch that is set wins, and gameThingType counts only when none is.
    /// </summary>
    static UICombatRewardDetail? DetailOf(UIBankResItem item) => item switch
    {
        { pveTicket: true } => SnapshotUtility.GetRewardDetail(GameCore.Configuration["Raid Ticket Item"]),
        { challengeTicket: true } => SnapshotUtility.GetRewardDetail(GameCore.Configuration["Challenge Ticket Item"]),
        { goldKey: true } => SnapshotUtility.GetRewardDetail("ChestGoldKey"),
        _ => DetailOf(item.gameThingType),
    };

    static UICombatRewardDetail DetailOf(GameThing thing)
    {
        var detail = new UICombatRewardDetail();
        SnapshotUtility.GtToCombatReward(new() { thing = thing, count = 0, key = "" }, detail);
        // Needs the conversion above, which fills detail.name, the stem of the text key.
        detail.description = UIUtility.GetLocal(thing == GameThing.GameExp ? "GAMETHING/PLAYER_EXP_DESC" : detail.name + "_DESC");
        detail.ownCount = PlayerMgr.GetLocalPlayer()?.GetAmount(thing) ?? 0;
        return detail;
    }
}
