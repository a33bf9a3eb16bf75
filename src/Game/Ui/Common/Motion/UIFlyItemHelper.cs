namespace Quarnel;

/// <summary>Lets a screen's parts fly in together, and out again when the player leaves it.</summary>
public sealed class UIFlyItemHelper : Component
{
    public UIFlyItemBase?[] flyItemList = [];
    public Button? btnExitScreen;
    public float exitDelayTime = 0.5f;
    public bool playOnEnable = true;

    /// <summary>The parts are on their way out: the screen may close.</summary>
    public event Action? OnExitScreen;

    /// <summary>The last part has arrived: true inside, false outside.</summary>
    public event Action<bool>? OnTweenComplete;

    public void ShowFlyList()
    {
        if (playOnEnable) ShowFlyList(show: true, force: false);
    }

    /// <param name="force">Moves hidden parts too.</param>
    public void ShowFlyList(bool show, bool force)
    {
        var longest = 0f;
        foreach (var item in flyItemList)
        {
            if (item == null || !force && !item.IsWorkable()) continue;
            longest = Math.Max(longest, item.TweenTime);
            if (show) item.PlayFlyIn();
            else item.PlayToBack();
        }
        var notify = show ? nameof(NotifyOpenTweenComplete) : nameof(NotifyCloseTweenComplete);
        if (!IsPending(notify)) Call(notify, longest);
    }

    protected override void OnCreated() => btnExitScreen.OrNone()?.OnClick.Add(HandleBtnExitClicked);

    protected override void OnEnabled() => Call(nameof(ShowFlyList));

    void NotifyOpenTweenComplete() => OnTweenComplete?.Invoke(true);

    void NotifyCloseTweenComplete() => OnTweenComplete?.Invoke(false);

    void HandleBtnExitClicked()
    {
        if (!ButtonMgr.CheckGameButton(btnExitScreen!.Node) || IsPending(nameof(HandleExitScreen))) return;
        SoundMgr.PlayUISound("building_back");
        ShowFlyList(show: false, force: false);
        GameCore.CityCamera?.ResetSelection();
        SetScreenDeaf(true);
        Call(nameof(HandleExitScreen), exitDelayTime);
    }

    void HandleExitScreen()
    {
        SetScreenDeaf(false);
        OnExitScreen?.Invoke();
    }

    /// <summary>What a tap opened on the way out would stand over the next screen.</summary>
    void SetScreenDeaf(bool isDeaf)
    {
        if (Node.GetUp<IGameScreen>(inactiveToo: true) is Component screen) UiInput.SetDeaf(screen.Node, isDeaf);
    }
}
