/*
 * Keeps what the server last told of Stray Week and answers the map, the setup screen and the team
 * screen from it. Responses come in through the Handle methods; HandleMiniBossRsp passes its data
 * to Init, then announces the boss or tells the entrance and the listeners. A click on the
 * announcement leads to a prompt, and a yes there to the region screen. Times are worked out when
 * asked for, from the stored end times.
 */
namespace Quarnel;

/// <summary>Stray Week: its phase, the player's points, and the boss who has strayed into a chapter.</summary>
public sealed class MiniBossMgr : Component
{
    const int SECOND = 1000;
    const float NOTICE_SECONDS = 3;

    sealed class Shared { public MiniBossMgr? s_instance; }

    Dictionary<int, List<DailyChallengeHeroDifference>> tierHeroList = [];
    List<string> m_usedUnits = [];

    /// <summary>As last told; he may have gone since.</summary>
    public MiniBoss? currentMiniBoss;
    public long totalContribution, currentPhase, currentPhaseEndTime, startTime;
    public float initialTime;

    /// <summary>
    /// Raised at the end of HandleMiniBossRsp only; Init and the smaller data response change
    /// values without it.
    /// </summary>
    public event Action? onMiniBossUpdate;

    /// <summary>
    /// Made on first use, and again once OrNone no longer yields the stored one.
    /// </summary>
    public static MiniBossMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("MiniBossCampaignMgr").Add<MiniBossMgr>());

    public bool MiniEventActived { get; private set; }

    /// <summary>For each difficulty, whether the player has won it.</summary>
    public List<bool> MiniBossStates { get; private set; } = [];

    public List<MiniEventAllianceMemberInfo>? allianceMemberInfo { get; private set; }

    public int TriggeredChapter => currentMiniBoss?.chapter ?? 0;

    /// <summary>Seconds; none while nobody is there.</summary>
    public long RemainTime => currentMiniBoss is { endTimeSpecified: true } boss ? QUtility.SecondsUntil(boss.endTime) : 0;
    public string Icon => GetMiniBossUIInfo()?.Icon ?? "";

    /// <summary>Stray Week has the fairground to itself; at other times it is the fair's.</summary>
    public bool ShowMiniBossStoreInEventArea => MiniEventActived && GameCore.Configuration.GetBool("ShowMiniBossStoreInEventArea", true);

    public static string StructureMiniBossId(string? miniBossId) => "MiniBoss_" + miniBossId;

    public void Init(MiniBossData? data)
    {
        // No data leaves the earlier state as it was. Data without a boss renews the rest, but
        // keeps the earlier boss and his used units.
        if (data is null) return;
        initialTime = QUtility.realtimeSinceStartup;
        if (data.currentMiniBoss is { } boss)
        {
            currentMiniBoss = boss;
            m_usedUnits = boss.usedUnits.FindAll(static unit => !string.IsNullOrEmpty(unit));
        }
        totalContribution = data.contribution;
        currentPhase = data.currentPhase;
        // Taken as the time left at the moment of Init, and cut to whole seconds: 90500 becomes
        // 90. startTime below is kept as it came.
        currentPhaseEndTime = data.currentPhaseEndTime / SECOND;
        startTime = data.startTime;
        // A tier may come in several parts. They are joined in their order, since ToDictionary
        // would throw on a repeated key.
        tierHeroList = data.allTierHeroes.GroupBy(static tier => tier.difficutlyTier).ToDictionary(static tier => tier.Key, static tier => tier.SelectMany(static part => part.heroes).ToList());
        MiniBossStates = [.. data.miniBossState];
        // The rest is stored by now; only a change of the flag goes on to the event check, which
        // runs after the flag is set and so can read the new value.
        if (MiniEventActived == data.enableMiniEvent) return;
        MiniEventActived = data.enableMiniEvent;
        SpecialEventMgr.Instance.CheckEvent();      // the fairground opens for the week
    }

    public void HandleMiniBossRsp(ErrorCode errorCode, MsgMiniEventRsp? rsp)
    {
        if (rsp is null) return;
        Init(rsp.data);
        if (rsp.enableCenterMessage)
        {
            // Init has already stored the data, so this return skips only the notice, the entrance
            // update and the event.
            if (!IsTriggered(TriggeredChapter)) return;
            Announce();
        }
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.MiniEventEncounter);
        onMiniBossUpdate?.Invoke();
    }

    public void HandelMiniEventDataRsp(ErrorCode errorCode, MsgMiniEventDataRsp? rsp)
    {
        if (rsp is null) return;
        // Only the values that were sent overwrite the old ones. A new phase from here leaves the
        // phase's end time and the tier heroes alone until the next Init.
        if (rsp.pointSpecified) totalContribution = rsp.point;
        if (rsp.phaseSpecified) currentPhase = rsp.phase;
    }

    public void HandleMiniEventAllianceMemberInfo(MsgMiniEventPointRsp? rsp)
    {
        if (rsp is null)
        {
            Log.Warn("Parse mini event info failed in alliance member.");
            return;
        }
        allianceMemberInfo = rsp.memInfo;
        // The list is kept even if whoever asked has gone; only the dialog is left out.
        if (!QNetworkClient.IsAskerGone) GameUI.OpenDialog("MiniEventRank", allianceMemberInfo);
    }

    public void UpdateMiniEventData() => PlayerMessage.SendMiniEventDataReq();

    /// <summary>
    /// With nobody there TriggeredChapter is 0, but the pattern fails first, so chapter 0 doesn't
    /// count as triggered. An expired boss fails on RemainTime, though he is still stored.
    /// </summary>
    public bool IsTriggered(int chapter) =>
        currentMiniBoss is { chapterSpecified: true, endTimeSpecified: true } boss && boss.chapter == chapter && RemainTime > 0;

    /// <summary>As the map shows it.</summary>
    public UIBattlePveHeroInfo? GetMiniBossUIInfo()
    {
        if (currentMiniBoss is not { miniBossIdSpecified: true } boss) return null;
        // Encounters go by the prefixed id, such as "MiniBoss_StrayMask" for "StrayMask". The
        // first enemy marked as boss stands for the whole group.
        var enemy = Encounters.Instance.GetEncounterData(StructureMiniBossId(boss.miniBossId)).Find(static enemy => enemy.IsBoss);
        return enemy is null ? null : EnemyCard.Of(enemy);
    }

    public void OpenMiniBossSetup()
    {
        // An open setup is left first, so that the new one takes its place. The provider holds the
        // boss of this moment; one that Init stores later doesn't reach it.
        if (GameUI.CurrentScreen == "MiniBossSetup") ClientContext.Instance.SwitchOut(ContextNodeType.None);
        ClientContext.Instance.SwitchIn(ContextNodeType.DailyChallengeSetup, new()
        {
            Snapshot = new MiniBossProvider(currentMiniBoss), BI = "Mini_Boss_Setup",
        });
    }

    /// <summary>Levels and stars of a difficulty's enemies, in their order.</summary>
    public List<DailyChallengeHeroDifference>? GetTierHero(int tier) => tierHeroList.GetValueOrDefault(tier);

    /// <summary>
    /// Hands out the list itself. Init puts a new list in its place, so ask again after an update.
    /// </summary>
    public List<string> GetUsedUnits() => m_usedUnits;

    /// <summary>
    /// Counts down from Init: 90 seconds told and 30 gone by give 60. It goes below zero once the
    /// phase is over.
    /// </summary>
    public float GetCurrentPhaseReminingTime() => currentPhaseEndTime - (QUtility.realtimeSinceStartup - initialTime);

    /// <summary>The call comes after a victory, and may still be there when the next battle begins.</summary>
    static bool IsInBattle => !CombatMgr.Instance.IsIdle;

    /// <summary>Heroes of phases to come keep away from the Long Table; those of phases reached may be there.</summary>
    public bool CanInCitadel(string? heroId, bool defaultVal)
    {
        // Outside the week, or with the setting off, the phases have no say and the caller's
        // default stands.
        if (string.IsNullOrEmpty(heroId) || !MiniEventActived || !GameCore.Configuration.GetBool("EnableMiniEventUnlockHeroes", true)) return defaultVal;
        return MgrResMiniEvent.GetHeroesState(heroId) switch
        {
            MiniEventNewHeroState.InProgress => true,
            MiniEventNewHeroState.Lock => false,
            _ => defaultVal,
        };
    }

    void Announce()
    {
        var text = UIUtility.GetLocal("MINIBOSS/MESSAGE_TRIGGER_TEXT");
        // Without a chapter the text is shown unfilled.
        if (CampaignMgr.GetChapterInfo(TriggeredChapter) is { } chapter) text = UIUtility.Format(text, chapter.numStr);
        GameUI.CenterMessage(text, UIUtility.GetLocal("MINIBOSS/MESSAGE_TRIGGER_TITLE"), Icon, NOTICE_SECONDS, useLoc: false, HandleCenterMessageClick);
    }

    void HandleCenterMessageClick()
    {
        // Checked here and again on the answer, since a battle may begin while the notice or the
        // prompt is open.
        if (!GameCore.Configuration.GetBool("EnableMiniBossPrompt", true) || IsInBattle) return;
        GameUI.Prompt(UIUtility.GetLocal("MINIBOSS/MINIBOSS_TRIGGER_IN_CAMPAIGN_CONTENT"), UIUtility.GetLocal("MINIBOSS/MINIBOSS_CHALLENGE_TITLE"),
            HandleMiniBossPromptClick, UIUtility.GetLocal("YES"), UIUtility.GetLocal("NO"));
    }

    void HandleMiniBossPromptClick(bool confirm)
    {
        if (!confirm || IsInBattle)
        {
            GameUI.ClosePrompt();
            return;
        }
        // Chapter 0, for nobody there, becomes 1. The region is set before the switch, so it is in
        // place when the region screen opens.
        CampaignMgr.Instance.SetLastRegion(Math.Max(1, TriggeredChapter));
        ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
    }
}
