/*
 * Moves a ship along the path of the PathPlayer on its own node, forwards to arrive and reversed
 * to leave. SetObj names the ship, and the driver's events then lead to VisualBegin, VisualEnd or
 * VisualNotify. One callback at a time is kept, and OnFinished runs it when the flight is over.
 */
namespace Quarnel;

/// <summary>Flies a ship in along its path, and out again.</summary>
public sealed class CityEventVisualAirShipCfg : CityEventVisualInstance
{
    const string PARKED = "InPark";

    Node? m_ship;
    PathPlayer? m_animCtrl;
    Action? m_callBack;

    public override void OnAwake() => m_animCtrl = Node.Get<PathPlayer>();

    public void SetObj(object? obj)
    {
        if (obj is not Node ship)
        {
            Log.Error("City Event obj not exist :");
            return;
        }
        m_ship = ship;
        if (m_animCtrl is { } player) player.Target = ship;
    }

    public void CancelObj()
    {
        (m_ship, m_callBack) = (null, null);
        if (m_animCtrl is not { } player) return;
        player.Target = null;
        player.Stop();
    }

    public override void VisualBegin(Action? callback) => Fly(callback, isReversed: false);

    public override void VisualEnd(Action? callback)
    {
        // With no ship there is no flight, and the callback is dropped without being run.
        if (m_ship.OrNone() is null) m_callBack = null;
        else Fly(callback, isReversed: true);
    }

    public override void VisualNotify(string tag)
    {
        if (tag != PARKED || m_animCtrl is not { } player) return;
        // 1 is the end of the path, the mooring; the ship is put there without flying.
        player.Seek(1);
        player.Stop();
    }

    void Fly(Action? callback, bool isReversed)
    {
        m_callBack = callback;
        if (m_animCtrl is not { } player) return;
        player.Stop();
        (player.IsReversed, player.Facing) = (isReversed, isReversed ? PathFacing.Back : PathFacing.Ahead);
        player.Seek(isReversed ? 1 : 0);
        // Removed before it is added, so that repeated flights leave a single subscription.
        player.Finished -= OnFinished;
        player.Finished += OnFinished;
        player.Play();
    }

    void OnFinished()
    {
        var callback = m_callBack;
        // Cleared before the call, so that a callback that starts another flight does not lose the
        // new one's callback.
        m_callBack = null;
        callback?.Invoke();
    }
}
