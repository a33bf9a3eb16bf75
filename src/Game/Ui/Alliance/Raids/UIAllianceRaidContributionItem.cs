namespace Quarnel;

/// <summary>A member who has given towards a chapter.</summary>
public sealed class UIAllianceRaidContributionItem : Component
{
    public Node? memrberIcon;
    public Label? memerberName, memerberLevel, contributionValue, labelNum;
    public Picture? memberFrame;

    public void SetContent(UIAllianceMemerberRaidUnlockContributionInfo itemInfo)
    {
        labelNum.Write(itemInfo.contributionOrder.ToString());
        UIUtility.SetImage(memrberIcon, itemInfo.icon, "missing_texture");
        UIUtility.SetTexture(memberFrame, itemInfo.frameIcon, "missing_texture");
        memerberName.Write(itemInfo.name);
        contributionValue.Write(itemInfo.contribution.ToString());
        memerberLevel.Write(UIUtility.GetLocal("LEVEL_WITH_COLON") + itemInfo.level);
    }
}
