/*
 * Slides and resizes a frame with two tweens over the same time, while the late frame places each
 * inner corner where its outer partner is, clamped to the screen. The bounds have to be set before
 * the first frame, when the tweens start. m_framesLeft decides whether the corners are still
 * followed.
 */
namespace Quarnel;

/// <summary>Moves a reminder frame from one rectangle to another and keeps its inner corners on the screen.</summary>
public sealed class GameTutorialRemindTween : Component
{
    const float SECONDS = 0.7f;
    const int CORNERS = 4, SMALLEST = 100, FRAMES_AFTER = 10;

    public Bounds from, to;
    public Widget? mySprite;

    readonly List<(Node Inner, Node Outer)> m_corners = [];
    int m_framesLeft;

    protected override void OnFirstFrame()
    {
        for (var i = 1; i <= CORNERS; i++)
        {
            // A missing corner ends the setup before the tweens start, and with m_framesLeft still
            // 0 the late frame does nothing.
            if (Node.Child($"{i}") is not { } inner || Node.Child($"{i} (1)") is not { } outer)
            {
                Log.Info($"Remind UI init fail : there is no corner {i}");
                return;
            }
            m_corners.Add((inner, outer));
        }
        Tween.Value(Node, 0, 1, SECONDS, Move).Eased(Ease.QuadOut).Then(Arrive);
        Tween.Value(Node, 0, 1, SECONDS, Resize).Eased(Ease.Linear);
        // Outlasts the tweens; Arrive cuts it to ten, so the corners still follow the last move
        // and resize.
        m_framesLeft = int.MaxValue;
    }

    protected override void OnLateFrame()
    {
        if (m_framesLeft <= 0) return;
        m_framesLeft--;
        foreach (var (inner, outer) in m_corners)
        {
            // An outer corner at pixel x = -30 puts its inner one at 0.
            var pixels = Vector2.Clamp(Root.PixelsOf(outer.Position), Vector2.Zero, new(Screen.Width, Screen.Height));
            inner.Position = Root.WorldAt(pixels) with { Z = outer.Position.Z };
        }
    }

    void Move(float share) => Node.LocalPosition = Vector3.Lerp(from.Centre, to.Centre, share);

    void Resize(float share)
    {
        if (mySprite == null) return;
        var size = Vector3.Lerp(from.Size, to.Size, share);
        (mySprite.Width, mySprite.Height) = (Math.Max(SMALLEST, (int)size.X), Math.Max(SMALLEST, (int)size.Y));
    }

    void Arrive()
    {
        m_framesLeft = FRAMES_AFTER;
        if (Node.Get<TweenAlpha>() is { } pulse) pulse.Enabled = true;
    }
}
