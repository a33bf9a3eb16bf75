using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>What each deed counts for in the season. Quests judge some deeds otherwise.</summary>
public sealed partial class SeasonEventMgr
{
    public void HandleGameEvent(GameEventType type, object[] args)
    {
        if (currentEvent is null || m_seasonEvent.state != SeasonEventState.SES_START) return;
        try { Count(type, args); }
        catch (Exception e)
        {
            Log.Exception(e);
            GameUI.Message(e.Message, GameUI.MessageType.Error);
        }
    }

    void Count(GameEventType type, object[] args)
    {
        switch (type)
        {
            case GAME_EVENT_TYPE_UPGRADEBUILDING:
                foreach (var node in currentEvent!.Values) UpdateSeasonNode(node, type);
                break;
            case GAME_EVENT_TYPE_GATHER:
                CountAlways(type, task => GlobalConfig.ParseEnum<ResourceType>(task.conditionId) == (ResourceType)args[0], (int)args[1]);
                break;
            case GAME_EVENT_TYPE_TRAIN: CountAlways(type, static _ => true, (int)args[0]); break;
            case GAME_EVENT_TYPE_QUESTIONNAIRE: CountSurvey((string)args[0]); break;

            case GAME_EVENT_TYPE_GETITEM: HandleEventCommon(type, (int)args[1], (string)args[0]); break;
            case GAME_EVENT_TYPE_SETPLAYERNAME or GAME_EVENT_TYPE_HEROSKILL or GAME_EVENT_TYPE_PLAYERLEVEL or GAME_EVENT_TYPE_EQUIPHEROITEM:
                HandleEventCommon(type, 1);
                break;
            case GAME_EVENT_TYPE_USEITEM: HandleEventCommon(type, (int)args[1], null, task => QuestMgr.IsPart(task.conditionId, (string)args[0])); break;
            case GAME_EVENT_TYPE_UPGRADERUNE or GAME_EVENT_TYPE_EVOLVEHEROES: HandleEventCommon(type, 1, null, task => (int)args[0] >= task.conditionLevel); break;
            case GAME_EVENT_TYPE_GETRUNE:
                HandleEventCommon(type, 1, null, task => QuestMgr.IsRuneWorn(task.conditionId, task.conditionLevel, (int)args[0], (string)args[1], isSetComplete: true));
                break;
            case GAME_EVENT_TYPE_FORTUNETELLER: HandleEventCommon(type, 1, null, task => QuestMgr.IsReadingOf(task.conditionId, (bool)args[0])); break;
            case GAME_EVENT_TYPE_PVPMATCH:
                HandleEventCommon(type, 1, null, task => QuestMgr.IsMatchOf(task.conditionId, task.conditionLevel, (bool)args[0], (string)args[1]));
                break;
            case GAME_EVENT_TYPE_ACQUIREHEROES: CountHeroes((string)args[0]); break;
            case GAME_EVENT_TYPE_CAMPAIGN: CountBattle((string)args[0], PlayerMgr.CalcScoreStar((int)args[1])); break;
            case GAME_EVENT_TYPE_CAMPAIGN_RAID when (int)args[1] >= 1: HandleEventCommon(type, (int)args[1]); break;
            case GAME_EVENT_TYPE_EQUIPRUNE:
                HandleEventCommon(type, 1, null, task => QuestMgr.IsRuneWorn(task.conditionId, task.conditionLevel, (int)args[0], (string)args[1], (bool)args[2]));
                break;
            case GAME_EVENT_TYPE_DUNGEON_END_BATTLE when (int)args[1] >= 1:
                HandleEventCommon(type, 1, null, task => task.conditionId == (string)args[0] && (int)args[1] >= task.conditionLevel);
                break;
            case GAME_EVENT_TYPE_AWAKENINGHEROS: CountAwakening(type, (string)args[1]); break;
            case GAME_EVENT_TYPE_BUYRESOURCE:
                HandleEventCommon(type, (int)args[1], null, task => task.conditionId == (string)args[0] && (int)args[1] >= Math.Max(1, task.conditionLevel));
                break;
            case GAME_EVENT_TYPE_BUYPACKAGE: HandleEventCommon(type, 1); break;
            case GAME_EVENT_TYPE_DAILYCHALLENGE when MgrResDailyChallenge.GetResDailyChallenge((string)args[0]) is not null: HandleEventCommon(type, 1); break;
            case GAME_EVENT_TYPE_EVOLVETROOPS when (int)args[0] >= 2: HandleEventCommon(type, 1, null, task => (int)args[0] >= task.conditionLevel); break;
        }
        if (ReportOf(type, args) is { } report) TaskReport.Note(report);
    }

    static string? ReportOf(GameEventType type, object[] args) => type switch
    {
        GAME_EVENT_TYPE_UPGRADERUNE => "upgrade_rune",
        GAME_EVENT_TYPE_EQUIPHEROITEM or GAME_EVENT_TYPE_EQUIPRUNE or GAME_EVENT_TYPE_AWAKENINGHEROS => "heroe_infos",
        GAME_EVENT_TYPE_DUNGEON_END_BATTLE => $"dungeon_battle_{args[0]}",
        GAME_EVENT_TYPE_BUYRESOURCE => "buy_resource",
        GAME_EVENT_TYPE_BUYPACKAGE => "buy_package",
        GAME_EVENT_TYPE_EVOLVETROOPS => "evolve_troops",
        _ => null,
    };

    void HandleEventCommon(GameEventType type, int count, string? id = null, Predicate<ResSeasonEventInfo>? filter = null)
    {
        foreach (var (task, node) in RunningOf(type, id))
        {
            if (filter?.Invoke(task) == false) continue;
            node.progress += count;
            CompleteIfDone(task, node);
        }
    }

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
        if (survey == "") return;
        foreach (var node in currentEvent!.Values)
        {
            if (ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { condition: GAME_EVENT_TYPE_QUESTIONNAIRE } task || task.conditionId != survey) continue;
            SetSeasonEventComplete(node, ++node.progress);
            return;
        }
    }

    void CountHeroes(string id)
    {
        if (HeroMgr.GetDef(id) is not { } hero || PlayerMgr.GetLocalPlayer() is not { } player) return;
        foreach (var (task, node) in RunningOf(GAME_EVENT_TYPE_ACQUIREHEROES))
        {
            if (hero.defaultStarRating < task.conditionLevel) continue;
            node.progress = player.HeroMgr.GetPlayerDefaultStarHeros(task.conditionLevel).Count();
            CompleteIfDone(task, node);
        }
    }

    void CountBattle(string stop, int stars)
    {
        foreach (var (task, node) in RunningOf(GAME_EVENT_TYPE_CAMPAIGN))
        {
            if (!QuestMgr.IsPart(task.conditionId, stop) || stars < task.conditionLevel || stars == 0 && task.conditionLevel == 0) continue;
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
        if (!IsRunning(node) || ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { } task || task.condition != type) return;
        if (type == GAME_EVENT_TYPE_AWAKENINGHEROS)
        {
            node.progress = QuestMgr.CountAwakened(task.conditionLevel, task.conditionId);
            CompleteIfDone(task, node);
            return;
        }
        if (BuildingBehavior.Instance.GetInst(GlobalConfig.ParseContainEnum<BuildingType>(task.conditionId)) is not { } building) return;
        node.progress = building.rating;
        if (node.progress >= task.conditionLevel) SetSeasonEventComplete(node, task.conditionCount);
    }

    void CompleteIfDone(ResSeasonEventInfo task, SeasonNode node)
    {
        if (node.progress >= task.conditionCount) SetSeasonEventComplete(node, task.conditionCount);
    }

    void SetSeasonEventComplete(SeasonNode node, int progress)
    {
        if (ResSeasonEventMgr.GetSeasonEventDetial(node.baseId) is not { } task) return;
        TaskReport.Complete(node.baseId, task.condition.ToString(), task.claimDesc, task.rewards);
        node.state = QuestStateType.QUEST_STATE_TYPE_COMPLETE;
        node.updateTime = QUtility.NowSecond;
        node.progress = progress;
    }
}
