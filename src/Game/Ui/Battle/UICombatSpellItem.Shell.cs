namespace Quarnel;

/// <summary>The deploy screens make theirs from the fragment "DeploySpellCard".</summary>
public sealed partial class UICombatSpellItem : Component
{
    public Picture? icon;

    public bool Used => false;

    public void SetContent(HeroDef heroDef, SpellAbilityBot bot, ICombatSpellStateMachineProvider provider, bool enable) =>
        UIUtility.SetImage(icon, heroDef.GetPortrait(0));

    public void SetSpellActive(bool active) { }
}
