/*
 * Draws a reward tile with its amount and, if asked, its place. The longer SetInfo calls the
 * shorter one, which lets the base class draw, then corrects the amount and hides the place label.
 * The place is shown only after that, so the order of these steps matters.
 */
namespace Quarnel;

/// <summary>The usual tile of a reward list. It tells the number of single things too, and a place in a ranking.</summary>
public sealed class UIRewardItemDefault : UIInventoryItemAll
{
    static readonly Vector4 RED = Colours.Parse("F0806A");

    public Label? indexLabel;

    /// <summary>
    /// Taken from the label before it is first coloured, so a tile that showed a red reward can
    /// return to its own colour.
    /// </summary>
    Vector4? m_plainColour;

    public override void SetInfo(UIGameThingInfo? reward, bool showIndex, int index)
    {
        SetInfo(reward);
        // CreateRewards counts places from 1, so 0 means no place.
        if (indexLabel == null || !showIndex || index == 0) return;
        (indexLabel.Text, indexLabel.Color) = (index.ToString(), PowerRankMgr.GetColor(index, Vector4.One));
        indexLabel.Node.Active = true;
    }

    public override void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        base.SetInfo(reward);
        if (labelQuantity != null) ShowAmount(labelQuantity, reward);
        indexLabel.Show(false);
    }

    void ShowAmount(Label label, UIGameThingInfo reward)
    {
        var isHidden = reward.context == QUESTION_MARK;
        label.Text = isHidden ? Masked(reward.count) : reward.count < 1 ? "0" : UIUtility.StatsFormat(reward.count);
        // Below 1 the label is hidden, but for guardian and raid it stays as the base class left
        // it.
        if (isHidden || reward.count >= 1) label.Node.Active = true;
        else if (reward.context is not ("guardian" or "raid")) label.Node.Active = false;
        var plain = m_plainColour ??= label.Color;
        label.Color = reward.context == "red" ? RED : plain;
        // Comes last to hide the number whatever the count was.
        if (reward.itemType == UIItemType.HeroPromo) label.Node.Active = false;
    }
}
