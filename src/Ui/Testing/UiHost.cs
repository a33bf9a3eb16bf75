/*
 * Drives an interface from code by pushing input events and stepping the world in fixed frames.
 * Named controls are looked up, turned into a pixel by PlaceOf, which throws if a touch there
 * would miss them, and then touched at that pixel. Each action ends by running at least a frame,
 * so its effects can be read straight after. The overloads that take a Vector2 skip the lookup and
 * the checks.
 */
namespace Quarnel.Ui.Testing;

/// <summary>The interface without a window, played by hand: touches and keys go the same way as the player's.</summary>
public sealed class UiHost
{
    /// <summary>
    /// Clicks in a series are 5 / 30, about 0.17 seconds apart.
    /// </summary>
    const float FRAME = 1 / 30f, BETWEEN_CLICKS = 5 * FRAME;

    readonly Node m_top;

    public UiHost(int width = 1920, int height = 1080)
    {
        Resize(width, height);
        Root = Ui.Root.Make("UI", 0);
        m_top = Root.Node;
    }

    /// <summary>Plays an interface that is there already.</summary>
    public UiHost(Node top)
    {
        // Searches below the node first and then above it, so a part of an interface will do as
        // well as a node that holds one.
        m_top = top;
        Root = top.GetDown<Root>(inactiveToo: true) ?? top.GetUp<Root>(inactiveToo: true)
            ?? throw new ArgumentException($"\"{top.Name}\" holds no interface.", nameof(top));
    }

    public Root Root { get; }

    public Node Show(string layout) => Layouts.Make(layout, Root.Node);

    /// <summary>
    /// Without a layout name, the type's name serves as one, so the two must match.
    /// </summary>
    public T Show<T>(string? layout = null) where T : Component => Show(layout ?? typeof(T).Name).Get<T>()!;

    public void Run(float seconds)
    {
        // The last step takes only what is left, so 0.05 seconds run as 1/30 and 1/60; the small
        // limit keeps rounding errors from adding a step. Zero or less runs nothing.
        for (var left = seconds; left > 0.0001f; left -= FRAME) World.Current.Step(Math.Min(FRAME, left));
    }

    public void Resize(int width, int height)
    {
        Screen.Resize(width, height);
        Run(FRAME);
    }

    /// <summary>An element by the name of its field or node, by a path, or by its tutorial key. What is visible goes first.</summary>
    public Node Find(string name) => Look(name) ?? throw new InvalidOperationException($"There is no \"{name}\" on the screen.");

    public bool Has(string name) => Look(name) is not null;

    /// <summary>
    /// The label may be the node itself or lie below it, even hidden.
    /// </summary>
    public string Text(string label) => (Find(label).GetDown<Label>(inactiveToo: true) ?? throw new InvalidOperationException($"\"{label}\" has no text.")).Text;

    public void Click(string name) => Click(Find(name));

    /// <summary>
    /// The place is worked out before the touch goes down, so a hidden or covered control throws
    /// and no input is sent.
    /// </summary>
    public void Click(Node control) => Click(PlaceOf(control));

    /// <summary>In pixels from the bottom left.</summary>
    public void Click(Vector2 place)
    {
        Touch(InputKind.Down, place);
        Touch(InputKind.Up, place);
        Run(FRAME);
    }

    public void DoubleClick(Node control) => QuickClicks(PlaceOf(control), 2);

    public void DoubleClick(Vector2 place) => QuickClicks(place, 2);

    /// <summary>As a mouse does it, which counts them.</summary>
    public void QuickClicks(Vector2 place, int count)
    {
        for (var clicks = 1; clicks <= count; clicks++)
        {
            // Carries the running count, 1 and then 2 for a double click, which Touch doesn't set.
            Input.Push(new(InputKind.Down) { Place = place, Clicks = clicks });
            Input.Push(new(InputKind.Up) { Place = place, Clicks = clicks });
            Run(BETWEEN_CLICKS);
        }
    }

    /// <summary>Keeps a finger on the control for so long.</summary>
    public void Hold(string name, float seconds)
    {
        // Taken once, so the finger stays where it went down even if the control moves meanwhile.
        var place = PlaceOf(Find(name));
        Touch(InputKind.Down, place);
        Run(seconds);
        Touch(InputKind.Up, place);
        Run(FRAME);
    }

    /// <summary>Drags from one control to the middle of another.</summary>
    public void Drag(string from, string to) => Drag(PlaceOf(Find(from)), CentreOf(Find(to)));

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.3f)
    {
        Touch(InputKind.Down, from);
        // Moves a step a frame, so that what is dragged over gets its turn: 0.3 seconds give moves
        // at about 1/9, 2/9 and so on.
        for (var at = FRAME; at < seconds; at += FRAME)
        {
            Touch(InputKind.Move, Vector2.Lerp(from, to, at / seconds));
            Run(FRAME);
        }
        // The steps stop short of the end, so this one lands exactly on it before the finger
        // lifts.
        Touch(InputKind.Move, to);
        Touch(InputKind.Up, to);
        Run(FRAME);
    }

    /// <summary>Types into the selected field.</summary>
    public void Type(string text)
    {
        Input.Push(new(InputKind.Text) { Text = text });
        Run(FRAME);
    }

    public void Press(Key key, KeyMods mods = KeyMods.None)
    {
        Input.Push(new(InputKind.KeyDown) { Key = key, Mods = mods });
        Input.Push(new(InputKind.KeyUp) { Key = key, Mods = mods });
        Run(FRAME);
    }

    public void Back() => Press(Key.Escape);

    public static Vector2 CentreOf(Node node)
    {
        // Corners 0 and 2 lie across from each other, so their mean is the middle wherever the
        // pivot is. A node without a widget gives its own position.
        var corners = node.Get<Widget>()?.Corners;
        return Root.PixelsOf(corners is null ? node.Position : (corners[0] + corners[2]) / 2);
    }

    static void Touch(InputKind kind, Vector2 place) => Input.Push(new(kind) { Place = place });

    /// <summary>Where a finger meets the control; fails if it would meet something else.</summary>
    static Vector2 PlaceOf(Node control)
    {
        if (!control.ActiveInScene) throw new InvalidOperationException($"\"{control.Name}\" is hidden.");
        var place = CentreOf(control);
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        if (!screen.Holds(place)) throw new InvalidOperationException($"\"{control.Name}\" is outside of the screen.");
        // A hit on something below the control counts too, such as a label on a button.
        return UiInput.Top(place) switch
        {
            { } hit when hit == control || hit.IsBelow(control) => place,
            { } other => throw new InvalidOperationException($"\"{control.Name}\" is covered by \"{other.Name}\" in \"{other.Parent?.Parent?.Name}/{other.Parent?.Name}\"."),
            _ => throw new InvalidOperationException($"\"{control.Name}\" can't be touched."),
        };
    }

    /// <summary>
    /// A name with a slash is taken only as a path from the top. Others are tried as a tutorial
    /// key, then among visible nodes, then among hidden ones too.
    /// </summary>
    Node? Look(string name) =>
        name.Contains('/') ? m_top.Child(name) : ByKey(m_top, name) ?? m_top.Find(name) ?? m_top.Find(name, inactiveToo: true);

    static Node? ByKey(Node node, string key)
    {
        // The first helper entry names the component type and the field that hold the key. The
        // search goes depth first, the node before its children, and doesn't ask whether a node is
        // active.
        var (_, type, field) = Helpers.ALL[0];
        foreach (var component in node.Components)
            if (component.GetType().Name == type && Member.Find(component.GetType(), field!)?.Get(component) as string == key) return node;
        foreach (var child in node.Children) if (ByKey(child, key) is { } found) return found;
        return null;
    }
}
