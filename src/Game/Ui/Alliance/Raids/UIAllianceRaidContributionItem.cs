/*
 * Shows who has given towards a chapter, one row for each giver. Fill numbers the givers by their
 * place in the list and hands them to RowList, which has SetContent write each row.
 */
namespace Quarnel;

/// <summary>A member who has given towards a chapter.</summary>
public sealed class UIAllianceRaidContributionItem : Component
{
    public Node? memrberIcon;
    public Label? memerberName, memerberLevel, contributionValue, labelNum;
    public Picture? memberFrame;

    /// <summary>Who has given most stands first.</summary>
    /// <param name="none">Says that nobody has given yet.</param>
    public static void Fill(Grid? list, Template? row, List<UIAllianceMemerberRaidUnlockContributionInfo> givers, ScrollView? view, Label? none)
    {
        none.Show(givers.Count == 0);
        // Nothing is sorted here, so the list must arrive with the greatest giver first. The rank
        // has to be stored before the rows are filled, since SetContent prints it: index 0 becomes
        // 1.
        foreach (var (index, giver) in givers.Index()) giver.contributionOrder = index + 1;
        RowList.Fill(list, row, givers, static (UIAllianceRaidContributionItem item, UIAllianceMemerberRaidUnlockContributionInfo giver) => item.SetContent(giver), view);
    }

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
