namespace Quarnel.Ui;

public enum Overflow : byte
{
    Shrink,         // a smaller font until all fits
    Clamp,          // what does not fit is cut off
    ResizeFree,     // the widget takes the text's size
    ResizeHeight,   // the width stays, the height follows
}

public enum Align : byte { Automatic, Left, Center, Right }

public enum EffectKind : byte { None, Shadow, Outline, Both }

/// <summary>What stands behind the letters.</summary>
public readonly record struct Effect(EffectKind Kind, Vector4 Color, Vector2 Distance)
{
    public static Effect Outline(Vector4 color, float width) => new(EffectKind.Outline, color, new(width));
    public static Effect Shadow(Vector4 color, float right, float down) => new(EffectKind.Shadow, color, new(right, down));
}

/// <summary>Shows text. Its size and the printed size are right as soon as the text is set.</summary>
public class Label : Widget
{
    public string Text { get; set; } = "";
    /// <summary>Of a text that follows the language.</summary>
    public string Key { get; set; } = "";
    public string Font { get; set; } = Fonts.TEXT;
    public int FontSize { get; set; } = 30;
    public bool Bold { get; set; }
    public bool HasMarkup { get; set; } = true;
    public int MaxLines { get; set; }           // 0 = as many as there are
    public int SpacingX { get; set; }
    public int SpacingY { get; set; }
    public Overflow Overflow { get; set; }
    public Align Align { get; set; }
    public Gradient? Gradient { get; set; }
    public Effect Effect { get; set; }
    public int ShownCharacters { get; set; } = int.MaxValue;
    public Vector2 PrintedSize => default;

    /// <summary>The text as it is read, without markup.</summary>
    public string PlainText => Text;

    /// <summary>Where the caret stands before that character of the plain text: its foot, round the node.</summary>
    public Vector2 CaretAt(int character) => default;
    public float LineHeight => 0;

    /// <summary>The character of the plain text before which a caret at that point round the node stands.</summary>
    public int CharacterAt(Vector2 point) => 0;
}
