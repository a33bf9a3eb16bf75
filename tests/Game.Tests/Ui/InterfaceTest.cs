/*
 * Builds a GameUI out of probe views for tests of switching and queueing. Derived tests call
 * AddScreen and AddDialog first, which collect configurations, and then Begin, which hands them
 * over and wakes the interface; anything added later is not part of it. The probes note the calls
 * they receive and answer as their public fields tell them.
 */
namespace Quarnel.Tests;

/// <summary>A small interface of views that do as the test says.</summary>
public abstract class InterfaceTest : WorldTest
{
    readonly List<GameUIObjects.ScreenCfg> m_screens = [];
    readonly List<GameUIObjects.DialogCfg> m_dialogs = [];
    readonly Node m_root;

    /// <summary>
    /// A screen named "Init" is there from the start, before any the test adds.
    /// </summary>
    protected InterfaceTest()
    {
        m_root = new Node("UI");
        AddScreen("Init");
    }

    protected GameUIObjects Objects { get; private set; } = null!;

    protected ScreenProbe AddScreen(string name)
    {
        var view = new Node(name, m_root) { Active = false }.Add<ScreenProbe>();
        m_screens.Add(new() { name = name, mainView = view.Node });
        return view;
    }

    protected DialogProbe AddDialog(string name, int priority = 5, bool fades = false, bool requireIdle = false)
    {
        var view = new Node(name, m_root) { Active = false }.Add<DialogProbe>();
        m_dialogs.Add(new() { name = name, priority = priority, frame = view.Node, doAlpha = fades, requireIdle = requireIdle });
        return view;
    }

    /// <summary>
    /// The lists are copied into arrays here. The node stays inactive until they are set, so the
    /// component wakes with its configuration complete.
    /// </summary>
    protected void Begin()
    {
        var node = new Node("Objects") { Active = false };
        Objects = node.Add<GameUIObjects>();
        (Objects.MainUI, Objects.screens, Objects.dialogs) = ([m_root], [.. m_screens], [.. m_dialogs]);
        node.Active = true;
    }
}

public sealed class ScreenProbe : Component, IGameScreen
{
    public bool PlaysIn, PlaysOut, Fails;
    public List<string> Calls { get; } = [];

    public object? PassbyObject { set => Calls.Add($"passby {value}"); }
    /// <summary>
    /// Stores and logs in one step. The initial "" goes directly into the backing field and leaves
    /// no entry in Calls.
    /// </summary>
    public string Context { get; set => Calls.Add($"context {field = value}"); } = "";

    public void OnVisibleWithoutTransition()
    {
        // Noted before the throw, so a failing view still shows that it was called.
        Calls.Add("visible");
        if (Fails) throw new InvalidOperationException("The view fails.");
    }

    public bool BeginTransitionIn()
    {
        Calls.Add("in");
        return PlaysIn;
    }

    public bool BeginTransitionOut()
    {
        Calls.Add("out");
        return PlaysOut;
    }
}

public sealed class DialogProbe : Component, IGameDialog
{
    public Action? WhenOpened;
    public bool HidesItself;
    public List<object?> Passbys { get; } = [];

    public bool OnOpen(object? passby)
    {
        // Recorded before WhenOpened runs, so the opening counts even if the callback closes the
        // dialog.
        Passbys.Add(passby);
        WhenOpened?.Invoke();
        return false;
    }

    public bool OnClose() => HidesItself;
}
