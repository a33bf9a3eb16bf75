namespace Quarnel.Ui;

public enum Overflow : byte
{
    Shrink,         // a smaller font until all fits
    Clamp,          // what does not fit is cut off
    ResizeFree,     // the widget takes the text's size
    ResizeHeight,   // the width stays, the height follows
}

/// <summary>Automatic goes by the pivot.</summary>
public enum Align : byte { Automatic, Left, Center, Right }

public enum EffectKind : byte { None, Shadow, Outline, Both }

/// <summary>What stands behind the letters.</summary>
public readonly record struct Effect(EffectKind Kind, Vector4 Color, Vector2 Distance)
{
    public static Effect Outline(Vector4 color, float width) => new(EffectKind.Outline, color, new(width));
    public static Effect Raised(Vector4 color, float width) => new(EffectKind.Both, color, new(width));
    public static Effect Shadow(Vector4 color, float right, float down) => new(EffectKind.Shadow, color, new(right, down));
}

/// <summary>Shows text. Its size and the printed size are right as soon as the text is set.</summary>
public partial class Label : Widget
{
    [Authored] string m_text = "", m_key = "";

    public string Text
    {
        get => m_text;
        set
        {
            m_key = "";
            SetText(value ?? "");
        }
    }

    /// <summary>Of a text that follows the language. Setting the text itself ends that.</summary>
    public string Key
    {
        get => m_key;
        set
        {
            m_key = value;
            Translate();
        }
    }

    public string Font { get; set { if (field != value) { field = value; Reshape(); } } } = Fonts.TEXT;
    public int FontSize { get; set { if (field != value) { field = value; Relay(); } } } = 30;
    public bool Bold { get; set { if (field != value) { field = value; Reshape(); } } }
    public bool HasMarkup { get; set { if (field != value) { field = value; Reshape(); } } } = true;

    /// <summary>0 = as many as there are.</summary>
    public int MaxLines { get; set { if (field != value) { field = value; Relay(); } } }

    /// <summary>For a height that follows the text. Beyond the greatest the letters shrink; 0 = none.</summary>
    public int MinHeight { get; set { if (field != value) { field = value; Relay(); } } }
    public int MaxHeight { get; set { if (field != value) { field = value; Relay(); } } }

    public int SpacingX { get; set { if (field != value) { field = value; Relay(); } } }
    public int SpacingY { get; set { if (field != value) { field = value; Relay(); } } }
    public Overflow Overflow { get; set { if (field != value) { field = value; Relay(); } } }
    public Align Align { get; set { if (field != value) { field = value; MarkChanged(); } } }
    public Gradient? Gradient { get; set { if (field != value) { field = value; MarkChanged(); } } }
    public Effect Effect { get; set { if (field != value) { field = value; MarkChanged(); } } }

    /// <summary>Characters of the plain text that show already.</summary>
    public int ShownCharacters { get; set { if (field != value) { field = value; MarkChanged(); } } } = int.MaxValue;

    /// <summary>The text as it is read, without markup.</summary>
    public string PlainText => Shaped.Text;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Translate();
    }

    void SetText(string text)
    {
        if (text == m_text) return;
        m_text = text;
        Reshape();
    }

    void Translate()
    {
        if (m_key == "") return;
        World.State<Translator>();
        var text = Locale.Text(m_key);
        if (text is null) Locale.NoteLack(m_key);
        SetText(text ?? m_key);
    }

    /// <summary>Tells the labels on screen of a new language; the others ask when they appear.</summary>
    sealed class Translator
    {
        public Translator() => Locale.Changed += static () =>
        {
            foreach (var panel in Panel.All)
                foreach (var widget in panel.Widgets) (widget as Label)?.Translate();
        };
    }
}
