/*
 * Keeps the client's state of the tournament and exchanges it with the server. The Send methods
 * issue requests; the Handle methods and Reload store what has arrived and then raise the matching
 * event, so listeners read settled state through the getters. TakeField replaces the field and its
 * phase times together, and the player's own entry is looked up in that field afterwards, which is
 * why it has to be stored first. OnFrame steps the reminders and asks for updates at an interval
 * while the player's pairing is in a running phase.
 */
namespace Quarnel;

/// <summary>
/// The hourly knock-out: its schedule, the player's entry, and the field that he plays in. Records are kept as they were received.
/// It never draws; screens listen to its events.
/// </summary>
public sealed partial class TournamentMgr : Component
{
    /// <summary>
    /// The instance and its polling interval are reached through World.State on each use and are
    /// not static fields of the manager.
    /// </summary>
    sealed class Shared
    {
        public TournamentMgr? s_instance;
        public float s_updateTimer;
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Holds back only the timed requests in OnFrame; SendUpdate called directly still goes out.
    /// </summary>
    public bool switchUpdate = true;

    TournamentInfoSnapshot? infoSnapshot;
    UITournamentHeroSelectInfo? m_HeroSelectInfo;
    long m_tournamentStartTime, m_tournamentEndTime;        // in milliseconds
    int m_applyTime, m_participantsCount;
    TournamentGlobalPhase m_phase;
    /// <summary>
    /// The player's own entry, taken from his newest pairing of two where there is one. It can be
    /// null, also after he has applied.
    /// </summary>
    TournamentParticipant? m_person;
    bool m_applyResult;
    TournamentField? m_field;
    /// <summary>
    /// The three phase times count from m_updateTime, the local second at which they were stored.
    /// It is in seconds, unlike the start and end above, so the two must not be mixed without
    /// conversion.
    /// </summary>
    int m_banTime, m_depolyTime, m_battleTime, m_updateTime;
    List<string>? m_banHeroes;

    /// <summary>Whom the player has chosen to apply with, there and then on the choosing screen.</summary>
    List<string> m_heroes = [];

    float m_deltIntervalTime;

    public event Action? OnUpdate, OnApply, OnFieldDetail, OnBan, OnDeploy;

    public static TournamentMgr Instance
    {
        get
        {
            var s = S;
            if (s.s_instance.OrNone() is { } known) return known;
            // The interval is read once, when the component is made; a later change of the setting
            // does not reach it. The default of 0 turns timed updates off.
            s.s_updateTimer = GameCore.Configuration.GetFloat("TournamentUpdateTime", 0);
            s.s_instance = Node.Kept("TournamentMgr").Add<TournamentMgr>();
            return s.s_instance;
        }
    }

    public long startTime => m_tournamentStartTime;
    public bool ShowReplayButton => m_field is { battles.Count: > 0 };
    public List<TournamentBattle>? ReplayBattleInfo => m_field?.battles;
    public int tournamentToken => TokensOf(ResourceType.ResTournamentToken);
    public int tournamentTokenCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResTournamentToken);
    public int food => TokensOf(ResourceType.ResFoodCurrency);
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    static string? LocalUser => PlayerMgr.GetLocalPlayer()?.m_userId;

    public TournamentGlobalPhase GetTournamentPhase() => m_phase;
    public int GetParticipantsCount() => m_participantsCount;
    public bool HasApply() => m_applyResult;
    public TournamentParticipant? GetPersonData() => m_person;
    public List<string>? GetFreeHeroList() => TournamentResMgr.GetFreeHeroes();

    /// <summary>A tournament battle costs no food.</summary>
    public bool CheckFoodEnoughToBattle() => true;

    public void SetUpdateSwitch(bool enable) => switchUpdate = enable;

    public string GetIcon() => GameCore.Configuration.Get("TournamentIconStr", "");
    public string GetFrameIcon() => GameCore.Configuration.Get("TournamentIconFrameStr", "");
    public Vector4 GetFrameIconColor() => GameCore.Configuration.GetColor("TournamentIconFrameColor");

    /// <summary>
    /// A setting that is missing, zero or negative gives 12.
    /// </summary>
    public int GetMaxApplyCount() =>
        GameCore.Configuration.GetInt("TournamentFieldParticipantMaxHeroesCount", 0) is > 0 and var count ? count : 12;

    /// <summary>
    /// A null list is stored as an empty one here, whereas the two methods below keep null as it
    /// is.
    /// </summary>
    public void UpdateApplyHeroes(List<string>? heroes) => m_heroes = heroes ?? [];
    public void UpdateApplyHeroes(UITournamentHeroSelectInfo? heroSelectInfo) => m_HeroSelectInfo = heroSelectInfo;
    public void UpdateBanHeroes(List<string>? banHeroes) => m_banHeroes = banHeroes;

    /// <summary>Open to whoever has the tower and heroes enough: the realm puts nobody else on its list.</summary>
    public bool CheckEnable()
    {
        // The tests run from the cheapest to the hero count. The building fails the check only if
        // it is found and locked, and without a local player the answer is false.
        var config = GameCore.Configuration;
        return config.GetBool("TournamentEnable", false)
            && BuildingBehavior.Instance.GetInst(BuildingType.BUILDING_TOC) is not { isLock: true }
            && PlayerMgr.GetLocalPlayer() is { } player
            && player.HeroMgr.HasReadyHeroes(config.GetInt("TournamentHeroCountLimit", 0));
    }

    /// <summary>
    /// Whoever has applied stays in after the application time has run out; anybody else needs at
    /// least 1 left of it. TGP_END closes it for both.
    /// </summary>
    public bool GetTournamentActive() =>
        CheckEnable() && (m_applyResult || GetApplyRemainingTime() >= 1) && m_phase != TournamentGlobalPhase.TGP_END;

    public bool IsNotice => GetTournamentActive() && tournamentToken >= 1 && !m_applyResult;

    /// <summary>A phase of the player's own runs, in which others may move it on.</summary>
    public bool NeedIntervalUpdate() =>
        GetLastSquad()?.squadPhase is TournamentSquadPhase.TSP_BAN or TournamentSquadPhase.TSP_DEPLOY or TournamentSquadPhase.TSP_BATTLE;

    /// <summary>
    /// The phase is only as new as the last message, so the remaining time is checked too: it can
    /// run out before the server reports the next phase.
    /// </summary>
    public bool CanAttack => GetLastSquad()?.squadPhase == TournamentSquadPhase.TSP_BATTLE && GetBattleRemainingTime() > 0;

    public bool InBanReady() => GetLastSquad()?.squadPhase == TournamentSquadPhase.TSP_BAN && m_person is { setupReady: true };
    public bool InDeployReady() => GetLastSquad()?.squadPhase == TournamentSquadPhase.TSP_DEPLOY && m_person is { deployReady: true };

    public void SendUpdate(Action<ErrorCode>? answered = null)
    {
        // If the tournament is not enabled, no request is sent and answered is not called, so a
        // caller must not wait for it.
        if (CheckEnable()) TournamentMessage.SendTournamentUpdateReq(answered);
    }

    public void ReqUpdate() => SendUpdate();
    public void SendFieldDetail() => TournamentMessage.SendTournamentFieldDetailReq();
    /// <summary>
    /// Sends what UpdateBanHeroes stored last, so that has to be called first. Sending does not
    /// empty the list.
    /// </summary>
    public void SendBan() => TournamentMessage.SendTournamentBanReq(m_banHeroes);
    public void SendDeploy() => TournamentMessage.SendTournamentDeployReq();

    /// <summary>Nothing is kept of it here: the reply brings the field with the new line-up.</summary>
    public void UpdateDefender(int slot, DefenderInfo defender) { }

    public void HandleUpdate(long startTime, long endTime, int applyTime, TournamentGlobalPhase phase, int participantsCount, TournamentParticipant? participant,
        int banTime, int depolyTime, int battleTime, TournamentField? field)
    {
        SetSchedule(startTime, endTime, applyTime, phase, participantsCount);
        // The field comes before the reminders, the entry and the notices, since GetLastOwnInfo
        // and GetLastSquad read it.
        TakeField(banTime, depolyTime, battleTime, field);
        SetReminders();
        m_applyResult = participant is not null;
        // The entry in the field carries the state of the current round and wins; the one sent
        // beside it serves while the player has no complete pairing.
        m_person = GetLastOwnInfo() ?? participant;
        DropWhoHasGone();
        // Needs m_applyResult from above: the choosing record is dropped once he has applied. The
        // conditional also gives the null its type, without which the two overloads would be
        // ambiguous.
        UpdateApplyHeroes(m_applyResult ? null : CreateHeroSelectInfo());
        OnUpdate?.Invoke();
        NotificationForPromotion();
        CheckTournamentSate();
    }

    public void HandleApply(bool result, int participantsCount, TournamentParticipant? participant)
    {
        m_applyResult = result;
        m_participantsCount = participantsCount;
        // The entry is replaced whatever the result says, and the field and schedule are left
        // alone.
        m_person = participant;
        OnApply?.Invoke();
        OpenView();
    }

    public void HandleFieldDetail(int banTime, int depolyTime, int battleTime, TournamentField? field)
    {
        TakeField(banTime, depolyTime, battleTime, field);
        // Unlike HandleUpdate there is no other entry to fall back on, so m_person becomes null
        // without a complete pairing of two.
        m_person = GetLastOwnInfo();
        SetReminders();
        OnFieldDetail?.Invoke();
        infoSnapshot?.ClearBanID();
        NotificationForPromotion();
    }

    public void HandleBan(int banTime, int depolyTime, int battleTime, TournamentField? field)
    {
        // Ban and deploy replies differ only in the event they raise. Neither touches the
        // schedule, sets reminders or gives notices.
        TakeField(banTime, depolyTime, battleTime, field);
        m_person = GetLastOwnInfo();
        OnBan?.Invoke();
    }

    public void HandleDeploy(int banTime, int depolyTime, int battleTime, TournamentField? field)
    {
        TakeField(banTime, depolyTime, battleTime, field);
        m_person = GetLastOwnInfo();
        OnDeploy?.Invoke();
    }

    /// <summary>The crier has called out a tournament.</summary>
    public void Reload(long startTime, long endTime, int applyTime, TournamentGlobalPhase phase, int count, bool hasApply)
    {
        // A repeated call for a known start is dropped, so it cannot overwrite the phase or the
        // application. A start of 0 is not held to be known and passes.
        if (m_tournamentStartTime > 0 && m_tournamentStartTime == startTime) return;
        SetSchedule(startTime, endTime, applyTime, phase, count);
        m_applyResult = hasApply;
        // Set by hand, as TakeField is not called here; the field and its phase times stay as they
        // were.
        m_updateTime = QUtility.NowSecond;
        SetReminders();
        OnUpdate?.Invoke();
    }

    protected override void OnFrame()
    {
        // Stands before the tests below, so reminders go on when timed updates are off or no phase
        // is running.
        StepReminders();
        if (S.s_updateTimer is not (> 0 and var interval) || !switchUpdate || !NeedIntervalUpdate()) return;
        m_deltIntervalTime += Clock.Delta;
        // With an interval of 5, a sum of exactly 5 still waits and 5.1 sends; the 0.1 over is
        // dropped. Time gathered before a pause is kept, because only sending resets it.
        if (m_deltIntervalTime <= interval) return;
        SendUpdate();
        m_deltIntervalTime = 0;
    }

    static int TokensOf(ResourceType kind) => PlayerMgr.GetLocalPlayer()?.GetResource(kind) ?? 0;

    void SetSchedule(long startTime, long endTime, int applyTime, TournamentGlobalPhase phase, int participantsCount)
    {
        m_tournamentStartTime = startTime;
        m_tournamentEndTime = endTime;
        m_applyTime = applyTime;
        m_phase = phase;
        m_participantsCount = participantsCount;
    }

    void TakeField(int banTime, int depolyTime, int battleTime, TournamentField? field)
    {
        // A null field clears the old one, after which the pairing lookups find nothing.
        m_field = field;
        m_banTime = banTime;
        m_depolyTime = depolyTime;
        m_battleTime = battleTime;
        m_updateTime = QUtility.NowSecond;
    }
}
