namespace Quarnel.Engine;

/// <summary>All tweens of a World, in the order in which they were made.</summary>
sealed class Tweens
{
    readonly List<Tween> m_running = [];

    public Tweens() => World.Current.Frame.On(Phase.Tweens, Run);

    public void Add(Tween tween) => m_running.Add(tween);

    public void Stop(Node on, string? name)
    {
        foreach (var tween in m_running) if (Fits(tween, on, name)) tween.Stop();
    }

    public bool IsRunning(Node on, string? name)
    {
        foreach (var tween in m_running) if (!tween.IsOver && Fits(tween, on, name)) return true;
        return false;
    }

    static bool Fits(Tween tween, Node on, string? name) => ReferenceEquals(tween.On, on) && (name is null || tween.Name == name);

    void Run()
    {
        var (delta, realDelta, frame) = (Clock.Delta, Clock.RealDelta, Clock.Frame);
        // One guard for the whole loop, entered again after a fault.
        for (var i = 0; i < m_running.Count;)
            try
            {
                while (i < m_running.Count) m_running[i++].Run(delta, realDelta, frame);
            }
            catch (Exception e)
            {
                Log.Exception(e);
                m_running[i - 1].Stop();    // it would fail in every frame
            }
        m_running.RemoveAll(static tween => tween.IsOver);
    }
}
