namespace Quarnel;

/// <summary>Shows nothing of its own over a scene that a tap skips.</summary>
public sealed class GameScreenCombatEmpty : Component, IGameScreen<ICombatEmptyInfoProvider>
{
    public Button boxTarget = null!;

    ICombatEmptyInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(ICombatEmptyInfoProvider provider) => m_infoProvider = provider;

    // There is nothing to play, so each transition is over in the next frame.
    public bool BeginTransitionIn()
    {
        GameUI.OnScreenTransitionInEnd();
        return true;
    }

    public bool BeginTransitionOut()
    {
        GameUI.OnScreenTransitionOutEnd();
        return true;
    }

    protected override void OnCreated() => boxTarget.OnClick.Add(HandleSkipClick);

    void HandleSkipClick() => m_infoProvider?.Skip();
}
