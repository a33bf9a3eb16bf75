namespace Quarnel;

/// <summary>A tower that the fortress's next level brings or improves.</summary>
public sealed class UIFortressUpgradeItem : Component
{
    public Label? isNew, level;
    public Sprite? upgradeIcon;
    public Picture? icon;

    public void SetContent(UIFortressUpgradeTowerInfo info)
    {
        UIUtility.SetTexture(icon, info.icon, "missing_texture");
        isNew?.Node.Active = info.isNew;
        upgradeIcon?.Node.Active = info.isUpgrade;
        level?.Text = info.level.ToString();
    }
}
