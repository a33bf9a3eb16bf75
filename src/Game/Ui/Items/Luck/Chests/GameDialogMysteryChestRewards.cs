/*
 * Lists what a mystery chest can yield, in one list for units and one for relics. SetContent picks
 * the hero or the other set of loot tables and writes the titles with their roll counts. Fill
 * turns a table into rewards and lets the list draw its rows from them by index.
 */
namespace Quarnel;

/// <summary>All that the Top Branch may yield.</summary>
public sealed class GameDialogMysteryChestRewards : UIReportLootBaseView
{
    public Button btnClose = null!;
    public Label label = null!, relicLabel = null!, title = null!;
    public UIWrapListHelper heroWrapList = null!, relicWrapList = null!;

    public void SetContent(MysteryChestData data, bool isHero)
    {
        UIUtility.SetLocal(title, "LUCKTREE/MYTHICAL_SPIRIT");
        UIUtility.SetLocal(label, isHero ? "CHEST/RANDOM_HERO_CHEST_TITLE" : "CHEST/RANDOM_OTHER_CHEST_TITLE");
        relicLabel.Text = isHero
            ? UIUtility.Format(UIUtility.GetLocal("CHEST/RANDOM_HERO_RELIC_CHEST_TITLE"), data.heroRelicRollTimes)
            : UIUtility.Format(UIUtility.GetLocal("CHEST/RANDOM_OTHER_RELIC_CHEST_TITLE"), data.otherRelicRollTimes);
        // The hero tables keep their own order, while the other ones are sorted.
        Fill(heroWrapList, isHero ? data.heroLoot : data.otherLoot, sort: !isHero);
        Fill(relicWrapList, isHero ? data.heroRelicLoot : data.otherRelicLoot, sort: !isHero);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose.OnClick.Add(() => Node.Active = false);
    }

    static void Fill(UIWrapListHelper list, string table, bool sort)
    {
        var rewards = SnapshotUtility.GetCombatRewardsFromLoots(table, makeCount: true, sort);
        // Assigned, not added, so a refill replaces the handler that held the former rewards. It
        // must be set before RefreshCount, which makes the list draw by the new count.
        list.OnRenderEvent = (row, index) =>
        {
            // Each row must carry a UIInventoryItemAll, or SetInfo fails on null.
            var tile = row.Get<UIInventoryItemAll>()!;
            tile.SetInfo(rewards[index]);
            tile.SetPressable(true);
        };
        list.RefreshCount(rewards.Count, resetPosition: true);
    }
}
