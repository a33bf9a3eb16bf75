/*
 * Links one ability tile to whatever page holds it. SetInfo stores the ability and draws it; the
 * buttons wired in OnCreated read m_info at the moment of the click and pass it to the
 * IAbilityHost found above the tile. The host decides whether an upgrade happens, and the tile
 * plays its effect if the answer is true.
 */
namespace Quarnel;

/// <summary>Shows a unit's abilities, or the popup that tells about one.</summary>
public interface IAbilityHost
{
    void OnAbilityPress(UIHeroAbilityInfo? info) { }
    void OnButtonAbilityPreviewClicked(string id);

    /// <summary>Answers whether it has risen.</summary>
    bool OnButtonAbilityUpgradeClicked(UIHeroAbilityInfo ability) => false;
}

/// <summary>One ability on a unit's page.</summary>
public sealed class UIHeroAbilityPanelItem : Component
{
    public Picture? icon;
    public Label? labelLevel, labelName;
    public Button? buttonUpgrade, buttonPreview, btnTarget;
    public Node? selectTran;
    public UIHeroAbilityInfo? m_info;
    public string effectName = "", addAbilitySound = "hero_skills_add_click";

    public bool IsSelected => selectTran is { Active: true };

    public void SetInfo(UIHeroAbilityInfo? info)
    {
        // Null leaves the former ability in place, both drawn and stored.
        if (info is null) return;
        m_info = info;
        SetContent(info);
    }

    /// <summary>
    /// Draws without storing, so clicks still concern the ability last given to SetInfo.
    /// </summary>
    public void SetContent(UIHeroAbilityInfo info)
    {
        UIUtility.SetImage(icon, info.icon);
        UIUtility.SetLocal(labelName, info.displayName);
        labelLevel.Show(true);
        // Level 0 is written as 1; level 3 stays 3.
        labelLevel.Write(Math.Max(info.level, 1).ToString());
    }

    public void SetSelected(bool value) => selectTran.Show(value);
    public void ShowAddButton(bool inShow) => buttonUpgrade.Show(inShow);
    public void PlayLevelUpFX() => UIUtility.PlayUIFX(effectName, addAbilitySound, icon?.Node);

    public void HandleTargetClick()
    {
        // Marks this tile alone; the marks of other tiles are not cleared here.
        SetSelected(true);
        Node.GetUp<IAbilityHost>()?.OnAbilityPress(m_info);
    }

    protected override void OnCreated()
    {
        buttonUpgrade?.OnClick.Add(AskForUpgrade);
        buttonPreview?.OnClick.Add(() =>
        {
            if (m_info is not null) Node.GetUp<IAbilityHost>()?.OnButtonAbilityPreviewClicked(m_info.id);
        });
        btnTarget?.OnClick.Add(HandleTargetClick);
    }

    void AskForUpgrade()
    {
        // ButtonMgr is asked before anything else and can turn the press down, in which case not
        // even the warning appears.
        if (m_info is null || !ButtonMgr.Instance.NotifyButtonActivate("HeroAddAbility_" + m_info.id)) return;
        // With no host above, the comparison is null == true, which is false, so nothing plays.
        if (!m_info.upgradable) GameUI.Warn(m_info.unupgradableInfo);
        else if (Node.GetUp<IAbilityHost>()?.OnButtonAbilityUpgradeClicked(m_info) == true) PlayLevelUpFX();
    }
}
