namespace Quarnel.Ui;

/// <summary>
/// Brings what is tied to the screen's sides back to its place when the window changes its size. Each frame would be too often: code may
/// move these widgets, and they stay where it put them.
/// </summary>
sealed class ScreenFit
{
    bool m_isDue;

    public ScreenFit()
    {
        Screen.Resized += () => m_isDue = true;
        World.Current.Frame.On(Phase.Layout, Run);
    }

    /// <summary>A list that gets another size shows and hides rows meanwhile.</summary>
    void Run()
    {
        if (!m_isDue) return;
        m_isDue = false;
        foreach (var panel in Panel.All.ToArray())
        {
            if (panel.IsAnchored) panel.UpdateAnchors();
            foreach (var widget in panel.Widgets.ToArray()) if (widget.IsAnchored) widget.UpdateAnchors();
        }
    }
}
