/*
 * Shows one message and changes its alpha each frame until its time is up, when the node is made
 * inactive. Begin resets the clock, colour and place, so the same item can be used again.
 */
namespace Quarnel;

/// <summary>A floating message that fades and then hides itself.</summary>
public sealed class UIMessageItem : Component
{
    public Label? label;
    public float duration = 1;

    float m_elapsed;
    Vector4 m_color;

    public void Begin(string msg, float duration, Vector4 color)
    {
        label ??= Node.Get<Label>();
        // AlphaAt gets the elapsed time divided by this, so it must stay above zero.
        this.duration = duration > 0 ? duration : 0.1f;
        m_elapsed = 0;
        m_color = color;
        Node.LocalPosition = Vector3.Zero;
        if (label == null) return;
        label.Text = msg;
        Show();
    }

    protected override void OnFrame()
    {
        m_elapsed += Clock.Delta;
        if (m_elapsed >= duration) Node.Active = false;
        else Show();
    }

    void Show()
    {
        // The given alpha is scaled, not replaced: a fifth of it at share 0, all of it from 0.04
        // to 0.8, half at 0.9.
        if (label != null) label.Color = m_color with { W = m_color.W * AlphaAt(m_elapsed / duration) };
    }

    /// <summary>Comes quickly, stays, and fades in the last fifth.</summary>
    static float AlphaAt(float share) => Math.Min(Math.Clamp(share * 20 + 0.2f, 0, 1), Math.Clamp((1 - share) * 5, 0, 1));
}
