/*
 * Gathers short texts in one list and draws them in OnLateFrame through DevGui, which shows only
 * what is named anew in each frame. SetText and SetText2D add entries; OnFrame ages or removes
 * those already drawn and then moves the corner line back to the top. The flag renderedOnce ties
 * the steps together: no text is aged or dropped before it has been drawn once.
 */
namespace Quarnel;

/// <summary>Short texts for developers, at a place of the scene or one below the other in the corner.</summary>
public sealed class DebugText : Component
{
    sealed class TextInfo
    {
        public string text = "";
        public Vector2 position;
        public float duration;
        public Vector4 color = new(0, 1, 0, 1);
        public bool renderedOnce;
    }

    sealed class Shared { public DebugText? m_instance; }
    static Shared S => World.State<Shared>();

    const int FONT_SIZE = 14;
    static readonly Vector4 SHADOW = new(0, 0, 0, 1);

    public float m_textWidth = 100, m_textHeight = 60;
    public int xSize = 8, ySize = 14;

    readonly List<TextInfo> m_textList = [];
    Vector2 m_2dPosition;

    public static DebugText Instance => S.m_instance.OrNone() ?? (S.m_instance = new Node(nameof(DebugText)).Add<DebugText>());

    /// <summary>In pixels from the top left corner, where a text also goes without a camera.</summary>
    public static Vector2 GetScreenPosition(Vector3 worldPosition)
    {
        if (Camera.Main is not { } camera) return default;
        var place = camera.ToScreen(worldPosition);
        // The camera counts Y from the bottom and the texts from the top: on a screen 1080 high,
        // 1000 becomes 80.
        return new(place.X, Screen.Height - place.Y);
    }

    /// <summary>Below what this frame has written at the same place.</summary>
    public void SetText(string text, Vector3 position, int duration, Vector4 color)
    {
        // Three texts at the same place with Y 100 end up at 100, 114 and 128 when ySize is 14.
        // Texts already drawn do not count, and ySize must not be 0, or the loop below could not
        // end.
        var place = GetScreenPosition(position);
        while (m_textList.Exists(other => !other.renderedOnce && Vector2.DistanceSquared(other.position, place) < 1)) place.Y += ySize;
        m_textList.Add(new() { text = text, position = place, duration = duration, color = color });
    }

    /// <summary>For one frame, below the last one.</summary>
    public void SetText2D(string text, Vector4 color)
    {
        // The duration stays 0, so the next OnFrame after the drawing removes the entry.
        m_textList.Add(new() { text = text, position = m_2dPosition, color = color });
        m_2dPosition.Y += ySize;
    }

    public void Reset2DPostion() => m_2dPosition = new(xSize, ySize);

    protected override void OnCreated() => Reset2DPostion();

    protected override void OnFrame()
    {
        // Runs backwards so that RemoveAt does not shift entries still to be visited. The time is
        // tested before it is reduced: a duration of 1 with steps of 0.4 goes to 0.6, 0.2 and
        // -0.2, and the text is removed one frame later.
        for (var i = m_textList.Count - 1; i >= 0; i--)
        {
            var shown = m_textList[i];
            if (!shown.renderedOnce) continue;
            if (shown.duration <= 0) m_textList.RemoveAt(i);
            else shown.duration -= Clock.Delta;
        }
        Reset2DPostion();
    }

    protected override void OnLateFrame()
    {
        // The shadows, one pixel to the right and down, all come before the first coloured text.
        foreach (var shown in m_textList) Draw(shown, Vector2.One, SHADOW);
        foreach (var shown in m_textList)
        {
            Draw(shown, default, shown.color);
            shown.renderedOnce = true;
        }
    }

    void Draw(TextInfo shown, Vector2 shift, Vector4 color) =>
        DevGui.Label(DevGui.At(shown.position.X + shift.X, shown.position.Y + shift.Y, m_textWidth, m_textHeight), shown.text, new(color, FONT_SIZE, Align.Left));
}
