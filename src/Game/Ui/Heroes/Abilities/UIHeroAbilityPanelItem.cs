namespace Quarnel;

/// <summary>One ability on a unit's page.</summary>
public sealed class UIHeroAbilityPanelItem : Component
{
    public Picture? icon;
    public Label? labelLevel, labelName;
    public Button? buttonUpgrade, buttonPreview, btnTarget;
    public Node? rootLocked, selectTran;
    public UIHeroAbilityInfo? m_info;
    public string effectName = "", addAbilitySound = "hero_skills_add_click";

    public bool IsSelected => selectTran is { Active: true };

    public void SetInfo(UIHeroAbilityInfo? info)
    {
        if (info is null) return;
        m_info = info;
        SetContent(info);
    }

    public void SetContent(UIHeroAbilityInfo info)
    {
        UIUtility.SetImage(icon, info.icon);
        UIUtility.SetLocal(labelName, info.displayName);
        labelLevel.Show(true);
        labelLevel.Write(Math.Max(info.level, 1).ToString());
        rootLocked.Show(false);
    }

    public void SetSelected(bool value) => selectTran.Show(value);
    public void ShowAddButton(bool inShow) => buttonUpgrade.Show(inShow);
    public void PlayLevelUpFX() => UIUtility.PlayUIFX(effectName, addAbilitySound, icon?.Node);

    public void HandleTargetClick()
    {
        SetSelected(true);
        Node.SendUp("OnAbilityPress", m_info);
    }

    protected override void OnCreated()
    {
        buttonUpgrade?.OnClick.Add(AskForUpgrade);
        buttonPreview?.OnClick.Add(() => Node.SendUp("OnButtonAbilityPreviewClicked", m_info?.id));
        btnTarget?.OnClick.Add(HandleTargetClick);
    }

    void AskForUpgrade()
    {
        if (m_info is null || !ButtonMgr.Instance.NotifyButtonActivate("HeroAddAbility_" + m_info.id)) return;
        if (m_info.upgradable) Node.SendUp("OnButtonAbilityUpgradeClicked", this);
        else GameUI.Warn(m_info.unupgradableInfo);
    }
}
