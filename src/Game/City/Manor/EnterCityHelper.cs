/*
 * Sends the request to enter the city and sends it again if it is no longer awaited but the player
 * is still not in. The first frame sends it, and OnFrame then checks once per interval.
 * ManorMgr.EntryLoading ends this through OnManorEntered, which destroys the helper.
 */
namespace Quarnel;

/// <summary>Asks for the city again and again until the player is in.</summary>
public sealed class EnterCityHelper : Component
{
    sealed class Shared { public EnterCityHelper? s_instance; public float s_checkInterval; }

    static Shared S => World.State<Shared>();

    float m_nextCheckTime;

    public static void OnManorEntered()
    {
        if (S.s_instance.OrNone() is not { } helper) return;
        Node.Destroy(helper);
        Log.Info("EnterCityHelper: done");
    }

    protected override void OnCreated()
    {
        var s = S;
        Node.Destroy(s.s_instance);
        s.s_instance = this;
        // Read once and kept in world state for later helpers. A value of zero or less is not
        // kept, so the next helper reads the setting again.
        if (s.s_checkInterval <= 0) s.s_checkInterval = GameCore.Configuration.GetFloat("EnterCityCheckInterval", 1);
    }

    protected override void OnFirstFrame() => RequestEnter();

    protected override void OnFrame()
    {
        // Zero means that nothing has been requested yet, so no check can come before the first
        // request.
        if (m_nextCheckTime == 0 || QUtility.realtimeSinceStartup < m_nextCheckTime) return;
        CheckForRequest();
        Schedule();
    }

    protected override void OnDestroyed()
    {
        // A replaced helper may be destroyed after its successor has registered, and must not
        // clear the successor's entry.
        if (ReferenceEquals(S.s_instance, this)) S.s_instance = null;
    }

    void RequestEnter()
    {
        ManorMessage.SendManorEnterReq();
        Schedule();
        Log.Info("EnterCityHelper: requested");
    }

    void Schedule() => m_nextCheckTime = QUtility.realtimeSinceStartup + S.s_checkInterval;

    void CheckForRequest()
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_MANOR_ENTER_REQ))
        {
            Log.Info("EnterCityHelper: still working on it");
            return;
        }
        Log.Warn("EnterCityHelper: failed");
        RequestEnter();
    }
}
