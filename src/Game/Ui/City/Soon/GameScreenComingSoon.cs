/*
 * Fills the card from the name of the current screen whenever it is enabled, so that one prefab
 * can serve many names, and turns the card's leave event into a way back.
 */
namespace Quarnel;

/// <summary>Stands in for a screen that is still to come, and leads back.</summary>
public sealed class GameScreenComingSoon : Component, IGameScreen
{
    public UIComingSoonCard card = null!;

    public object? PassbyObject { set { } }
    public string Context { get; set; } = "";

    public void OnVisibleWithoutTransition() { }
    public bool BeginTransitionIn() => false;
    public bool BeginTransitionOut() => false;

    protected override void OnCreated() => card.OnLeave += GoBack;

    protected override void OnEnabled() => card.Tell(GameUI.CurrentScreen);

    static void GoBack()
    {
        // The Manor is the way out when the context may not be switched out.
        if (ClientContext.Instance.CanSwitchOutOther) ClientContext.Instance.SwitchOut(ContextNodeType.None);
        else GameUI.SwitchScreen("Manor");
    }
}
