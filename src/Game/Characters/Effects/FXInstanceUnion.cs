namespace Quarnel;

/// <summary>Effects that are shown and hidden together.</summary>
public sealed class FXInstanceUnion
{
    readonly List<IFXInstance> m_FXs = [];

    public void Add(IFXInstance fx) => m_FXs.Add(fx);

    public void Hide()
    {
        foreach (var fx in m_FXs) if (Live.Exists(fx)) fx.Hide();
    }

    public void Show()
    {
        foreach (var fx in m_FXs) if (Live.Exists(fx)) fx.Show(0);
    }

    /// <summary>Stops those that would not end by themselves, and forgets all.</summary>
    public void Clear()
    {
        foreach (var fx in m_FXs) if (Live.Exists(fx) && fx.IsLoop) FXMgr.StopFX(fx);
        m_FXs.Clear();
    }
}
