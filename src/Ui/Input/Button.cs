namespace Quarnel.Ui;

/// <summary>Calls its handlers at a click. The pressed look is the sprite "NAME_down", where the atlas has one.</summary>
public class Button : TouchTarget
{
    const string PRESSED = "_down";

    Vector4? m_normal, m_disabled;
    bool m_isPressed;

    public HandlerSet<Action> OnClick { get; } = new();

    /// <summary>It only closes something or goes back. Whoever clicks on and on there means it, except by a double click.</summary>
    public bool LeadsBack { get; set; }

    /// <summary>None: the sprite that the node shows at first.</summary>
    public string? NormalSprite { get; set { field = value; ShowState(); } }
    /// <summary>None: the normal one, in the disabled colour.</summary>
    public string? DisabledSprite { get; set { field = value; ShowState(); } }
    /// <summary>At first the widget's own.</summary>
    public Vector4 NormalColor { get => m_normal ?? Widget?.Color ?? Colours.White; set { m_normal = value; ShowState(); } }
    public Vector4 DisabledColor { get => m_disabled ?? NormalColor; set { m_disabled = value; ShowState(); } }

    protected override void Click()
    {
        var before = UiInput.CurrentButton;
        UiInput.CurrentButton = this;
        OnClick.Raise();
        UiInput.CurrentButton = before;
    }

    protected internal override void OnTouch(TouchStep step, Touch touch)
    {
        var isPressed = step switch
        {
            TouchStep.Press => true,
            TouchStep.DragOver => touch.Pressed == Node,
            TouchStep.Release or TouchStep.DragOut or TouchStep.DragEnd => false,
            _ => m_isPressed,
        };
        if (isPressed == m_isPressed) return;
        m_isPressed = isPressed;
        ShowState();
    }

    Widget? Widget => Node?.Get<Widget>();

    protected override void OnCreated()
    {
        m_normal ??= Widget?.Color;
        NormalSprite ??= Node.Get<Sprite>()?.SpriteName;
    }

    protected override void OnCopied(Component from)
    {
        var button = (Button)from;
        m_normal = button.m_normal;
        m_disabled = button.m_disabled;
    }

    protected override void OnEnabled() => ShowState();

    protected override void OnSwitched() => ShowState();

    protected override void OnDisabled()
    {
        m_isPressed = false;
        ShowState();
    }

    void ShowState()
    {
        if (Widget is not { } widget) return;
        if (m_normal is not null) widget.Color = Enabled ? NormalColor : DisabledColor;
        if (widget is Sprite sprite && !string.IsNullOrEmpty(NormalSprite)) sprite.SpriteName = SpriteFor(sprite.Atlas, NormalSprite);
    }

    string SpriteFor(Atlas? atlas, string normal)
    {
        if (!Enabled) return DisabledSprite ?? normal;
        return m_isPressed && atlas.OrNone()?.Find(normal + PRESSED) is not null ? normal + PRESSED : normal;
    }
}
