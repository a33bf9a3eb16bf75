/*
 * Ties a merchant's figure to his store and to the visual that flies it. InitPath comes first: it
 * subscribes the visual to the three events and hands it the figure, so that FlyIn, Park and
 * FlyAway have a listener. OnFrame repeats a FlyIn or Park that came too early and watches the
 * time to leave. When the flight out ends the node is switched off, and OnDisabled frees the path
 * and settles what becomes of the figure.
 */
namespace Quarnel;

/// <summary>A merchant in the town: flies in, opens his store at a tap, and flies away.</summary>
public sealed class MerchantSelectHelper : Component, ICityEventVisualInstance
{
    public string shopName = "", airShipPathId = "";
    bool m_enableToPark, m_enableToFlyIn, m_isLeaving;
    /// <summary>
    /// A moment on the realtime clock, not a duration; 0 means none is set. Setting LeaveTime to 30
    /// at second 100 stores 130.
    /// </summary>
    float m_leaveTime;

    public event Action<Action?>? onEventVisualBegin, onEventVisualEnd;
    public event Action<string>? onEventVisualNotify;

    /// <summary>Seconds from now; 0 changes nothing.</summary>
    public float LeaveTime
    {
        set { if (value != 0) m_leaveTime = QUtility.realtimeSinceStartup + value; }
    }

    public void MerchatSelectionChanged(bool selected)
    {
        if (ClientControl.Instance?.GameMode != GameMode.GAMEMODE_MANOR) Log.Info("Forbide to enter building when not in manor screen");
        else if (GameUI.Common?.IsManorDialogShow() == true) Log.Info("Forbide to enter building when manor dialog show");
        else if (selected) StoreMgr.Instance.OpenStore(shopName, "tap_building");
    }

    public void InitPath()
    {
        CityEventVisualMgr.Instance.SetImplement(airShipPathId, this);
        CityEventVisualMgr.Instance.SendMessageTo(airShipPathId, nameof(CityEventVisualAirShipCfg.SetObj), Node);
    }

    public void FlyIn()
    {
        // Before the component is live this only raises the flag, and OnFrame calls again. The
        // first live call lowers it, so the event goes out once.
        m_enableToFlyIn = !IsLive;
        if (IsLive) Run(AtFrameEnd(() => onEventVisualBegin?.Invoke(null)));
    }

    public void Park()
    {
        m_enableToPark = !IsLive;
        if (IsLive) Run(AtFrameEnd(() => onEventVisualNotify?.Invoke("InPark")));
    }

    public void FlyAway()
    {
        if (!IsLive) return;
        // Without this OnFrame would call FlyAway again on the next frame and start the flight
        // over.
        m_isLeaving = true;
        onEventVisualEnd?.Invoke(OnFlyAwayEnd);
    }

    public void OnFlyAwayEnd() => Node.Active = false;

    protected override void OnFrame()
    {
        if (m_leaveTime != 0 && QUtility.realtimeSinceStartup >= m_leaveTime && !QUtility.InRealtimeUpdateProgress)
        {
            Log.Info($"{shopName} MerchantSelectHelper time up to leave!");
            // Cleared first, so that the store hears of it only once.
            m_leaveTime = 0;
            StoreMgr.Instance.MerchantLeave(shopName);
        }
        if (m_enableToFlyIn) FlyIn();
        if (m_enableToPark) Park();
        if (!m_isLeaving && StoreMgr.Instance.RemainingStay < MerchantShips.DEPARTURE_SECONDS) FlyAway();
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        // The path and the mooring may belong to the next ship by now, or have gone with the town.
        var isReplaced = StoreMgr.HasOtherFigureThan(Node);
        // Knows is asked first because SendMessageTo logs an error for an id that is not there.
        if (!isReplaced && CityEventVisualMgr.Instance.Knows(airShipPathId))
            CityEventVisualMgr.Instance.SendMessageTo(airShipPathId, nameof(CityEventVisualAirShipCfg.CancelObj), null);
        // A replaced figure is destroyed without telling the store. Otherwise the store is told,
        // and the figure is destroyed only if it answers false.
        if (isReplaced || !StoreMgr.Instance.NotifyMerchantShipDisable(shopName)) Node.Destroy(Node);
    }

    static IEnumerator<Wait> AtFrameEnd(Action act)
    {
        yield return Wait.FrameEnd;
        act();
    }
}
