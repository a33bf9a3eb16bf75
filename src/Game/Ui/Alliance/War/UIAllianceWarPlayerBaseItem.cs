/*
 * Shows houses in the war tab, from a plain crest to a score, a war's outcome or an opponent to
 * choose. Each SetContent overload writes its own part and leaves the rest to the overload for the
 * base info. A tap on an opponent goes up to UIAllianceWarView.
 */
namespace Quarnel;

/// <summary>A house with its crest.</summary>
public class UIAllianceWarPlayerBaseItem : Component
{
    public Picture? icon, frame;
    public Label? allianceName;

    public void SetContent(UIAllianceWarAllianceBaseInfo? info)
    {
        if (info is null) return;
        UIUtility.SetImage(icon, info.icon, "missing_texture");
        if (info.frame != "") UIUtility.SetImage(frame, info.frame);
        frame.Show(info.frame != "");
        allianceName.Write(info.name);
    }
}

/// <summary>A house with what it has gathered.</summary>
public class UIAllianceWarAllianceItem : UIAllianceWarPlayerBaseItem
{
    public Label? pointRate;

    public void SetContent(UIAllianceWarAllianceDetailInfo? info)
    {
        if (info is null) return;
        // The cast picks the base overload; without it this method would call itself without end.
        SetContent((UIAllianceWarAllianceBaseInfo)info);
        // Points above the goal are capped: 120 of 100 reads 100/100. With no goal, the plain 120
        // is written.
        pointRate.Write(info.totalPoint >= 1 ? $"{Math.Min(info.capturePoint, info.totalPoint)}/{info.totalPoint}" : $"{info.capturePoint}");
    }
}

/// <summary>
/// Adds the outcome to the score: just one of the two nodes shows.
/// </summary>
public sealed class UIAllianceWarEndItem : UIAllianceWarAllianceItem
{
    public Node? victoryObj, defeatObj;

    public void SetContent(UIAllianceWarEndInfo? info)
    {
        if (info is null) return;
        SetContent((UIAllianceWarAllianceDetailInfo)info);
        victoryObj.Show(info.result);
        defeatObj.Show(!info.result);
    }
}

/// <summary>A house to choose.</summary>
public sealed class UIAllianceWarOpponentItem : UIAllianceWarPlayerBaseItem
{
    public Button? iconBtn;
    public Label? rating, power, bonus;

    UIAllianceWarOpponentInfo? m_info;

    public void SetContent(UIAllianceWarOpponentInfo? info)
    {
        if (info is null) return;
        // Kept for Choose, which hands the whole info to the view; it is null until a house has
        // been set.
        m_info = info;
        SetContent((UIAllianceWarAllianceBaseInfo)info);
        rating.Write(info.rating.ToString());
        power.Write(info.power.ToString());
        bonus.Write(info.bonus);
    }

    protected override void OnCreated() => iconBtn?.OnClick.Add(Choose);

    void Choose() => Node.GetUp<UIAllianceWarView>()?.OnOpponentClicked(m_info);
}
