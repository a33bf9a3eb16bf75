/*
 * Turns player deeds into progress on the season's nodes. HandleGameEvent lets a deed through only
 * while the season runs, and Count picks the rule for its type. Some rules add to the progress of
 * running tasks found by key; others walk all nodes, or recompute progress from what the player
 * has. A task that reaches its target ends in SetSeasonEventComplete, which reports it and fixes
 * its final state.
 */
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>What each deed counts for in the season. Quests judge some deeds otherwise.</summary>
public sealed partial class SeasonEventMgr
{
    public void HandleGameEvent(GameEventType type, Deed deed)
    {
        // This null check is what allows the counting methods below to use currentEvent! without
        // testing again.
        if (currentEvent is not null && m_seasonEvent.state == SeasonEventState.SES_START) Guard.Call(() => Count(type, deed));
    }

    /// <summary>
    /// A type without a case, or one whose when clause fails, changes no progress but still reaches
    /// the report step at the end.
    /// </summary>
    void Count(GameEventType type, Deed deed)
    {
        switch (type)
        {
            case GAME_EVENT_TYPE_UPGRADEBUILDING:
                // The deed's id is not used: each node is offered, and UpdateSeasonNode skips
                // those that are not running upgrade tasks.
                foreach (var node in currentEvent!.Values) UpdateSeasonNode(node, type);
                break;
            case GAME_EVENT_TYPE_GATHER: CountAlways(type, task => task.conditionId == deed.Id, deed.Count); break;
            case GAME_EVENT_TYPE_TRAIN: CountAlways(type, static _ => true, deed.Count); break;
            case GAME_EVENT_TYPE_QUESTIONNAIRE: CountSurvey(deed.Id); break;

            case GAME_EVENT_TYPE_GETITEM: HandleEventCommon(type, deed.Count, deed.Id); break;
            case GAME_EVENT_TYPE_SETPLAYERNAME or GAME_EVENT_TYPE_HEROSKILL or GAME_EVENT_TYPE_PLAYERLEVEL or GAME_EVENT_TYPE_EQUIPHEROITEM:
                HandleEventCommon(type, 1);
                break;
            // Looked up without an id because USEITEM tasks are filed under the type alone; the
            // filter then compares the ids.
            case GAME_EVENT_TYPE_USEITEM: HandleEventCommon(type, deed.Count, null, task => QuestMgr.IsPart(task.conditionId, deed.Id)); break;
            case GAME_EVENT_TYPE_UPGRADERUNE or GAME_EVENT_TYPE_EVOLVEHEROES: HandleEventCommon(type, 1, null, task => deed.Level >= task.conditionLevel); break;
            case GAME_EVENT_TYPE_GETRUNE:
                // The with expression makes a changed copy, so the rune counts as whole for this
                // check while the caller's deed stays as it was.
                HandleEventCommon(type, 1, null, task => QuestMgr.IsRuneWorn(task.conditionId, task.conditionLevel, deed with { IsWhole = true }));
                break;
            case GAME_EVENT_TYPE_FORTUNETELLER: HandleEventCommon(type, 1, null, task => QuestMgr.IsReadingOf(task.conditionId, isFree: deed.IsWhole)); break;
            case GAME_EVENT_TYPE_PVPMATCH:
                HandleEventCommon(type, 1, null, task => QuestMgr.IsMatchOf(task.conditionId, task.conditionLevel, deed));
                break;
            case GAME_EVENT_TYPE_ACQUIREHEROES: CountHeroes(deed.Id); break;
            // The deed's level is a battle score here and is turned into stars before counting.
            case GAME_EVENT_TYPE_CAMPAIGN: CountBattle(deed.Id, PlayerMgr.CalcScoreStar(deed.Level)); break;
            case GAME_EVENT_TYPE_CAMPAIGN_RAID when deed.Count >= 1: HandleEventCommon(type, deed.Count); break;
            case GAME_EVENT_TYPE_EQUIPRUNE:
                HandleEventCommon(type, 1, null, task => QuestMgr.IsRuneWorn(task.conditionId, task.conditionLevel, deed));
                break;
            case GAME_EVENT_TYPE_DUNGEON_END_BATTLE when deed.Level >= 1:
                HandleEventCommon(type, 1, null, task => task.conditionId == deed.Id && deed.Level >= task.conditionLevel);
                break;
            case GAME_EVENT_TYPE_AWAKENINGHEROS: CountAwakening(type, deed.Id); break;
            case GAME_EVENT_TYPE_BUYRESOURCE:
                // The level serves as a minimum per purchase. With level 50, buying 30 adds
                // nothing and buying 60 adds 60; with level 0 the minimum is 1.
                HandleEventCommon(type, deed.Count, null, task => task.conditionId == deed.Id && deed.Count >= Math.Max(1, task.conditionLevel));
                break;
            case GAME_EVENT_TYPE_BUYPACKAGE: HandleEventCommon(type, 1); break;
            case GAME_EVENT_TYPE_DAILYCHALLENGE when MgrResDailyChallenge.GetResDailyChallenge(deed.Id) is not null: HandleEventCommon(type, 1); break;
            // Level 1 does not count, even for a task whose conditionLevel is 0.
            case GAME_EVENT_TYPE_EVOLVETROOPS when deed.Level >= 2: HandleEventCommon(type, 1, null, task => deed.Level >= task.conditionLevel); break;
        }
        // Depends on the type alone, not on whether a task made progress.
        if (ReportOf(type, deed.Id) is { } report) TaskReport.Note(report);
    }

    static string? ReportOf(GameEventType type, string id) => type switch
    {
        GAME_EVENT_TYPE_UPGRADERUNE => "upgrade_rune",
        GAME_EVENT_TYPE_EQUIPHEROITEM or GAME_EVENT_TYPE_EQUIPRUNE or GAME_EVENT_TYPE_AWAKENINGHEROS => "heroe_infos",
        GAME_EVENT_TYPE_DUNGEON_END_BATTLE => $"dungeon_battle_{id}",
        GAME_EVENT_TYPE_BUYRESOURCE => "buy_resource",
        GAME_EVENT_TYPE_BUYPACKAGE => "buy_package",
        GAME_EVENT_TYPE_EVOLVETROOPS => "evolve_troops",
        _ => null,
    };

    /// <summary>
    /// Adds count to each running task under the key that the filter accepts. Pass an id only for
    /// deeds filed by id, otherwise leave it null and compare in the filter.
    /// </summary>
    void HandleEventCommon(GameEventType type, int count, string? id = null, Predicate<ResSeasonEventInfo>? filter = null)
    {
        foreach (var (task, node) in RunningOf(type, id))
        {
            // Without a filter the comparison is null == false, which is false, so the task
            // counts.
            if (filter?.Invoke(task) == false) continue;
            node.progress += count;
            CompleteIfDone(task, node);
        }
    }

    /// <summary>
    /// A key without tasks gives an empty sequence. The state is tested as the loop reaches each
    /// entry, not in advance.
    /// </summary>
    IEnumerable<NodeInfo> RunningOf(GameEventType type, string? id = null) =>
        (m_currentEventNodeDict.GetValueOrDefault(ResSeasonEventInfo.ToKey(type, id)) ?? []).Where(static entry => IsRunning(entry.node));

    static bool IsRunning(SeasonNode node) => node.state == QuestStateType.QUEST_STATE_TYPE_INPROGRESS;

    /// <summary>Also adds to what is complete already.</summary>
    void CountAlways(GameEventType type, Predicate<ResSeasonEventInfo> counts, int amount)
    {
        foreach (var node in currentEvent!.Values)
        {
            if (ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { } task || task.condition != type || !counts(task)) continue;
            node.progress += amount;
            CompleteIfDone(task, node);
        }
    }

    void CountSurvey(string survey)
    {
        // An empty id would otherwise match tasks that have no conditionId.
        if (survey == "") return;
        foreach (var node in currentEvent!.Values)
        {
            if (ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { condition: GAME_EVENT_TYPE_QUESTIONNAIRE } task || task.conditionId != survey) continue;
            // One answer completes the task whatever its conditionCount: progress 0 becomes 1 and
            // is stored as the final value. Only the first matching node is handled.
            SetSeasonEventComplete(node, ++node.progress);
            return;
        }
    }

    /// <summary>
    /// Recounts the player's heroes instead of adding one, so handling the same hero twice does not
    /// inflate progress. An unknown hero or a missing local player changes nothing.
    /// </summary>
    void CountHeroes(string id)
    {
        if (HeroMgr.GetDef(id) is not { } hero || PlayerMgr.GetLocalPlayer() is not { } player) return;
        foreach (var (task, node) in RunningOf(GAME_EVENT_TYPE_ACQUIREHEROES))
        {
            // A hero with 2 default stars does not trigger a recount for a task of level 3.
            if (hero.defaultStarRating < task.conditionLevel) continue;
            node.progress = player.HeroMgr.GetPlayerDefaultStarHeros(task.conditionLevel).Count();
            CompleteIfDone(task, node);
        }
    }

    void CountBattle(string stop, int stars)
    {
        foreach (var (task, node) in RunningOf(GAME_EVENT_TYPE_CAMPAIGN))
        {
            // && binds tighter than ||, so the last test stands alone: a battle with 0 stars is
            // skipped even if the task asks for 0. With level 2, 1 star is skipped and 3 stars
            // pass.
            if (!QuestMgr.IsPart(task.conditionId, stop) || stars < task.conditionLevel || stars == 0 && task.conditionLevel == 0) continue;
            // Progress is the number of campaign records matching both filters, so it replaces the
            // old value instead of adding to it.
            node.progress = CampaignMgr.GetRecordFitlerCount([$"star:{task.conditionLevel}", $"id:{task.conditionId}"]);
            CompleteIfDone(task, node);
        }
    }

    void CountAwakening(GameEventType type, string awakening)
    {
        foreach (var (task, node) in RunningOf(type))
            if (awakening != "" && task.conditionId == awakening) UpdateSeasonNode(node, type);
    }

    /// <summary>Takes the progress from what the player has.</summary>
    void UpdateSeasonNode(SeasonNode node, GameEventType type)
    {
        // Both checks matter because the upgrade case passes in every node, including finished
        // ones and those for other deeds.
        if (!IsRunning(node) || ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { } task || task.condition != type) return;
        if (type == GAME_EVENT_TYPE_AWAKENINGHEROS)
        {
            node.progress = QuestMgr.CountAwakened(task.conditionLevel, task.conditionId);
            CompleteIfDone(task, node);
            return;
        }
        // Without such a building the node keeps its progress.
        if (BuildingBehavior.Instance.GetInst(GlobalConfig.ParseContainEnum<BuildingType>(task.conditionId)) is not { } building) return;
        node.progress = building.rating;
        // Progress holds the building's rating while the task runs, and is compared with
        // conditionLevel. With level 5 and count 1, rating 4 shows as 4, while rating 5 completes
        // the task and stores 1.
        if (node.progress >= task.conditionLevel) SetSeasonEventComplete(node, task.conditionCount);
    }

    /// <summary>
    /// Caps the result: with a target of 100, progress of 120 is stored as 100.
    /// </summary>
    void CompleteIfDone(ResSeasonEventInfo task, SeasonNode node)
    {
        if (node.progress >= task.conditionCount) SetSeasonEventComplete(node, task.conditionCount);
    }

    /// <summary>
    /// A node without a design row is left untouched and unreported. The passed progress replaces
    /// the node's own, so callers decide the final number.
    /// </summary>
    void SetSeasonEventComplete(SeasonNode node, int progress)
    {
        if (ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { } task) return;
        TaskReport.Complete(node.baseId, task.condition.ToString(), task.claimDesc, task.rewards);
        node.state = QuestStateType.QUEST_STATE_TYPE_COMPLETE;
        node.updateTime = QUtility.NowSecond;
        node.progress = progress;
    }
}
