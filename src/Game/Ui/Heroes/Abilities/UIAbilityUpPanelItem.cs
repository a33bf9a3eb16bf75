namespace Quarnel;

/// <summary>An ability with its old and its new level.</summary>
public sealed class UIAbilityUpPanelItem : Component
{
    public Picture? icon;
    public Label? lvFromLabel, lvToLabel;

    public void SetContent(AbilityUpgradeStruct info)
    {
        UIUtility.SetImage(icon, info.icon, UIUtility.ABILITY_ICON_DEFAULT);
        lvFromLabel.Write(info.fromLv.ToString());
        lvToLabel.Write(info.toLv.ToString());
    }
}
