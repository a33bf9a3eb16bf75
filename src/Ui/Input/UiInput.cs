namespace Quarnel.Ui;

/// <summary>Brings fingers, keys and typed text to the widgets.</summary>
public static partial class UiInput
{
    /// <summary>How far a finger goes before a press becomes a drag, in canvas units.</summary>
    const float DRAG_BEGINS = 14;

    sealed class Shared
    {
        public readonly Touch[] Touches = [.. Enumerable.Range(0, 10).Select(static finger => new Touch(finger))];
        public Action? Released;
        public Touch? Current;
        public Button? Button;
        public Toggle? Toggle;
        public TextInput? Field;
        public Node? LastPressed;
    }

    static Shared S => World.State<Shared>();

    /// <summary>The button whose handlers run.</summary>
    public static Button? CurrentButton { get => S.Button; internal set => S.Button = value; }
    /// <summary>The toggle whose handlers run.</summary>
    public static Toggle? CurrentToggle { get => S.Toggle; internal set => S.Toggle = value; }
    /// <summary>Where the last event happened, in pixels from the bottom left.</summary>
    public static Vector2 TouchPosition => S.Current?.Place ?? S.Touches[0].Place;
    /// <summary>What the last finger went down on.</summary>
    public static Node? LastPressed => S.LastPressed.OrNone();
    /// <summary>The text field that takes the keys.</summary>
    public static TextInput? CurrentField { get => S.Field.OrNone(); internal set => S.Field = value; }

    /// <summary>The window has another size.</summary>
    public static event Action? Resized { add => Screen.Resized += value; remove => Screen.Resized -= value; }

    /// <summary>A finger, or the key that stands for a button, has let go of something in the interface, which may look different from now on.</summary>
    public static event Action? Released { add => S.Released += value; remove => S.Released -= value; }

    /// <summary>Whether a touch there belongs to the interface.</summary>
    public static bool IsOverUi(Vector2 pixels) => Top(pixels) is not null;

    /// <summary>Every touchable node under a point, the uppermost first.</summary>
    public static List<Node> HitAll(Vector2 pixels)
    {
        var all = new List<Node>();
        Hit(pixels, all);
        return all;
    }

    /// <summary>Whether a finger rests on the node or on something below it.</summary>
    public static bool IsHeld(Node node)
    {
        foreach (var touch in S.Touches) if (IsHeldBy(touch, node)) return true;
        return false;
    }

    /// <summary>A deaf node and all below it still catch touches, but no control there answers them.</summary>
    public static void SetDeaf(Node node, bool isDeaf)
    {
        if (isDeaf) node.GetOrAdd<Deafness>().Enabled = true;
        else if (node.Get<Deafness>() is { } deafness) deafness.Enabled = false;
    }

    public static bool IsDeaf(Node node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (at.Get<Deafness>() is { Enabled: true }) return true;
        return false;
    }

    /// <summary>
    /// The node, a tile or a question that is used again, shows something else from now on. Neither quick clicks nor the finger that rests there mean that.
    /// </summary>
    public static void Renew(Node node)
    {
        World.State<QuickClicks>().Renew(node);
        foreach (var touch in S.Touches) if (IsHeldBy(touch, node)) touch.Use();
    }

    /// <summary>Presses a button as a finger would, for the key that stands for it.</summary>
    public static void Click(Node button)
    {
        if (IsDeaf(button)) return;
        button.Send("OnClick");
        S.Released?.Invoke();
    }

    /// <summary>Lets the interface hear what happens at the window before the game does.</summary>
    internal static void Join() => Input.First ??= static happened => Take(happened);

    /// <summary>Takes one event. Answers whether the interface made use of it, so that nobody else should.</summary>
    static bool Take(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.Down when happened.Button == 0: return Down(TouchOf(happened));
            case InputKind.Move: return Move(TouchOf(happened));
            case InputKind.Up when happened.Button == 0: return Up(TouchOf(happened));
            case InputKind.Wheel: return Wheel(happened);
            case InputKind.KeyDown or InputKind.Text or InputKind.Composition when CurrentField is { } field && !IsDeaf(field.Node):
                return field.Take(happened);
            case InputKind.Blur: LetGo(); return false;
            default: return false;
        }
    }

    static bool IsHeldBy(Touch touch, Node node) => touch.IsDown && touch.Pressed.OrNone() is { } pressed && (pressed == node || pressed.IsBelow(node));

    static Touch TouchOf(in InputEvent happened)
    {
        var touch = S.Touches[Math.Clamp(happened.Finger, 0, 9)];
        if (happened.Kind == InputKind.Down) touch.Start = touch.Place = happened.Place;
        touch.Delta = happened.Place - touch.Place;
        touch.Place = happened.Place;
        touch.Clicks = happened.Clicks;
        S.Current = touch;
        return touch;
    }

    static bool Down(Touch touch)
    {
        if (touch.IsDown) Up(touch);    // its end was lost
        touch.Pressed = touch.Over = Top(touch.Place);
        S.LastPressed = touch.Pressed;
        touch.IsDown = true;
        touch.IsDragging = false;
        touch.CanClick = World.State<QuickClicks>().Take(touch);
        if (CurrentField is { } field && touch.Pressed != field.Node) field.IsSelected = false;
        touch.Scroller = ScrollerOf(touch.Pressed);
        touch.Scroller?.Hold();
        Tell(touch.Pressed, TouchStep.Press, touch);
        return touch.Pressed is not null || !touch.CanClick;        // nor does a quick click reach the town behind a window that it has closed
    }

    static bool Move(Touch touch)
    {
        if (!touch.IsDown || touch.Pressed is null) return false;
        if (!touch.IsDragging)
        {
            if (Vector2.Distance(touch.Place, touch.Start) < DRAG_BEGINS * Root.PixelsPerUnit) return true;
            touch.IsDragging = true;
            touch.Delta = touch.Place - touch.Start;
            if (TakesDrags(touch.Pressed)) touch.Use();
            Tell(touch.Pressed, TouchStep.DragStart, touch);
        }
        Cross(touch, Top(touch.Place));
        Tell(touch.Pressed, TouchStep.Drag, touch);
        if (touch.Scroller.OrNone()?.Drag(touch.Delta / Root.PixelsPerUnit) == true) touch.Use();
        return true;
    }

    static bool Up(Touch touch)
    {
        if (!touch.IsDown) return false;
        var (pressed, over) = (touch.Pressed.OrNone(), Top(touch.Place));
        if (touch.IsDragging)
        {
            Cross(touch, over);
            Tell(touch.Over, TouchStep.DragOut, touch);
            Tell(pressed, TouchStep.DragEnd, touch);
        }
        touch.Scroller.OrNone()?.LetGo();
        Tell(pressed, TouchStep.Release, touch);
        if (touch.CanClick && pressed is not null && pressed == over && pressed.ActiveInScene && !IsDeaf(pressed)) pressed.Send("OnClick");
        touch.IsDown = touch.IsDragging = false;
        var wasOurs = touch.Pressed is not null;
        touch.Pressed = null;
        touch.Over = null;
        touch.Scroller = null;
        if (wasOurs) S.Released?.Invoke();
        return wasOurs;
    }

    /// <summary>A finger that drags tells what it leaves and what it enters, wherever it came from.</summary>
    static void Cross(Touch touch, Node? into)
    {
        if (into == touch.Over) return;
        Tell(touch.Over, TouchStep.DragOut, touch);
        touch.Over = into;
        Tell(into, TouchStep.DragOver, touch);
    }
}

sealed class Deafness : Component;
