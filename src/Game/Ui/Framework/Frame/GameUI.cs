namespace Quarnel;

/// <summary>The one entry to the interface. Before the interface exists every question is answered no, and nothing happens.</summary>
public static partial class GameUI
{
    /// <summary>The longest press that still is a tap.</summary>
    public const float TAP_MAX_SEC = 0.5f;

    internal const string MANOR = "Manor";

    /// <summary>Screens of their own right: here the back key ends the game, and the city's camera follows the finger.</summary>
    static readonly FrozenSet<string> ROOT_UI_SCREENS = [MANOR, "Campaign", "CombatNew"];

    sealed partial class Shared
    {
        public bool IsVisible = true;
        public GameUIObjects? s_UIObjects;
        public bool s_manorInit;
    }

    static Shared S => World.State<Shared>();

    /// <summary>The interface is switched on as a whole. Screens need not refresh while it is not.</summary>
    public static bool IsVisible => S.IsVisible;

    /// <summary>The city has loaded; before, switching leaves the chat alone.</summary>
    public static bool s_manorInit { get => S.s_manorInit; set => S.s_manorInit = value; }

    public static GameUIObjects? Objects => S.s_UIObjects.OrNone();
    public static GameUICommon? Common => Objects?.common.OrNone();
    public static bool IsReady => Objects is not null;
    public static bool IsSwitchingScreens => Objects is { IsSwitchingScreens: true };
    public static bool IsIdle => Objects is { IsIdle: true };
    public static string? CurrentScreen => Objects?.Current?.name;
    /// <summary>The screen on which the player is, or to which he is on his way. Null behind a loading screen.</summary>
    public static string? Place => Objects?.Next is { } next && !PASSING_SCREENS.Contains(next.name) ? next.name : null;
    public static Node? PrimaryUI => Objects?.MainUI.FirstOrDefault();
    /// <summary>What lies over every question now: the wait for the realm, a film, the story's pages. The back key is for its own button, or for nobody.</summary>
    public static Node? Cover => Objects?.LatestOverLessons?.frame.OrNone() ?? Common?.panelTutorial.OrNone()?.Cover;
    public static bool IsRootScreen => CurrentScreen is { } screen && ROOT_UI_SCREENS.Contains(screen);
    public static bool IsLuckTreeScreen => CurrentScreen == "LuckTree";

    public static void Register(GameUIObjects objs) => S.s_UIObjects = objs;

    public static void Init() => Common?.panelDebug.OrNone()?.GetDown<GameDebugMenu>(inactiveToo: true)?.Init();

    public static void SetBackgroundTask(ITask task) => Common?.panelBackgroundTask.OrNone()?.SetTask(task);

    /// <summary>Switches the whole interface on or off.</summary>
    public static void ChangeUIStatus(bool value)
    {
        if (Objects is not { } objects) return;
        S.IsVisible = value;        // first: what is hidden asks for it
        foreach (var root in objects.MainUI) root.Active = value;
        if (objects.HideUI.OrNone() is { } instead) instead.Active = !value;
    }

    /// <summary>Takes the interface out of the picture; everything in it goes on.</summary>
    public static void ChangeUIVisable(bool visable)
    {
        if (PrimaryUI is not null) Root.IsSeen = visable || IsAnyDialogOpened;
    }

    /// <summary>The player's resources or items have changed: tells the screen and the open dialogs.</summary>
    public static void HandleResourceUpdate()
    {
        if (Objects is not { } objects) return;
        (objects.Current?.screen as IGameResourceUpdate)?.HandleResourceUpdate();
        foreach (var dialog in objects.OpenDialogs) (dialog.dialog as IGameResourceUpdate)?.HandleResourceUpdate();
    }
}
