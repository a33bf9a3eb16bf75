namespace Quarnel.Ui;

/// <summary>Calls its handlers at a click. The pressed look is the sprite "NAME_down", where the atlas has one.</summary>
public class Button : TouchTarget
{
    const string PRESSED = "_down";

    bool m_isPressed;

    public HandlerSet<Action> OnClick { get; } = new();

    /// <summary>None: the sprite that the node shows at first.</summary>
    public string? NormalSprite { get; set { field = value; ShowState(); } }
    /// <summary>None: the normal one, in the disabled colour.</summary>
    public string? DisabledSprite { get; set { field = value; ShowState(); } }
    public Vector4 NormalColor { get; set { field = value; ShowState(); } } = Colours.White;
    public Vector4 DisabledColor { get; set { field = value; ShowState(); } } = Colours.White;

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

    protected override void OnCreated()
    {
        NormalSprite ??= Node.Get<Sprite>()?.SpriteName;
    }

    protected override void OnEnabled() => ShowState();

    protected override void OnDisabled()
    {
        m_isPressed = false;
        ShowState();
    }

    void ShowState()
    {
        if (Node is null || Node.Get<Widget>() is not { } widget) return;
        var looksDisabled = !Enabled;
        if (looksDisabled || DisabledColor != NormalColor) widget.Color = looksDisabled ? DisabledColor : NormalColor;
        if (widget is not Sprite sprite || string.IsNullOrEmpty(NormalSprite)) return;
        var pressed = NormalSprite + PRESSED;
        sprite.SpriteName = looksDisabled ? DisabledSprite ?? NormalSprite : m_isPressed && sprite.Atlas?.Find(pressed) is not null ? pressed : NormalSprite;
    }
}
