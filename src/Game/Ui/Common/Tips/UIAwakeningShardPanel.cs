/*
 * Fills the tip of a shard from either of two records. Both SetInfo overloads pass plain fields to
 * Show, which writes the labels, the two pictures and the quality colour. A null detail is
 * ignored, so the panel keeps what it showed before.
 */
namespace Quarnel;

/// <summary>The tip of a shard of such a scroll.</summary>
public sealed class UIAwakeningShardPanel : UIPopBasePanel
{
    public Node? iconShardHero;
    public Label? labelName, labelCost, labelInfo;
    public Node? iconShardFrame;
    public Sprite? sprite;                  // coloured by quality

    public void SetInfo(UIAwakeningShardDetail? detail)
    {
        if (detail is not null) Show(detail.name, detail.desc, detail.value, detail.iconHero, detail.iconFrame, detail.colorRank);
    }

    public void SetInfo(UICombatRewardDetail? detail)
    {
        // A reward's name is a key and is translated here, while the shard's own record is written
        // as it comes.
        if (detail is not null) Show(UIUtility.GetLocal(detail.name), detail.description, detail.price, detail.icon, detail.frameIcon, detail.colorRank);
    }

    void Show(string? name, string? info, int cost, string? hero, string? frame, int colorRank)
    {
        labelName.Write(name);
        labelInfo.Write(info);
        labelCost.Write(cost.ToString());
        // A cost of 0 or less hides the label.
        labelCost.Show(cost > 0);
        Picture(iconShardHero, hero);
        Picture(iconShardFrame, frame);
        if (sprite != null) sprite.Color = UIUtility.GetItemFragmentColor(colorRank);
    }
}

public sealed class UIAwakeningShardDetail
{
    public string? id, name, iconHero, iconFrame;
    public int colorRank;
    public string? desc;
    public int value;
}
