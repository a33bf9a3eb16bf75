/*
 * Keeps the list of trials and leads the player into and out of a trial's screen.
 * HandleOnAwakeningTrialRsp replaces the list and tells the listeners, and the look-ups read from
 * it. TriggerAwakening and ResumeAwakeningBossFight ask the server, note the hero in m_heroId and
 * end in OpenTrial. That opens the trial if the list has it and otherwise goes back to the noted
 * hero.
 */
namespace Quarnel;

/// <summary>The running trials, as the server has told them last.</summary>
public static partial class AwakeningMgr
{
    public static event Action? OnAwakeningUpdated
    {
        add => S.OnAwakeningUpdated += value;
        remove => S.OnAwakeningUpdated -= value;
    }

    /// <summary>
    /// Null both before the first answer from the server and when the hero has no trial.
    /// </summary>
    public static AwakeningTrial? GetAwakeningTrial(string? heroId) =>
        S.m_trials?.Find(trial => MgrResAwakening.GetHeroIdFromAwakeningId(trial.awakeningId) == heroId);

    public static AwakeningTrial? GetAwakeningTrialById(string? awakeningId) => S.m_trials?.Find(trial => trial.awakeningId == awakeningId);

    public static int GetAwakeningTrialLastHours() => GameCore.Configuration.GetInt("AwakeningTrialLastHours", 168);

    /// <summary>
    /// With the usual 168 hours this is 604800 seconds, or seven days.
    /// </summary>
    public static int GetAwakeningTrialLastSecond() => GetAwakeningTrialLastHours() * 3600;

    /// <summary>Below zero once it has lapsed.</summary>
    public static int SecondsLeft(AwakeningTrial? trial) => trial is null ? 0 : trial.startTime + GetAwakeningTrialLastSecond() - QUtility.NowSecond;

    /// <summary>
    /// No trial counts as 0 seconds left and a lapsed one as 0 or less, so both give false. One
    /// begun at second 1000 with 604800 to run is over at 605800.
    /// </summary>
    public static bool IsInAwakeningTrialProgress(string heroId) => SecondsLeft(GetAwakeningTrial(heroId)) > 0;

    /// <summary>
    /// Comparing with true turns a missing hero or a missing list into false.
    /// </summary>
    public static bool IsCompleteAwakeningTrial(string heroId, string? type) =>
        type is not null && HeroMgr.GetUnit(heroId, false)?.Awakenings?.Contains(type) == true;

    /// <summary>The share of the bosses' health that they have lost in all tries.</summary>
    public static float GetAwakeningProgress(AwakeningTrial trial, string encounterId)
    {
        var health = Encounters.Instance.GetEncounterData(encounterId).Where(enemy => enemy.IsBoss).Sum(HealthOf);
        // Wounds of 300 and 200 against 2000 health give 0.25. The cast keeps the fraction, and an
        // encounter without boss health gives 0 rather than a division by zero.
        return health > 0 ? (float)trial.casualities.Sum(wound => wound.casualty) / health : 0;
    }

    public static void TriggerAwakening(string? awakeningId)
    {
        if (string.IsNullOrEmpty(awakeningId))
        {
            Log.Error("try to trigger awakening but awakeningid is null");
            return;
        }
        // The hero is noted only on success, so a refused request leaves m_heroId and the screen
        // as they were.
        QNetworkClient.Ask(MessageId.MSG_HERO_AWAKENING_START_REQ, new MsgHeroAwakeningStartReq { awakeningId = awakeningId }, MessageId.MSG_HERO_AWAKENING_START_RSP, error =>
        {
            if (error != ErrorCode.NONE) return;
            S.m_heroId = MgrResAwakening.GetHeroIdFromAwakeningId(awakeningId);
            OpenTrial(GetAwakeningTrialById(awakeningId));
        });
    }

    public static void RefreshAwakeningTrial() => QNetworkClient.Ask(MessageId.MSG_HERO_AWAKENING_UPDATE_REQ);

    public static void HandleOnAwakeningTrialRsp(MsgHeroAwakeningUpdateRsp? rsp)
    {
        // An absent answer empties the list, and the listeners are still told.
        S.m_trials = rsp?.trials ?? [];
        S.OnAwakeningUpdated?.Invoke();
    }

    public static void ResumeAwakeningBossFight(string heroId)
    {
        // Noted before asking, because RefreshAwakeningSetup finds the trial by this hero once the
        // answer is in.
        S.m_heroId = heroId;
        QNetworkClient.Ask(MessageId.MSG_HERO_AWAKENING_UPDATE_REQ, null, MessageId.MSG_HERO_AWAKENING_UPDATE_RSP, error =>
        {
            if (error == ErrorCode.NONE) RefreshAwakeningSetup();
        });
    }

    public static void RefreshAwakeningSetup() => OpenTrial(GetAwakeningTrial(S.m_heroId));

    /// <summary>
    /// Without a trial it goes back to the hero, unless IsAskerGone is set, in which case the
    /// screen is left alone.
    /// </summary>
    static void OpenTrial(AwakeningTrial? trial)
    {
        if (trial is not null) ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.Trial, new()
        {
            Snapshot = new AwakeningTrialInfoProvider(trial),
        });
        else if (!QNetworkClient.IsAskerGone) ReturnToHero();       // it has lapsed meanwhile
    }

    /// <summary>From the trial to the hero whose it is.</summary>
    public static void ReturnToHero()
    {
        // Chosen before the switch, so that the hero screen can open on the right hero.
        ChooseHero();
        ClientContext.Instance.SwitchTo(ContextNodeType.HeroTempleSelect);
    }

    public static void ChooseHero() => PlayerSnapshot.Shown().ChosenUnit = S.m_heroId;

    /// <summary>
    /// Counts the boss's level, stars and artifact, so the progress is measured against his grown
    /// health.
    /// </summary>
    static int HealthOf(EncounterInfo boss) =>
        HeroMgr.GetHeroStats(boss.UnitId, boss.UnitLevel, boss.Stars, null, boss.ToMemHero(null)?.artifact, null).GetInt(HeroStatsEnum.Health);
}
