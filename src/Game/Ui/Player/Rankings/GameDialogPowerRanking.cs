/*
 * Shows the power ranking through a wrapping list that asks for its items by index. OnOpen
 * subscribes and sends the request through Ask; when the reply comes, UpdateRankListView sets the
 * count, and UpdateItem fills each item from PowerRankMgr.
 */
namespace Quarnel;

/// <summary>The strongest players, as a page of the events.</summary>
public sealed class GameDialogPowerRanking : RankingView
{
    public Label? ratingValue;
    public UIWrapListHelper? warpListView;

    protected override PlayerRankType Type => PlayerRankType.PRT_POWER;

    public bool OnOpen()
    {
        Ask();
        return true;
    }

    protected override void OnCreated()
    {
        ratingValue.Write(UIUtility.GetLocal("POWER_WITH_COLON"));
        // The renderer is set before any count, so no item is asked for without it.
        warpListView?.OnRenderEvent = UpdateItem;
        warpListView?.RefreshCount(0, resetPosition: true);
    }

    public override void UpdateRankListView()
    {
        var count = PowerRankMgr.Instance.GetPowerRankList.Count;
        warpListView?.RefreshCount(count, resetPosition: true);
        emptyMark.Show(count == 0);
    }

    protected override void OverrideData() => warpListView?.RefreshCurrentPage();

    static void UpdateItem(Node item, int index)
    {
        // An index past the end of the list leaves the item as it is.
        if (PowerRankMgr.Instance.GetPowerRankList.ElementAtOrDefault(index) is not { } player) return;
        item.Name = $"rank_{index}";
        item.Get<UIPowerRankingListItem>()?.SetContent(player);
    }
}
