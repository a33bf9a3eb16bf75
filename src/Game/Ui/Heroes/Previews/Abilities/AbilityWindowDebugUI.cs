/*
 * Lets a model and an ability be typed in and played on the scene's AbilityWindow. The buttons
 * create the hero first and then fire, and both do nothing while no window has been found.
 */
namespace Quarnel;

/// <summary>For those who work on abilities: any model plays any of them.</summary>
public sealed class AbilityWindowDebugUI : Component
{
    public TextInput inputAbility = null!, inputModel = null!;
    public Button buttonCreate = null!, buttonFire = null!;

    AbilityWindow? m_abilityWindow;
    bool m_initialized;

    public void CreateHero() => m_abilityWindow.OrNone()?.CreateHero(inputModel.Value, null, inputAbility.Value);

    public void FireAbility() => m_abilityWindow.OrNone()?.FireAbility();

    protected override void OnCreated()
    {
        inputAbility.Value = "Brann_Maul";
        inputModel.Value = "RIG_hc0012";
        buttonCreate.OnClick.Add(CreateHero);
        buttonFire.OnClick.Add(FireAbility);
    }

    protected override void OnFirstFrame() => m_abilityWindow = SoleViewer<AbilityWindow>.Current;

    protected override void OnFrame()
    {
        // Waits until the game core is ready, then switches to the empty screen once and never
        // again.
        if (m_initialized || GameCore.Instance is not { IsReady: true }) return;
        GameUI.SwitchScreen("Empty");
        m_initialized = true;
    }
}
