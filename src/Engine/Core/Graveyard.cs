namespace Quarnel.Engine;

/// <summary>Destroyed objects that stay whole until the frame removes them.</summary>
sealed class Graveyard
{
    readonly List<EngineObject> m_doomed = [];

    public void Add(EngineObject what) => m_doomed.Add(what);

    public void Bury()
    {
        for (var i = 0; i < m_doomed.Count; i++) Node.DestroyNow(m_doomed[i]);
        m_doomed.Clear();
    }
}
