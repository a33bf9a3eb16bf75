namespace Quarnel;

/// <summary>The player's card of the deploy screen binds it as "awakeningAbility" once it has a layout.</summary>
public sealed partial class UIHeroAwakeningAbilitySelect : Component
{
    public void SetContent(List<AwakeningTrialAbility> abilities, string heroId, Hero? heroInfo) => Unbuilt.Note("UIHeroAwakeningAbilitySelect.SetContent");
}
