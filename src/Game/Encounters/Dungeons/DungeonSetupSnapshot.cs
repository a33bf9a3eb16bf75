/*
 * Gathers what a dungeon's setup screen shows and carries the player on to team editing or back. A
 * shared table keeps one snapshot per dungeon id, and the snapshot looks up the dungeon's record
 * anew at each call instead of storing it. When the setup screen opens with this snapshot on it, a
 * query for the dungeon goes out; the answer arrives through DungeonMessage and is passed on as
 * OnRolDataUpdate, so that listeners can fetch the info again.
 */
namespace Quarnel;

/// <summary>A dungeon before its battle: its enemies, its price, and what each stage may bring.</summary>
public sealed class DungeonSetupSnapshot : IRolSetupInfoProvider
{
    const string SCREEN = "RolSetup";

    sealed class Shared { public Dictionary<string, DungeonSetupSnapshot> Known = []; }
    static Shared S => World.State<Shared>();

    readonly string m_dungeonId;

    DungeonSetupSnapshot(string id)
    {
        m_dungeonId = id;
        // Attached once per id, because GetInstance makes a single snapshot for each.
        GameUI.OnScreenSwitchEnd += OnSetupLoadEnd;
    }

    public event Action? OnRolDataUpdate;

    public int food => SideBattle.Food;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    /// <summary>
    /// May be null; Tier is then 0, and so is the progress shown.
    /// </summary>
    Dungeon? Record => DungeonMgr.Instance[m_dungeonId];
    int Tier => Record?.tier ?? 0;

    public static DungeonSetupSnapshot GetInstance(string id)
    {
        // The id is the key as written, so two spellings that differ in case give two snapshots.
        if (!S.Known.TryGetValue(id, out var known)) S.Known[id] = known = new(id);
        return known;
    }

    /// <summary>The enemies of a realm, and how strong they are together.</summary>
    public static List<UIBattlePveHeroInfo> CreateHeroList(string realmId, out int power)
    {
        var enemies = RealmMgr.Instance.GetUIEncounterInfo(realmId) ?? [];
        // Units without a hero definition are dropped before the cards are made, so the power
        // covers just the enemies in the returned list; with none left it is 0.
        var cards = enemies.FindAll(static enemy => HeroMgr.GetDef(enemy.UnitId) is not null).ConvertAll(static enemy => EnemyCard.Of(enemy));
        power = cards.Sum(static card => card.power);
        return cards;
    }

    public bool IsTestGroup() => false;

    public void ReqUpdate()
    {
        // Removing first keeps a single subscription however often an update is asked for before
        // an answer comes; otherwise one answer would raise OnRolDataUpdate several times.
        DungeonMessage.onDungeonListUpdate -= OnDungeonListUpdate;
        DungeonMessage.onDungeonListUpdate += OnDungeonListUpdate;
        DungeonMessage.SendDungeonQueryReq([m_dungeonId]);
    }

    public UICampaignBaseInfo? GetCampaignInfo()
    {
        // The text keys take the id in capitals: "cave" gives RULE/CAVE_TITLE.
        var id = m_dungeonId.ToUpperInvariant();
        var record = Record;
        var tier = DungeonMgr.GetDungeonTier(m_dungeonId, Tier);
        var info = new UIRolCampaignInfo
        {
            tier = Tier,
            maxStage = record?.stage ?? 0,
            rolProgress = ProgressOf(record, tier),
            availableIcon = DungeonMgr.GetDungeonDef(m_dungeonId)?.avialableIcon ?? "",
            ruleTitle = $"RULE/{id}_TITLE",
            ruleContent = $"RULE/{id}_CONTENT",
            campaignName = $"REALMS/{id}_NAME",
            campaignDescription = $"REALMS/{id}_DESC",
            foodCost = DungeonMgr.GetFoodCost(record),
            resetTime = QUtility.SecondsToMidnight,
            runeIcons = [.. tier?.runeIcons ?? []],
        };
        // Without a tier there is no realm to take enemies from, so the list and its power stay as
        // created.
        if (tier is not null) info.armyHeros = CreateHeroList(tier.realmId, out info.enemiesPower);
        return info;
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_rol_btn_back", UseCache = true });
        TutorialMgr.Instance.RemoveEventCondition(TutorialEventCondition.In_RolSetup);
        return true;
    }

    public bool EnterEdit()
    {
        // Rune room is checked before food, and a false from either ends the call before its own
        // step into team editing.
        if (!RuneRoom.Warn(true, 1, CallEnterEdit)) return false;
        if (!SideBattle.DemandFood(DungeonMgr.GetFoodCost(Record), "screen_rolsetup_enter_check")) return false;
        CallEnterEdit();
        return true;
    }

    public UICombatRewardDetail? GetRewardDetail(string id) => SnapshotUtility.GetRewardDetail(id);

    public UIRolTipsInfo? GetRolTips(int index)
    {
        var record = Record;
        var tips = new UIRolTipsInfo { isFreeDayBonus = record is not null && DungeonMgr.IsBonusDay(record), runeDesc = "ROL/TIP_NOT_EXIST_TAG", needDescLoc = true };
        // The index counts from 0 and stages from 1, so index 0 asks for stage 1. Where there is
        // no such stage, the tip shows gold and the defaults set above.
        if (DungeonMgr.GetDungeonStage(m_dungeonId, Tier, index + 1) is not { } stage)
        {
            tips.normalItem = Describe(new() { thing = GameThing.GameGoldCurrency });
            return tips;
        }
        tips.normalItem = Describe(SnapshotUtility.GameThingGen(stage.reward1Qty, stage.reward1Type));
        // On a bonus day the first reward is multiplied: 20 with a bonus of 2 shows 40.
        if (tips.isFreeDayBonus) tips.normalItem.count *= GameCore.Configuration.GetInt("ROLGemBonus", 0);
        if (LootMgr.Instance.GetResLootInfo(stage.table) is not null) DungeonDrops.Tell(stage.table, tips);
        return tips;
    }

    internal static UIGameThingInfo Describe(GameThingInfo? thing) => SnapshotUtility.Shown(thing);

    static float ProgressOf(Dungeon? record, ResDungeonTier? tier)
    {
        // A progress given in the record wins over one worked out from the stages.
        if (record is { realmProgressSpecified: true }) return Math.Clamp(record.realmProgress, 0, 1);
        // The cast keeps the fraction: stage 3 of 12 gives 0.25, where whole-number division would
        // give 0. The check on stageCount rules out a division by zero.
        return record is not null && tier is { stageCount: > 0 } ? Math.Clamp(record.stage / (float)tier.stageCount, 0, 1) : 0;
    }

    void CallEnterEdit()
    {
        TutorialMgr.Instance.RemoveEventCondition(TutorialEventCondition.In_RolSetup);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.SetupConifrm);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = new DungeonEditTeamSnapshot(m_dungeonId), BI = "screen_rol_btn_enter",
        });
    }

    void OnSetupLoadEnd(string? from, string to)
    {
        // Each snapshot made so far hears the screen switches, so comparing passby picks the one
        // that is on the screen.
        if (to == SCREEN && GameUI.Objects?.Current?.passby == this) ReqUpdate();
    }

    void OnDungeonListUpdate()
    {
        // Leaves the event before telling the listeners, so one that calls ReqUpdate in response
        // keeps its new subscription.
        DungeonMessage.onDungeonListUpdate -= OnDungeonListUpdate;
        OnRolDataUpdate?.Invoke();
    }
}
