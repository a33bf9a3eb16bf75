/*
 * Turns game events into quest progress in the local copy. HandleGameEvent passes a deed to Count,
 * which picks the rule for its type; what Level, Count and IsWhole of the deed mean depends on
 * that type. Some rules add to a node's progress, CountAlways even to complete ones and
 * CountRunning only to those in progress; others, such as UpdateQuestNode, set it from what the
 * player owns. A quest that reaches its goal ends in MarkComplete, mostly by way of
 * SetQuestComplete, which also reports it.
 */
using static net.quarnel.proto.GameEventType;

namespace Quarnel;

/// <summary>What each deed counts for. The realm's <c>Quests</c> has the same rules.</summary>
public sealed partial class QuestMgr
{
    /// <summary>
    /// With fewer heroes of this rarity than this, TellOfHero sends nothing to the world chat.
    /// </summary>
    const int SSR_FOR_NOTICE = 2;

    public void HandleGameEvent(GameEventType type, Deed deed)
    {
        // The helpers below read m_curQuest without a null check and depend on this one.
        if (m_curQuest is not null) Guard.Call(() => Count(type, deed));
    }

    void Count(GameEventType type, Deed deed)
    {
        switch (type)
        {
            case GAME_EVENT_TYPE_UPGRADEBUILDING or GAME_EVENT_TYPE_PLAYERLEVEL:
                // The deed is not read: UpdateQuestNode takes the level or rating the player has
                // now and passes over nodes of another type.
                foreach (var node in m_curQuest!.Values) UpdateQuestNode(node, QUtility.NowSecond, type);
                break;
            case GAME_EVENT_TYPE_GATHER or GAME_EVENT_TYPE_GETITEM: CountAlways(type, quest => IsSame(quest.requireID, deed.Id), deed.Count); break;
            case GAME_EVENT_TYPE_USEITEM: CountAlways(type, quest => IsPart(quest.requireID, deed.Id), deed.Count); break;
            case GAME_EVENT_TYPE_GETRUNE: CountAlways(type, quest => IsRuneGot(quest, deed.Level, deed.Id)); break;
            case GAME_EVENT_TYPE_SETPLAYERNAME: CountAlways(type, static _ => true); break;
            // For a reading, IsWhole tells whether it was free.
            case GAME_EVENT_TYPE_FORTUNETELLER: CountAlways(type, quest => IsReadingOf(quest.conditionID, isFree: deed.IsWhole)); break;
            case GAME_EVENT_TYPE_TRAIN: CountAlways(type, static _ => true, deed.Count); break;
            case GAME_EVENT_TYPE_HEROSKILL: CountSkill(); break;
            case GAME_EVENT_TYPE_QUESTIONNAIRE: CountSurvey(deed.Id); break;
            case GAME_EVENT_TYPE_QUESTCOMPLETE: CountClaim(deed.Id); break;

            case GAME_EVENT_TYPE_UPGRADERUNE:
                CountRunning(type, quest => deed.Level >= quest.requireLevel);
                TaskReport.Note("heroe_infos");
                break;
            // The deed must name its mode in lower case, since IsMatchOf lowers only the quest's
            // side.
            case GAME_EVENT_TYPE_PVPMATCH: CountRunning(type, quest => IsMatchOf(quest.requireID, quest.requireLevel, deed)); break;
            // Asks for exactly the wanted level, where a rune upgrade above also accepts a higher
            // one.
            case GAME_EVENT_TYPE_EVOLVEHEROES: CountRunning(type, quest => quest.requireLevel < 1 || deed.Level == quest.requireLevel); break;
            case GAME_EVENT_TYPE_ACQUIREHEROES:
                TellOfHero(deed.Id);
                CountHeroes();
                TaskReport.Note("heroe_infos");
                break;
            case GAME_EVENT_TYPE_CAMPAIGN: CountBattle(deed.Id, PlayerMgr.CalcScoreStar(deed.Level)); break;
            // A raid is worth one star, so quests that want two or more stay as they are, and its
            // count is the number of battles.
            case GAME_EVENT_TYPE_CAMPAIGN_RAID: CountBattle(deed.Id, stars: 1, deed.Count); break;
            case GAME_EVENT_TYPE_EQUIPHEROITEM:
                CountRunning(type, static _ => true);
                TaskReport.Note("heroe_infos");
                break;
            case GAME_EVENT_TYPE_EQUIPRUNE:
                CountRunning(type, quest => IsRuneWorn(quest.requireID, quest.requireLevel, deed));
                TaskReport.Note("heroe_infos");
                break;
            case GAME_EVENT_TYPE_AWAKENINGHEROS:
                CountAwakening(deed.Id);
                TaskReport.Note("heroe_infos");
                break;
            case GAME_EVENT_TYPE_ACQUIRETROOPRELIC:
                // Only a known item with a count of 1 or more moves a quest; the task report is
                // noted either way.
                if (ItemMgr.GetInfo(deed.Id) is not null && deed.Count >= 1) CountRunning(type, static _ => true, deed.Count);
                TaskReport.Note("acquire_troop");
                break;
            case GAME_EVENT_TYPE_PROMOTETROOP:
                // A negative count is taken as 0, so progress cannot fall.
                CountRunning(type, static _ => true, Math.Max(0, deed.Count));
                TaskReport.Note("troop_level_up");
                break;
        }
    }

    // The season judges these deeds in the same way.

    public static bool IsPart(string wanted, string id) => id.Contains(wanted, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// A quest for "free" refuses paid readings and one for "cost" refuses free ones; any other
    /// word accepts both.
    /// </summary>
    public static bool IsReadingOf(string kind, bool isFree) => !IsSame(kind, isFree ? "cost" : "free");

    /// <param name="outcome">0 wants a defeat, 1 a victory; otherwise both count.</param>
    public static bool IsMatchOf(string mode, int outcome, Deed match) =>
        mode.ToLowerInvariant() == match.Id && outcome != (match.Level == 1 ? 0 : 1);

    /// <summary>
    /// The star is a lower bound. If a set is wanted, the deed must also be whole and of that set.
    /// </summary>
    public static bool IsRuneWorn(string wantedSet, int wantedStar, Deed rune) =>
        rune.Level >= wantedStar && (wantedSet == "" || rune.IsWhole && IsSame(wantedSet, rune.Id));

    static bool IsSame(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Here requireLevel is an upper bound: with 3, a rune of 2 stars counts and one of 4 does not.
    /// Zero or less sets no bound.
    /// </summary>
    static bool IsRuneGot(ResQuestInfo quest, int star, string set) =>
        (quest.requireID == "" || IsSame(quest.requireID, set)) && (quest.requireLevel <= 0 || star <= quest.requireLevel);

    /// <summary>Also adds to what is complete already.</summary>
    void CountAlways(GameEventType type, Predicate<ResQuestInfo> counts, int amount = 1)
    {
        foreach (var (node, quest) in QuestsOf(type))
            if (counts(quest)) Add(node, quest, amount);
    }

    void CountRunning(GameEventType type, Predicate<ResQuestInfo> counts, int amount = 1)
    {
        foreach (var (node, quest) in RunningOf(type))
            if (counts(quest)) Add(node, quest, amount);
    }

    /// <summary>
    /// Runs while the caller loops, so a caller may change a node but must not add to m_curQuest.
    /// Nodes whose id the table does not know are left out.
    /// </summary>
    IEnumerable<(QuestNode Node, ResQuestInfo Quest)> QuestsOf(GameEventType type) =>
        from node in m_curQuest!.Values
        let quest = GetResQuestInfo(node.id)
        where quest is not null && quest.tempType == type
        select (node, quest);

    /// <summary>
    /// The state is read as each node is reached, not when the loop begins.
    /// </summary>
    IEnumerable<(QuestNode Node, ResQuestInfo Quest)> RunningOf(GameEventType type) =>
        QuestsOf(type).Where(static entry => entry.Node.state == QuestStateType.QUEST_STATE_TYPE_INPROGRESS);

    void Add(QuestNode node, ResQuestInfo quest, int amount)
    {
        node.progress += amount;
        CompleteIfDone(node, quest);
    }

    void CompleteIfDone(QuestNode node, ResQuestInfo quest)
    {
        // Progress beyond the goal is cut to it: 4 of 5 with 3 more ends as 5, not 7.
        if (node.progress >= quest.requireCount) SetQuestComplete(node, QUtility.NowSecond, quest.requireCount);
    }

    void CountSkill()
    {
        // Calls MarkComplete directly, so these quests finish without a TaskReport.Complete,
        // unlike those that go through SetQuestComplete.
        foreach (var (node, quest) in QuestsOf(GAME_EVENT_TYPE_HEROSKILL))
            if (++node.progress >= quest.requireCount) MarkComplete(node, QUtility.NowSecond, quest.requireCount);
    }

    void CountSurvey(string survey)
    {
        if (survey == "") return;
        foreach (var (node, quest) in QuestsOf(GAME_EVENT_TYPE_QUESTIONNAIRE))
        {
            if (quest.requireID != survey) continue;
            // Opening the survey is the whole task, so requireCount is not asked.
            SetQuestComplete(node, QUtility.NowSecond, ++node.progress);
            QuestMessage.SendQuestCompleteReq(node.id);
            // One survey completes one quest at most.
            return;
        }
    }

    void CountHeroes()
    {
        foreach (var (node, quest) in RunningOf(GAME_EVENT_TYPE_ACQUIREHEROES))
        {
            // Without a wanted star each new hero adds one. With one, the heroes of that star are
            // counted afresh.
            if (quest.requireLevel < 1) Add(node, quest, 1);
            else UpdateQuestNode(node, QUtility.NowSecond, GAME_EVENT_TYPE_ACQUIREHEROES);
        }
    }

    /// <summary>A daily quest counts battles; an achievement asks for what has been won on the road.</summary>
    void CountBattle(string stop, int stars, int times = 1)
    {
        foreach (var (node, quest) in RunningOf(GAME_EVENT_TYPE_CAMPAIGN))
        {
            // The last test is for a battle without stars when none are asked for: 0 is not below
            // 0, so the comparison before it would let the battle count.
            if (!IsPart(quest.requireID, stop) || stars < quest.requireLevel || stars == 0 && quest.requireLevel == 0) continue;
            // A raid of five battles adds 5 to a daily quest. Other types take the number from the
            // campaign's records for the wanted star and stop, so repeating a battle does not
            // simply add to it.
            if (quest.questType == QuestType.QUEST_TYPE_DAILY) node.progress += times;
            else node.progress = CampaignMgr.GetRecordFitlerCount([$"star:{quest.requireLevel}", $"id:{quest.requireID}"]);
            CompleteIfDone(node, quest);
        }
    }

    void CountAwakening(string awakening)
    {
        foreach (var (node, quest) in RunningOf(GAME_EVENT_TYPE_AWAKENINGHEROS))
        {
            if (quest.requireID != awakening) continue;
            node.progress++;
            // Puts the number of awakened heroes the player has into the node, so that number, not
            // the step above, is what stays.
            UpdateQuestNode(node, QUtility.NowSecond, GAME_EVENT_TYPE_AWAKENINGHEROS);
            if (node.state != QuestStateType.QUEST_STATE_TYPE_COMPLETE) CompleteIfDone(node, quest);
        }
    }

    void CountClaim(string claimedId)
    {
        var claimed = GetResQuestInfo(claimedId);
        foreach (var (node, quest) in QuestsOf(GAME_EVENT_TYPE_QUESTCOMPLETE))
        {
            // An extra daily listens for daily claims, others for the type named in requireID. An
            // invalid type accepts a claim of any type; otherwise a claimed id unknown to the
            // table counts for nothing.
            var wanted = quest.IsExDaily ? QuestType.QUEST_TYPE_DAILY : GlobalConfig.ParseContainEnum<QuestType>(quest.requireID);
            if (wanted != QuestType.QUEST_TYPE_INVALID && claimed?.questType != wanted) continue;
            // With a requireCount each fitting claim adds one. An extra daily without one is
            // complete once no other daily that is open to the player remains undone; timed, link,
            // image-share and claim-counting quests do not hold it up.
            if (quest.requireCount >= 1) Add(node, quest, 1);
            else if (quest.IsExDaily && MeetsCondition(quest, node) && CheckDailyAllComplete()) SetQuestComplete(node, QUtility.NowSecond, 0);
        }
    }

    /// <summary>Whether nothing of the day is left to do, leaving out what may be skipped.</summary>
    bool CheckDailyAllComplete() => !m_curQuest!.Values.Any(node =>
        node.state != QuestStateType.QUEST_STATE_TYPE_COMPLETE
        && GetResQuestInfo(node.id) is { questType: QuestType.QUEST_TYPE_DAILY, IsTimeLimit: false } quest
        && quest.tempType is not (GAME_EVENT_TYPE_FACEBOOKLINK or GAME_EVENT_TYPE_WECHATIMAGESHARE or GAME_EVENT_TYPE_QUESTCOMPLETE)
        && IsOnRoad(quest) && MeetsCondition(quest, node));

    /// <summary>Takes the progress from what the player has.</summary>
    void UpdateQuestNode(QuestNode node, int now, GameEventType template)
    {
        // Callers may pass any node: one that is complete, unknown to the table or of another type
        // is left untouched.
        if (node.state != QuestStateType.QUEST_STATE_TYPE_INPROGRESS || GetResQuestInfo(node.id) is not { } quest || quest.tempType != template) return;
        switch (template)
        {
            case GAME_EVENT_TYPE_UPGRADEBUILDING:
                // A building the player does not have leaves the progress as it was.
                if (BuildingBehavior.Instance.GetInst(GlobalConfig.ParseContainEnum<BuildingType>(quest.requireID)) is not { } building) return;
                node.progress = building.rating;
                // Rating and player level are measured against requireLevel and return here; only
                // the hero counts go on to the requireCount test at the end.
                if (node.progress >= quest.requireLevel) SetQuestComplete(node, now, quest.requireLevel);
                return;
            case GAME_EVENT_TYPE_PLAYERLEVEL:
                node.progress = PlayerMgr.LocalPlayerLevel;
                if (node.progress >= quest.requireLevel) SetQuestComplete(node, now, quest.requireLevel);
                return;
            case GAME_EVENT_TYPE_ACQUIREHEROES: node.progress = HeroesOfStar(quest.requireLevel).Count(); break;
            case GAME_EVENT_TYPE_AWAKENINGHEROS: node.progress = CountAwakened(quest.requireLevel, quest.requireID); break;
            default: return;
        }
        if (node.progress >= quest.requireCount) SetQuestComplete(node, now, quest.requireCount);
    }

    /// <param name="awakening">Empty for any.</param>
    public static int CountAwakened(int star, string awakening) => HeroesOfStar(star).Count(hero =>
        hero.Awakenings is { Count: > 0 } reached && (awakening == "" || reached.Contains(awakening)));

    /// <summary>
    /// Without a local player there are no heroes, so the counts built on this are 0.
    /// </summary>
    static IEnumerable<Hero> HeroesOfStar(int star) => PlayerMgr.GetLocalPlayer()?.HeroMgr.GetFilterHeros([$"star:{star}"]) ?? [];

    /// <summary>
    /// The caller gives the progress that is to stay, usually the goal itself. A node without a
    /// table row is not completed, since the report needs its texts and rewards.
    /// </summary>
    void SetQuestComplete(QuestNode node, int now, int progress)
    {
        if (GetResQuestInfo(node.id) is not { } quest) return;
        TaskReport.Complete(node.id, quest.questType.ToString(), quest.locTagDetailDesc, quest.rewards);
        MarkComplete(node, now, progress);
    }

    static void MarkComplete(QuestNode node, int now, int progress)
    {
        node.state = QuestStateType.QUEST_STATE_TYPE_COMPLETE;
        node.updateTime = now;
        node.progress = progress;
    }

    static void TellOfHero(string id)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        SocialServices.HandleAcquireHero(player.HeroMgr.ReadyHeroes.Count);
        // The hero count above is passed on for any hero; the chat message also needs an id and
        // the setting.
        if (id == "" || !GameCore.Configuration.GetBool("SendSSRBroadcast", false)) return;
        if (HeroMgr.GetDef(id) is not { rarity: Rarity.SSR } def || player.HeroMgr.GetRarityUnitCount(Rarity.SSR) < SSR_FOR_NOTICE) return;
        // Falls back on the star a hero starts with if the player's unit is not found.
        var star = HeroMgr.GetUnit(id, false)?.info.star ?? def.defaultStarRating;
        string[] told = [def.id, star.ToString(), player.name, UIUtility.SwitchUnitUnlockLocal(def.unitClass), player.level.ToString()];
        ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("hero", told), null);
    }
}
