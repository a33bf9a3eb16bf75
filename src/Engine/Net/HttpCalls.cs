namespace Quarnel.Engine;

/// <summary>The running exchanges of a World. Results reach the game at a frame's start.</summary>
sealed class HttpCalls
{
    readonly List<HttpCall> m_running = [];

    public HttpCalls() => World.Current.Frame.On(Phase.HandOver, () => m_running.RemoveAll(static call => call.Poll()));

    public void Add(HttpCall call) => m_running.Add(call);

    public void StopAll()
    {
        foreach (var call in m_running) call.Dispose();
        m_running.Clear();
    }
}
