/*
 * Shows one awakening's icon, title and description, and keeps its type for
 * UIHeroAwakeningAbilitySelect to read when the toggle changes.
 */
namespace Quarnel;

/// <summary>One awakening to choose.</summary>
public sealed class UIHeroAwakeningIconSelectHelper : Component
{
    public Picture? abilityIcon;
    public Label? titleLabel, abilityLabel;
    public Toggle btnTarget = null!;

    /// <summary>
    /// Stays empty until SetInfo gets an ability, and an empty type is not accepted as a choice.
    /// </summary>
    public string type { get; private set; } = "";

    public void SetInfo(AwakeningTrialAbility? info)
    {
        if (info is null) return;
        type = info.awakeningType;
        UIUtility.SetImage(abilityIcon, info.abilityIcon, "missing_texture");
        titleLabel.Write(info.abilityTitle);
        abilityLabel.Write(info.abilityDesc);
    }
}
