/*
 * Shows an ability's icon and level, and on a click has the GameScreenDeployNew above it open a
 * panel for the ability last set.
 */
namespace Quarnel;

/// <summary>An icon in the strip of an army's abilities; a click tells more.</summary>
public sealed class UICombatDeployAbilityItem : Component
{
    public Picture abilityIcon = null!;
    public Button abilityButton = null!;
    public Label level = null!;

    UIHeroAbilityInfo? m_info;

    protected override void OnCreated() => abilityButton.OnClick.Add(() =>
    {
        // A click before the first SetContent finds no info and does nothing.
        if (m_info is not null) Node.GetUp<GameScreenDeployNew>()?.ShowPopPanel(m_info);
    });

    public void SetContent(UIHeroAbilityInfo info)
    {
        m_info = info;
        UIUtility.SetImage(abilityIcon, info.icon, "missing_texture");
        level.Text = info.level.ToString();
        // The command ability shows no level, though its text is still written.
        level.Show(info.slot != (int)AbilitySlot.AS_Command);
    }
}
