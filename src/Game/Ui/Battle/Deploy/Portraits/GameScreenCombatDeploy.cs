/*
 * Passes the provider's heroes to one portrait panel and carries selections both ways. A held
 * portrait calls OnPlayerPanelHeroSelected, which asks the provider to select the army; SetHero
 * hands a selection to the panel, with the id turned to text because portraits are matched by
 * string.
 */
namespace Quarnel;

/// <summary>A plainer deploy screen, with a row of portraits in place of the cards.</summary>
public sealed class GameScreenCombatDeploy : DeployScreen
{
    public UICombatDeployHeroPanel? playerArmy;

    protected override void OnCreated()
    {
        // The provider is looked up at the click, so one handler serves whichever is current then.
        buttonStart?.OnClick.Add(() => m_deployInfoProvoider?.FinishDeploy());
        buttonBack?.OnClick.Add(() => m_deployInfoProvoider?.TurnBack());
    }

    protected override void Take(ICombatDeployInfoProvider provider)
    {
        playerArmy?.CreateHeros(provider.GetArmyHeros(playerArmy.isPlayer));
        SetCost(provider);
        // Without info both popups hide, even though pressed is true.
        SetHero(0, null, pressed: true);
    }

    protected override void SetHero(int id, UIArmyAbilityInfo? info, bool pressed) =>
        playerArmy?.HandleHeroSelect(id.ToString(), info, pressed);

    protected override void HandleOnArmyDeployEffectChange(int id, List<string> effects) =>
        playerArmy?.SetHeroDeployEffects(id.ToString(), effects);

    /// <param name="id">Empty when the portrait is let go.</param>
    public void OnPlayerPanelHeroSelected(string id)
    {
        if (int.TryParse(id, out var armyId)) m_deployInfoProvoider?.SelectArmy(armyId);
        else SetHero(0, null, pressed: true);
    }
}
