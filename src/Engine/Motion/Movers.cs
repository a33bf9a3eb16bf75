namespace Quarnel.Engine;

/// <summary>A component that the engine itself moves on, in a phase of its own.</summary>
interface IMover
{
    static abstract Phase Phase { get; }
    void Move(float delta);
}

/// <summary>The components of one such class. Those that are switched off stay, and rest.</summary>
sealed class Movers<T> where T : Component, IMover
{
    readonly List<T> m_all = [];

    public Movers() => World.Current.Frame.On(T.Phase, Move);

    public static void Add(T component) => World.State<Movers<T>>().m_all.Add(component);

    void Move()
    {
        var delta = Clock.Delta;
        var hasGone = false;
        for (var i = 0; i < m_all.Count;)
            try
            {
                while (i < m_all.Count)
                {
                    var mover = m_all[i++];
                    if (mover is { IsLive: true, IsLeaving: false }) mover.Move(delta);
                    else hasGone |= mover.IsGone;
                }
            }
            catch (Exception e) { Log.Exception(e); }
        if (hasGone) m_all.RemoveAll(static mover => mover.IsGone);
    }
}
