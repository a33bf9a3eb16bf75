/*
 * Draws one row of the main view's list, which is either the alliance's level or a member.
 * UIAllianceItem shows the fitting child and hides the other on each call, so the same row can be
 * filled with either kind. UIAllianceLevelItem draws the values worked out by
 * UIAllianceMainView.GetLevelInfo, and its donate and info buttons look for that view above them
 * when clicked.
 */
namespace Quarnel;

/// <summary>A line of the main view's list: the alliance's level first, then its members.</summary>
public sealed class UIAllianceItem : Component
{
    public UIAllianceLevelItem? allianceLevelItem;
    public UIAllianceMemberItemBase? memberItem;
    public bool isMember;

    public void SetContent(UIAllianceItemInfo info)
    {
        isMember = info.isMemberInfo;
        memberItem.Show(isMember);
        allianceLevelItem.Show(!isMember);
        if (isMember) memberItem?.SetContent(info.memberInfo);
        else allianceLevelItem?.SetContent(info.levelInfo);
    }
}

/// <summary>How far it is to the next level, and what can be done for it.</summary>
public sealed class UIAllianceLevelItem : Component
{
    public Label? levelInfo, progressValue;
    public Slider? progressBar;
    public Button? btnDonate, btnLevelup, btnInfo;
    public Vector4 fillExpColor, fillDonateColor;

    public bool SetContent(UIAllianceLevelItemInfo? itemInfo)
    {
        // False tells the caller that nothing was drawn and the old values still stand.
        if (itemInfo is null) return false;
        levelInfo.Write(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/LEVEL_LABEL"), itemInfo.level));
        btnDonate.Show(itemInfo.enableDonate);
        // Donate and level-up take turns: the first appears once the experience is complete, the
        // second before that and on the last level, where it is disabled.
        btnLevelup.Show(!itemInfo.enableDonate);
        btnLevelup?.Enabled = !itemInfo.disableLevel;
        btnInfo?.Enabled = !itemInfo.disableLevel;
        progressBar?.Filling?.Color = itemInfo.enableDonate ? fillDonateColor : fillExpColor;
        progressBar?.Value = itemInfo.progressValue;
        progressValue.Write($"{itemInfo.curValue}/{itemInfo.maxValue}");
        return true;
    }

    protected override void OnCreated()
    {
        btnDonate?.OnClick.Add(() => Node.GetUp<UIAllianceMainView>()?.HandleAllianceLevelDonate());
        btnInfo?.OnClick.Add(() => Node.GetUp<UIAllianceMainView>()?.HandleAllianceLevelInfo());
        // This button sends nothing; it only explains how a level is gained.
        btnLevelup?.OnClick.Add(static () => GameUI.MessageBox(UIUtility.GetLocal("ALLIANCE/LEVELUP_INSTRUCTION"), UIUtility.GetLocal("ALLIANCE/LEVELUP")));
    }
}
