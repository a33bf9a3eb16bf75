namespace Quarnel;

/// <summary>The time that is left of a battle which is not always on offer. It rests while the clock is being set anew.</summary>
public sealed class SetupCountdown
{
    const float DUNGEON_INTERVAL = 0.1f;

    GameTimer? m_timer;
    Action<float>? m_tick;

    /// <param name="tick">Is told the seconds that are left, at every interval until the countdown is stopped.</param>
    public void Start(float seconds, float interval, Action<float> tick)
    {
        m_timer = new(seconds, interval);
        m_tick = tick;
    }

    /// <summary>When the wandering dungeon closes, the player is led back to the regions.</summary>
    /// <param name="closeTime">In milliseconds, on the realm's clock.</param>
    public void StartForDungeon(long closeTime, Label? label, GameUI.MessageType tone)
    {
        Start((closeTime - QUtility.NowMilliSec) / 1000f, DUNGEON_INTERVAL, left =>
        {
            WriteTimeLeft(label, left);
            if (left <= 0) LeaveDungeon(tone);
        });
        WriteTimeLeft(label, m_timer!.Remaining);
    }

    public void Stop()
    {
        m_timer = null;
        m_tick = null;
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (m_timer?.Update() == true) Tick();
    }

    public void Tick()
    {
        if (m_timer is not null && !QUtility.InRealtimeUpdateProgress) m_tick?.Invoke(m_timer.Remaining);
    }

    public static void WriteTimeLeft(Label? label, float seconds) =>
        label.Write(UIUtility.Format(UIUtility.GetLocal("MAPTREASURE/ACTIVE_TIME"), QUtility.GetFriendlyTimeString(seconds)));

    void LeaveDungeon(GameUI.MessageType tone)
    {
        Stop();
        ClientContext.Instance.SwitchOutToRegions("");
        var dungeons = RandomDungeonMgr.Instance;
        if (dungeons.CurrentDef is null) return;
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("RANDOM_DUNGEON_CLOSED_MSG"), UIUtility.GetLocal(dungeons.GetName())), tone);
    }
}
