namespace Quarnel;

/// <summary>Owns the interface: its roots, the one screen that shows, the dialogs above it and those that wait.</summary>
public sealed partial class GameUIObjects : Component
{
    /// <summary>The first is the primary one. Views are made below the one that their settings name.</summary>
    public Node[] MainUI = [];
    public Node? HideUI;         // shows while the roots are switched off
    public Node? MaskUI;         // keeps fingers from the screen, not from dialogs
    public ScreenCfg[] screens = [];
    public DialogCfg[] dialogs = [];
    public GameUICommon? common;

    readonly Dictionary<string, ScreenCfg> m_screenDict = [];
    readonly Dictionary<string, DialogCfg> m_dialogDict = [];

    public bool IsSwitchingScreens => m_sm.State != State.Idle;

    /// <summary>No switch is under way, and no dialog opens.</summary>
    public bool IsIdle => !IsSwitchingScreens && m_dialogIdle;

    public bool MaskUIStatus
    {
        get => MaskUI.OrNone() is { Active: true };
        set { if (MaskUI.OrNone() is { } mask) mask.Active = value; }
    }

    /// <summary>The camera of the first root on that layer.</summary>
    public Camera? GetUICamera(int layerMask) => MainUI.Any(root => root.Layer == layerMask) ? Root.Camera : null;

    public ScreenCfg? GetScreen(string screenName) => Find(m_screenDict, screenName, "Screen not found: ");

    public DialogCfg? GetDialog(string dialogName) => Find(m_dialogDict, dialogName, "Dialog not found: ");

    protected override void OnCreated()
    {
        ConfigureSwitching();
        foreach (var screen in screens)
        {
            screen.FindView();
            m_screenDict.Add(screen.name, screen);
        }
        foreach (var dialog in dialogs)
        {
            dialog.dialog = dialog.frame.OrNone()?.Get<IGameDialog>();
            m_dialogDict.Add(dialog.name, dialog);
        }
        GameUI.Register(this);
        Node.Keep();
        GameUI.SwitchScreen("Init", doTransition: false);
    }

    static T? Find<T>(Dictionary<string, T> among, string name, string complaint) where T : class
    {
        if (among.TryGetValue(name, out var found)) return found;
        Log.Warn(complaint + name);
        return null;
    }

    /// <summary>Makes a view's objects from its layout, hidden, below the root that its settings name.</summary>
    Node? LoadView(string prefab, int uiRootIndex)
    {
        if (MainUI.Length == 0 || !Layouts.Has(prefab)) return null;
        var root = MainUI[uiRootIndex >= 0 && uiRootIndex < MainUI.Length ? uiRootIndex : 0];
        return Layouts.Make(prefab, root, active: false);
    }

    /// <summary>What a view does wrong must not leave the interface half switched.</summary>
    static T? Ask<T>(Func<T> view)
    {
        try { return view(); }
        catch (Exception e)
        {
            Log.Exception(e);
            return default;
        }
    }
}
