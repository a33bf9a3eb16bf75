namespace Quarnel.Cli;

/// <summary>The game's way to the city, as the program sees it from outside.</summary>
static class StartSteps
{
    const string LOADING = "Loading", CONNECTING = "Connecting";

    /// <summary>Not while the intro plays or a dialog asks: then it is the player who is waited for.</summary>
    public static bool IsLoading
    {
        get
        {
            var isOnTheWay = GameCore.Instance is null || GameUI.CurrentScreen == LOADING;
            return isOnTheWay && !UILoadingSlideCutScene.s_started && GameUI.GetCurDialogName() is null or "" or CONNECTING;
        }
    }

    /// <summary>While that screen fades in or out, the scene shows through it.</summary>
    public static bool IsBehindLoadingScreen => GameUI.CurrentScreen == LOADING && !GameUI.IsSwitchingScreens;

    static ClientControl.State State => ClientControl.Instance?.CurrentState ?? ClientControl.State.Init;

    public static void Await(StartTimes times, Action inCity)
    {
        times.Await("interface", () => GameUI.CurrentScreen == LOADING);
        times.Await("core", () => ResourceMgr.Instance is not null);
        times.Await("bundles", () => ResourceMgr.Instance is { IsDone: true });
        times.Await("managers", () => GameCore.Instance is { IsReady: true });
        times.Await("login", () => State >= ClientControl.State.LoadingData);
        times.Await("player data", () => State >= ClientControl.State.Idle);
        times.Await("city asked for", () => LevelMgr.Instance.IsLoading);
        times.Await("city made", () => !LevelMgr.Instance.IsLoading);
        times.Await("models and figures", () => !IsBehindLoadingScreen);
        times.Await("city", () => GameUI.CurrentScreen != LOADING, then: inCity);
    }
}
