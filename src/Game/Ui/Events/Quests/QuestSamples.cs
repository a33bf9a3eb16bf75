/*
 * Builds the quest screen and the hero panel with made-up data so that their pictures can be
 * taken. Two samples open the real screen on a Board, a provider that answers at once and whose
 * actions do nothing; its `first` argument decides which tab comes up. The third fills the hero
 * panel directly from Heroes, which also supplies the heroes for missions in the Board. Samples
 * with heroes load the game tables first, because Heroes reads the hero definitions.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The quest screen's panels, filled for their pictures.</summary>
static class QuestSamples
{
    [Sample]
    static void Quest(Node root) => Layouts.Make("screen Quest", root).Get<GameScreenQuest>()!.OnOpen(new Board(QuestType.QUEST_TYPE_DAILY));

    [Sample(Figures = true)]
    static void QuestMissions(Node root)
    {
        // Hero definitions are needed by the missions' hero lists and the quest manager by their
        // names, so both are set up before the screen opens and draws in the same call.
        HeroMgr.Init();
        QuestMgr.Reset();
        QuestMgr.Instance.Initialize();
        Layouts.Make("screen Quest", root).Get<GameScreenQuest>()!.OnOpen(new Board(QuestType.QUEST_TYPE_MISSION));
    }

    [Sample(Figures = true)]
    static void MissionHeroes(Node root)
    {
        SampleBoard.ReadTables();
        Layouts.Make<UIMissionSelectHeroView>(root).SetContent(Heroes(), heroSlot: 2, specialbonus: true);
    }

    static List<UIMissionHeroInfo> Heroes()
    {
        // Values follow the position, so the pictures are repeatable: the first hero has level 30
        // and 1 star, the fifth level 26 and 5 stars, the sixth level 25 and 1 star again. The
        // sixth is also away on a mission.
        var heroes = HeroMgr.AllHeroDef.Where(static def => def is { unitClass: UnitClass.HERO, inCitadel: true }).Select(static (def, index) => new UIMissionHeroInfo
        {
            heroId = def.id, level = 30 - index, starRating = 1 + index % 5, Icon = def.GetPortrait(0), rarity = def.rarity, unitClass = def.unitClass,
            bonusMark = index < 3, selected = index == 1, inMissionProgress = index == 5,
        });
        return [.. heroes];
    }

    /// <summary>Shows each tab as a player in the middle of his day sees it.</summary>
    sealed class Board(QuestType first) : IQuestInfoProvider
    {
        public event Action? OnQuestUpdate;
        /// <summary>
        /// Never raised here, so the accessors are empty and no handler is kept.
        /// </summary>
        public event Action? OnCurrenQuestUpdate { add { } remove { } }
        public int gold => 0;
        public int gemCurrency => 0;
        public int food => 0;
        public int foodCapacity => 0;
        public bool IsLockDaily => false;
        public bool IsLockMission => false;
        public bool IsMissionTutorialCompleted => true;

        /// <summary>
        /// The achievements tab gets the daily quests too.
        /// </summary>
        public List<UIQuestBaseInfo> GetQuestItems(QuestType type) => type == QuestType.QUEST_TYPE_MISSION ? Missions() : Quests();

        public bool SendQuestDataReq()
        {
            // Raised before the method returns, so the screen is filled by the time OnOpen ends.
            // This works because the screen subscribes before it asks.
            OnQuestUpdate?.Invoke();
            return true;
        }

        public bool IsNotice(QuestType type) => type == first;
        public bool IsQuestTypeClear(QuestType type) => false;
        public bool IsQuestRewardOverCapacity(string id) => false;
        public bool FinishQuest(string id) => false;
        public bool QuestQuicklyStart(UIQuestItemInfo questItem) => false;
        public void TurnBack() { }
        public List<UIMissionHeroInfo>? GetAllMisisonHeroes(string missionId) => Heroes();
        public void MissionStart(string missionId, List<string> heroIds) { }
        public void MissionClaim(string missionId) { }
        public void MissionClaimByGem(string missionId) { }
        public void MissionAbandon(string missionId) { }
        public void MissionRule(string missionId) { }

        /// <summary>
        /// The entries differ so that the rows do: one ready to claim, one with a countdown from
        /// 5400 seconds (an hour and a half) and no button to lead on, one with both that button
        /// and the detail button, and plain ones in progress.
        /// </summary>
        static List<UIQuestBaseInfo> Quests() =>
        [
            Quest("D_ROAD", "icon_quest_map", "(3/3)", claim: true),
            Quest("D_NOONBELL", "icon_quest_bell", "(0/1)", seconds: 5400, deed: GameEventType.GAME_EVENT_TYPE_AUTOCOMPLETE),
            Quest("D_LONGROAD", "icon_quest_map", "(4/10)"),
            Quest("D_OIL", "icon_quest_oil", "(1/2)"),
            Quest("D_NOTICE", "icon_quest_notice", "(0/1)", deed: GameEventType.GAME_EVENT_TYPE_FACEBOOKLINK),
            Quest("D_RUNE", "icon_quest_rune", "(0/2)"),
        ];

        /// <summary>
        /// The key makes both text keys: D_OIL gives QUEST/D_OIL_NAME and QUEST/D_OIL_DESC. The
        /// time is shown when seconds are given. RewardSamples.Loot must hold at least three
        /// entries, or the range throws.
        /// </summary>
        static UIQuestItemInfo Quest(string key, string icon, string progress, bool claim = false, int seconds = 0,
            GameEventType deed = GameEventType.GAME_EVENT_TYPE_CAMPAIGN) => new()
        {
            questID = key, questType = QuestType.QUEST_TYPE_DAILY, tempType = deed, questIcon = icon, colorRank = 2, questName = $"QUEST/{key}_NAME",
            description = $"QUEST/{key}_DESC", progress = progress, claim = claim, showRemainTime = seconds > 0, remainTime = seconds, rewards = [.. RewardSamples.Loot[..3]],
        };

        /// <summary>
        /// Covers a finished, a running and two open missions.
        /// </summary>
        static List<UIQuestBaseInfo> Missions() =>
        [
            Mission("Ember_Walk", MissionStateType.MISSION_STATE_TYPE_COMPLETE, "icon_mission_ember", 2, 2),
            Mission("Tide_Errand", MissionStateType.MISSION_STATE_TYPE_INPROGRESS, "icon_mission_tide", 1, 1),
            Mission("Dusk_Road", MissionStateType.MISSION_STATE_TYPE_OPEN, "icon_mission_dusk", 3, 3),
            Mission("Grove_Walk", MissionStateType.MISSION_STATE_TYPE_OPEN, "icon_mission_grove", 2, 2),
        ];

        static UIMissionItemInfo Mission(string id, MissionStateType state, string icon, int rank, int slots)
        {
            // The part after the underscore names the kind, so Ember_Walk and Grove_Walk share
            // QUEST/MISSION_WALK_NAME but have descriptions of their own. An id without an
            // underscore would throw here.
            var kind = id.Split('_')[1].ToUpperInvariant();
            return new()
            {
                questID = id, questType = QuestType.QUEST_TYPE_MISSION, state = state, claim = state == MissionStateType.MISSION_STATE_TYPE_COMPLETE, questIcon = icon,
                colorRank = rank, questName = $"QUEST/MISSION_{kind}_NAME", description = $"QUEST/M_{id.ToUpperInvariant()}_DESC", heroSlot = slots, needHourTime = rank,
                remainTime = 3130, heroXpReward = 160, heroTagType = "", rewards = [.. RewardSamples.Loot[..rank]],
                heroInfoList = state == MissionStateType.MISSION_STATE_TYPE_OPEN ? [] : [.. Heroes().Take(slots)],
            };
        }
    }
}
