namespace Quarnel;

/// <summary>What the tips of rewards have in common: the line that tells how often a thing drops, shown in the campaign only.</summary>
public abstract class UIPopLootPanel : UIPopBasePanel
{
    public Label? labelName, labelOwnCount, labelInfo, labelDropRate;
    public Sprite? descBg;
    public bool showDropRate = true;        // as the layout has it

    /// <summary>The ground behind the description grows over the line and back.</summary>
    private protected void ShowDropRate(UICombatRewardDetail detail)
    {
        var show = detail.context == "campaign";
        if (show != showDropRate) Stretch(show);
        showDropRate = show;
        labelDropRate.Write(show ? UIUtility.GetLocal(detail.dropRateDesc) : "");
    }

    private protected void ShowOwnCount(int count, string text)
    {
        labelOwnCount.Write(text);
        labelOwnCount.Show(count > 0);
    }

    void Stretch(bool down)
    {
        if (descBg == null || labelDropRate == null) return;
        descBg.Anchors.Bottom.Offset += down ? -labelDropRate.Height : labelDropRate.Height;
        descBg.UpdateAnchors();
    }
}
