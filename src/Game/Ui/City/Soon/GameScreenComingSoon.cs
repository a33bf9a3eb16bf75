namespace Quarnel;

/// <summary>Stands in for a screen that is still to come, and leads back.</summary>
public sealed class GameScreenComingSoon : Component, IGameScreen
{
    public Button buttonBack = null!;

    public object? PassbyObject { set { } }
    public string Context { get; set; } = "";

    public void OnVisibleWithoutTransition() { }
    public bool BeginTransitionIn() => false;
    public bool BeginTransitionOut() => false;

    protected override void OnCreated() => buttonBack.OnClick.Add(GoBack);

    static void GoBack()
    {
        if (ClientContext.Instance.CanSwitchOutOther) ClientContext.Instance.SwitchOut(ContextNodeType.None);
        else GameUI.SwitchScreen("Manor");
    }
}
