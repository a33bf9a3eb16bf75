namespace Quarnel;

/// <summary>The usual tile of a reward list. It tells the number of single things too, and a place in a ranking.</summary>
public sealed class UIRewardItemDefault : UIInventoryItemAll
{
    public Label? indexLabel;

    Vector4? m_plainColour;

    public override void SetInfo(UIGameThingInfo? reward, bool showIndex, int index)
    {
        SetInfo(reward);
        if (indexLabel == null || !showIndex || index == 0) return;
        indexLabel.Text = index.ToString();
        indexLabel.Color = PowerRankMgr.GetColor(index, Vector4.One);
        indexLabel.Node.Active = true;
    }

    public override void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        base.SetInfo(reward);
        if (labelQuantity != null)
        {
            m_plainColour ??= labelQuantity.Color;
            RewardTiles.WriteAmount(labelQuantity, reward, QUESTION_MARK, m_plainColour.Value);
            if (reward.itemType == UIItemType.HeroPromo) labelQuantity.Show(false);
        }
        indexLabel.Show(false);
    }
}
