/*
 * Lists the steps of the level package with their rewards, and tells callers through RedDot
 * whether a buyer has steps left. Both rest on Owner, which is null unless the local player holds
 * at least one package item. Without an owner the rows still appear, but none of them can be
 * claimed.
 */
namespace Quarnel;

/// <summary>What the level package brings at each level.</summary>
public sealed class GameDialogLevelPackage : Component, IGameDialog
{
    public Button? btnClose;
    public Template? itemPrefab;
    public Grid? grid;
    public ScrollView? scrollView;
    public Label? titleLabel, packDesc;

    /// <summary>The local player, if he has bought the package.</summary>
    static Player? Owner =>
        PlayerMgr.GetLocalPlayer() is { } player && player.GetItem(MgrResLevelPackage.Item) is { number: > 0 } ? player : null;

    /// <summary>
    /// Compares ids only, not levels: with steps 1, 2 and 3 and levelPackages holding 1 and 2, step
    /// 3 keeps the dot on. A player without the package gets none.
    /// </summary>
    public static bool RedDot() => Owner is { } owner && MgrResLevelPackage.s_levelRes.Keys.Except(owner.levelPackages).Any();

    public static void HandlePurchaseEventClaimReward(List<GameThingInfo> rewards) => GameUI.OpenDialog("GameThingGains", new UIGameThingGainsSnapshot
    {
        title = "LEVEL_PACKAGE_REWARD_CONFIRM_TITLE",
        desc = "LEVEL_PACKAGE_REWARD_CONFIRM_DESC",
        items = [.. rewards.Select(static reward => UIGameThingGainInfo.Of(reward, playerIsUpdated: true))],
    });

    public static void Close() => GameUI.CloseDialog("LevelPackage");

    /// <summary>
    /// The argument is only tested for null, its content is not read. False also comes back when
    /// the level table is empty.
    /// </summary>
    public bool OnOpen(object? passby) => passby is not null && SetInfo();

    public bool SetInfo()
    {
        if (MgrResLevelPackage.s_levelRes.Count == 0) return false;
        var owner = Owner;
        RowList.Fill(grid, itemPrefab, MgrResLevelPackage.s_levelRes.Values.OrderBy(static step => step.id),
            (UILevelPackageItem row, ResLevelPackage step) =>
            {
                var isClaimed = owner?.levelPackages.Contains(step.id) ?? false;
                var info = new ItemLevelPackageInfo { id = step.id, claimDesc = step.claimDesc, rewards = step.rewards, claimed = isClaimed };
                // A null owner makes the level comparison false. An owner at level 10 can claim
                // the steps up to and including level 10 that he has not claimed yet.
                row.SetInfo(info, canClaim: !isClaimed && owner?.level >= step.level, step.level);
            }, scrollView);
        return true;
    }

    protected override void OnCreated()
    {
        UIUtility.SetLocal(titleLabel, "LEVEL_PACKAGE_TITLE");
        UIUtility.SetLocal(packDesc, "LEVEL_PACKAGE_DESC");
        btnClose?.OnClick.Add(Close);
    }
}
