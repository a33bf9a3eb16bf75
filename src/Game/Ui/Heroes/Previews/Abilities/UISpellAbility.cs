namespace Quarnel;

/// <summary>The frame in which a spell is shown. Its owner hears when that is over or the player closes it, and lets it vanish.</summary>
public sealed class UISpellAbility : Component
{
    public Picture? uiTexture;
    public Action? FxPlayFinishCallBack;
    public WidgetTween[] tweeners = [];
    public Button? btnClose;

    public void Setup(string abilityName)
    {
        SpellAbilityWindow.Instance?.UnLoad();
        SpellAbilityWindow.Instance?.CreateAbility(abilityName);
    }

    public void Fire(float fov) => SpellAbilityWindow.Instance?.Fire(fov);

    public void SetupFx(string fxName) => SpellAbilityWindow.Instance?.CreateFX(fxName);

    public void PlayFx(float fov) => SpellAbilityWindow.Instance?.PlayFX(fov);

    public void Appear() => VanishingWindow.Appear(Node, tweeners);

    public void Vanish() => VanishingWindow.Vanish(tweeners, Hide);

    public void Hide() => Node.Active = false;

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => SpellAbilityWindow.Instance?.Vanish());

    /// <summary>Each time, for the one stage may have served another screen's panel meanwhile.</summary>
    protected override void OnEnabled()
    {
        if (uiTexture == null || SpellAbilityWindow.Instance is not { } stage) return;
        stage.FxPlayFinishCallBack = () => FxPlayFinishCallBack?.Invoke();
        VanishingWindow.Fit(stage, uiTexture);
        uiTexture.MainTexture = stage.PreviewTexture;
    }

    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) SpellAbilityWindow.Instance?.UnLoad();
    }
}
