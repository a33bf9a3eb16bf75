/*
 * Draws the field from m_edit: Show sets the label's text, its colour and the background, and
 * ShowMarks places caret and selection and slides a long line. Whatever changes the text, the
 * caret or the selection state has to be followed by Show, as nothing here watches m_edit.
 * TextMarks is made at the first selection, then kept and switched on and off with it; between
 * calls of Show it redraws itself only to blink.
 */
namespace Quarnel.Ui;

public partial class TextInput
{
    const float EDGE = 8;       // room for the caret at both ends

    TextMarks? m_marks;

    void Show()
    {
        // Property setters come here too, perhaps before there is a label or a node.
        if (Text is not { } label || Node is null) return;
        var shown = m_edit.Shown;
        var isHint = shown.Length == 0 && !IsSelected;
        // Taken before the hint's colour can overwrite it, and only while still unset; from then
        // on the label gets this colour back.
        if (m_textColor == default) m_textColor = label.Color;
        label.HasMarkup = false;
        label.Color = isHint ? HintColor : m_textColor;
        // One dot for each UTF-16 unit keeps the caret's index valid in the hidden text.
        label.Text = isHint ? Hint : IsSecret ? new('•', shown.Length) : shown;
        var background = IsSelected ? SelectedSprite ?? NormalSprite : NormalSprite;
        if (background is not null && Node.Get<Sprite>() is { } sprite) sprite.SpriteName = background;
        if (IsSelected) m_marks ??= MakeMarks(label);
        if (m_marks is not null) ShowMarks(label, m_marks);
    }

    static TextMarks MakeMarks(Label label)
    {
        var marks = new Node("marks", label.Node).Add<TextMarks>();
        marks.Color = label.Color;
        return marks;
    }

    void ShowMarks(Label label, TextMarks marks)
    {
        marks.Node.Active = IsSelected;
        if (!IsSelected)
        {
            Slide(label, label.Area.Left);
            return;
        }
        var composed = m_edit.Composition.Length;
        // These places count in Shown, not in Text: a composition stands where the selection was,
        // from Start on.
        marks.Show(label, m_edit.ShownCaret, m_edit.Start, composed > 0 ? m_edit.Start + composed : m_edit.End, isComposing: composed > 0);
        Slide(label, label.CaretAt(m_edit.ShownCaret).X);
    }

    /// <summary>A line too long for the panel that clips it shows the part round the caret.</summary>
    void Slide(Label label, float caret)
    {
        if (IsMultiLine || label.Panel is not { Clips: true } window || !window.Node.IsBelow(Node)) return;
        var (clip, text) = (window.FinalClip, label.Area);
        var (low, high) = (clip.Left + EDGE, clip.Right - EDGE);
        // Example: a clip from 0 to 200 and a label area from 0 to 300 give low 8, high 192,
        // atStart 8 and atEnd -108. With the caret at 300 the label moves to -108, so the caret
        // stands at 192. Text that fits has atEnd equal to atStart and stays at the left.
        var atStart = low - text.Left;
        var atEnd = Math.Min(atStart, high - text.Right);
        var at = Math.Clamp(label.Node.LocalPosition.X, low - caret, high - caret);
        label.Node.LocalPosition = label.Node.LocalPosition with { X = Math.Clamp(at, atEnd, atStart) };
    }
}

/// <summary>The caret, the selection, and the line below what is being composed.</summary>
sealed class TextMarks : Widget
{
    const float CARET_WIDTH = 4;
    const float BLINK = 0.5f, SELECTED = 0.35f, LINE = 3;

    Label? m_label;
    int m_caret, m_start, m_end;
    bool m_isComposing;
    float m_since;

    public void Show(Label label, int caret, int start, int end, bool isComposing)
    {
        m_label = label;
        m_caret = caret;
        m_start = start;
        m_end = end;
        m_isComposing = isComposing;
        // Starts the blinking anew, so the caret is visible right after each change.
        m_since = Clock.RealNow;
        MarkChanged();
    }

    protected override void OnFrame()
    {
        var age = Clock.RealNow - m_since;
        // Redraws only when a half second has passed its end within this frame: age 0.51 with a
        // delta of 0.02 goes from phase 0 to 1.
        if ((int)(age / BLINK) != (int)((age - World.Current.Time.RealDelta) / BLINK)) MarkChanged();
    }

    protected override void OnFill(Quads quads)
    {
        if (m_label is not { } label) return;
        var height = label.LineHeight;
        quads.Use(null);
        if (m_start != m_end) MarkSpan(quads, label.Area, label.CaretAt(m_start), label.CaretAt(m_end), height);
        if ((int)((Clock.RealNow - m_since) / BLINK) % 2 != 0) return;
        var foot = label.CaretAt(m_caret);
        Fill(quads, foot.X - CARET_WIDTH + 1, foot.Y, CARET_WIDTH, height, Color);     // beside the letter, not on it
    }

    /// <summary>Over several lines: to the end of the first, whole ones between, to the end of the span.</summary>
    void MarkSpan(Quads quads, Rect area, Vector2 from, Vector2 to, float height)
    {
        var colour = Color with { W = SELECTED };
        if (m_isComposing) Fill(quads, from.X, from.Y - LINE, to.X - from.X, LINE, Color);
        else if (from.Y == to.Y) Fill(quads, from.X, from.Y, to.X - from.X, height, colour);
        else
        {
            Fill(quads, from.X, from.Y, area.Right - from.X, height, colour);
            // Y grows upwards. With height 20, from.Y 60 and to.Y 20, one whole line of height 20
            // lies between; for neighbouring lines the height is 0 and Fill skips it.
            Fill(quads, area.Left, to.Y + height, area.Width, from.Y - to.Y - height, colour);
            Fill(quads, area.Left, to.Y, to.X - area.Left, height, colour);
        }
    }

    static void Fill(Quads quads, float left, float bottom, float width, float height, Vector4 colour)
    {
        if (height > 0.5f) quads.Add(new Rect(left, bottom, width, height), new Rect(0, 0, 1, 1), colour);
    }
}
