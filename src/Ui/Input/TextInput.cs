/*
 * Holds the field's settings, its value and its selection state. Whether it is selected is not
 * stored here but read from UiInput.CurrentField, so at most one field has the keys. A click goes
 * through IsSelected to Begin, which opens the keyboard; deselecting, disabling or choosing
 * another field leads to End. Touches move the caret only once the field is selected.
 */
namespace Quarnel.Ui;

/// <summary>A field for typing, with composition, selection and clipboard. Its label shows the text, or a hint while it is empty.</summary>
public partial class TextInput : TouchTarget
{
    /// <summary>
    /// The one source of text and caret; the label only mirrors it.
    /// </summary>
    readonly TextEdit m_edit = new();
    Vector4 m_textColor;

    public HandlerSet<Action> OnChange { get; } = new();
    /// <summary>Enter was pressed.</summary>
    public HandlerSet<Action> OnSubmit { get; } = new();

    /// <summary>Asked for every typed character with the text so far and its place; '\0' drops it.</summary>
    public Func<string, int, char, char>? Validate { get; set; }
    /// <summary>0 = as long as one likes.</summary>
    public int CharacterLimit { get; set; }
    public bool IsMultiLine { get; set; }
    public bool IsSecret { get; set; }
    public string Hint { get; set { field = value; Show(); } } = "";
    public Vector4 HintColor { get; set { field = value; Show(); } } = new(1, 1, 1, 0.5f);
    public string? NormalSprite { get; set; }
    public string? SelectedSprite { get; set; }

    public Label? Text { get; set { field = value; Show(); } }

    public string Value { get => m_edit.Text; set => Set(value, notify: true); }

    /// <summary>It takes the keys.</summary>
    public bool IsSelected
    {
        get => UiInput.CurrentField == this;
        set
        {
            // A field that is not live cannot be selected, but it can still be deselected, which
            // OnDisabled relies on.
            if (value == IsSelected || value && !IsLive) return;
            if (value) Begin();
            else End();
            Show();
        }
    }

    /// <summary>
    /// Until it is selected, a drag that begins here may move the scroll view round it.
    /// </summary>
    protected internal override bool TakesDrags => IsSelected;

    public void Set(string value, bool notify)
    {
        // Text set by code is cut to the limit but not shown to Validate. If the result equals the
        // present text, nothing is redrawn or raised.
        var next = CharacterLimit > 0 && value.Length > CharacterLimit ? Cut(value, CharacterLimit) : value;
        if (next == m_edit.Text) return;
        m_edit.Set(next);
        Show();
        if (notify) OnChange.Raise();
    }

    protected internal override void OnTouch(TouchStep step, Touch touch)
    {
        if (!IsSelected || step is not (TouchStep.Press or TouchStep.Drag)) return;
        // A press puts both ends of the selection at the finger; a drag moves only the caret, so
        // the anchor stays.
        m_edit.MoveTo(CharacterAt(touch.Place), selects: step == TouchStep.Drag);
        Show();
    }

    protected override void Click() => IsSelected = true;

    protected override void OnCreated()
    {
        // Remembers the sprite the node began with, so that Show can return to it after
        // SelectedSprite.
        NormalSprite ??= Node.Get<Sprite>()?.SpriteName;
        Show();
    }

    protected override void OnCopied(Component from) => m_edit.Set(((TextInput)from).Value);

    protected override void OnDisabled() => IsSelected = false;

    void Begin()
    {
        // The other field must end first: its End clears CurrentField and stops text input, which
        // would undo the next steps.
        if (UiInput.CurrentField is { } other) other.IsSelected = false;
        UiInput.CurrentField = this;
        m_edit.MoveTo(m_edit.Text.Length, selects: false);
        OpenKeyboard();
    }

    void End()
    {
        UiInput.CurrentField = null;
        // Drops an unfinished composition without adding it to the text; the next line gives up
        // the selection.
        m_edit.Compose("", 0);
        m_edit.MoveTo(m_edit.Caret, selects: false);
        Host.Current.StopText();
    }

    /// <summary>Tells the system where the text stands, so that it composes beside it.</summary>
    void OpenKeyboard()
    {
        if (Node.Get<Widget>() is not { } widget) return;
        var corners = widget.Corners;
        var (low, high) = (Root.PixelsOf(corners[0]), Root.PixelsOf(corners[2]));
        Host.Current.StartText(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    int CharacterAt(Vector2 pixels)
    {
        if (Text is not { } label || m_edit.Text.Length == 0) return 0;
        var at = label.Node.PointToLocal(Root.WorldAt(pixels));
        return label.CharacterAt(new(at.X, at.Y));
    }

    /// <summary>
    /// Never leaves half a pair at the end: "ab" and an emoji, cut to 3, gives "ab". The length
    /// must be at least 1, which Set ensures.
    /// </summary>
    static string Cut(string text, int length) => text[..(char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
}
