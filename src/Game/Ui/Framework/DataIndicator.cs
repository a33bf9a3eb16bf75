/*
 * Asks the subclass for its number on every frame and rewrites the label when it has changed.
 * Flash then swells and colours the label, and a second tween, started when the first ends, leads
 * back to the scale and colour noted in OnCreated.
 */
namespace Quarnel;

/// <summary>A label that follows a number of the game and flashes when it changes.</summary>
public abstract class DataIndicator : Component
{
    public Vector4 increasingColor = new(0, 1, 0, 1), decreasingColor = new(1, 0, 0, 1);
    public float changingScale = 1.5f, changingTime = 0.5f;

    Label? m_label;
    /// <summary>
    /// Below any real value, so the first one never counts as a fall.
    /// </summary>
    int m_currentVal = int.MinValue;
    Vector3 m_originalScale;
    Vector4 m_originalColor;

    public int CurrentVal => m_currentVal;

    protected abstract int GetData();
    protected abstract string GetString();

    public void UpdateData(bool force)
    {
        var value = GetData();
        if (value == m_currentVal && !force) return;
        // Has to be compared before m_currentVal is overwritten.
        var hasFallen = value < m_currentVal;
        m_currentVal = value;
        if (m_label == null) return;
        m_label.Text = GetString();
        // Going from 5 to 3 flashes in decreasingColor; going on to -1 only changes the text.
        if (value >= 0) Flash(hasFallen ? decreasingColor : increasingColor);
    }

    protected override void OnCreated()
    {
        m_label = Node.Child("Label")?.Get<Label>();
        if (m_label is not null) (m_originalScale, m_originalColor) = (m_label.Node.LocalScale, m_label.Color);
    }

    protected override void OnFirstFrame() => UpdateData(force: true);

    protected override void OnFrame() => UpdateData(force: false);

    /// <summary>
    /// Each way takes half of changingTime: 0.25 of 0.5 seconds.
    /// </summary>
    void Flash(Vector4 colour) => Change(m_originalScale * changingScale, colour, Ease.QuadOut).OnFinished.Set(OnLabelTweenScaleFinished);

    /// <summary>
    /// Leaves no handler behind, so the flash ends here instead of starting over.
    /// </summary>
    void OnLabelTweenScaleFinished() => Change(m_originalScale, m_originalColor, Ease.QuadIn).OnFinished.Clear();

    WidgetTween Change(Vector3 scale, Vector4 colour, Ease curve)
    {
        var growth = TweenScale.Begin(m_label!.Node, changingTime / 2, scale);
        growth.Curve = TweenColor.Begin(m_label.Node, changingTime / 2, colour).Curve = curve;
        return growth;
    }
}
