/*
 * Fills one row of a board from an alliance's rank info and decides which of two rank labels is
 * seen.
 */
namespace Quarnel;

/// <summary>An alliance on a board. The best have their rank in greater figures.</summary>
public sealed class UIAllianceRankItem : Component
{
    public Picture? iconValue;
    public Picture? iconFrameValue;
    public Label? allianceName, labelPower, rankValue, rankValueEx;
    public int TOP_NUM = 3;

    public bool SetContent(UIAllianceRankInfo? itemInfo)
    {
        if (itemInfo is null) return false;
        allianceName.Write(itemInfo.allianceName);
        UIUtility.SetTexture(iconValue, itemInfo.allianceIcon, "missing_texture");
        labelPower.Write(UIUtility.NumFormat(itemInfo.conqueringPower));
        var isTop = rankValueEx is not null && itemInfo.rank <= TOP_NUM;
        rankValueEx.Show(isTop);
        // With TOP_NUM at 3, rank 3 shows rankValueEx and rank 4 shows rankValue. A layout without
        // rankValueEx uses the plain label for each rank above 0.
        rankValue.Show(rankValueEx is null ? itemInfo.rank > 0 : !isTop);
        rankValueEx.Write(itemInfo.rank.ToString());
        rankValue.Write(UIUtility.NumFormat(itemInfo.rank));
        // An empty frame name leaves the picture as it stands, instead of showing missing_texture.
        if (itemInfo.allianceFrame != "") UIUtility.SetTexture(iconFrameValue, itemInfo.allianceFrame, "missing_texture");
        return true;
    }
}
