/*
 * Builds the records for entrances to side events and Ring places, and opens what is tapped.
 * SendEntranceUpdateReq asks the owning managers for news or raises onEntranceUpdate at once;
 * GetRegionEntranceItemInfo then builds a record from their current state. A click on that record
 * comes back to NotifyEntranceNodeClick, which opens the matching screen. Ring places may need a
 * rival's name and portrait first, so FindHolder and RequestAllEntrances attach handlers that
 * detach themselves after one answer and announce the places again.
 */
using static Quarnel.UIEntranceType;

namespace Quarnel;

/// <summary>The ways from the hub into side events and the Ring. Each record is made anew from the manager that owns the matter.</summary>
public sealed partial class CampaignMgr
{
    const int ANY_CHAPTER = -1, EVENT_CHAPTERS = 5, RING_PLACES = 3;

    static readonly Vector4 UNDEFENDED = new(0.37f, 0.37f, 0.37f, 1);

    public event Action<UIEntranceType>? onEntranceUpdate;

    public void NotifyEntranceUpdate(UIEntranceType entranceType) => onEntranceUpdate?.Invoke(entranceType);

    /// <param name="chapter">-1: wherever it is.</param>
    public UIRegionEntranceItemInfo? GetRegionEntranceItemInfo(UIEntranceType entranceType, int chapter)
    {
        // The three PvpOpponent values must stay consecutive: the subtraction makes them places 0
        // to 2, so PvpOpponent3 gives 2, and NotifyRingPlaces steps through them by increment.
        var isRingPlace = entranceType is >= PvpOpponent1 and <= PvpOpponent3;
        var entrance = isRingPlace ? RingPlace(chapter, entranceType - PvpOpponent1) : RunningEvent(entranceType, chapter);
        if (entrance is null) return null;
        entrance.type = entranceType;
        entrance.targetHeight = GameScreenRegionSelect.GetEntranceHeight(entrance.targetChapter, entranceType);
        // The record is new on each call, so this subscription can't pile up.
        entrance.onEntranceNodeClick += NotifyEntranceNodeClick;
        return entrance;
    }

    /// <summary>The answers come as <see cref="onEntranceUpdate"/>.</summary>
    public void SendEntranceUpdateReq(UIEntranceType entranceType)
    {
        switch (entranceType)
        {
            case WorldBoss: WorldBossMgr.Instance.ReqUpdate(); break;
            case AllianceMiniBoss: AllianceMiniBossMgr.Instance.ReqUpdate(); break;
            case UIEntranceType.RandomDungeon: RandomDungeonMgr.Instance.SendUpdateReq(); break;
            case MiniEventEncounter when MiniBossMgr.Instance.TriggeredChapter >= 1: MiniBossMgr.Instance.UpdateMiniEventData(); break;
            // MiniEventEncounter gets here when no chapter is triggered. There is nothing to
            // request, so listeners are told at once and can drop the entrance.
            case MiniEventEncounter or HiddenTreasure: NotifyEntranceUpdate(entranceType); break;
            case >= PvpOpponent1 and <= PvpOpponent3:
                // Asks for unknown rivals first; the notice below covers what is known now, and
                // another follows when names arrive.
                CheclPvpOpponent();
                NotifyEntranceUpdate(entranceType);
                break;
            case All: RequestAllEntrances(); break;
        }
    }

    public void NotifyEntranceNodeClick(UIRegionEntranceItemInfo? entranceItemInfo)
    {
        if (entranceItemInfo is not { type: var type }) return;
        // Must precede the switch, because the Ring branch passes inRegion on to the dialog.
        inRegion = entranceItemInfo.targetChapter;
        switch (type)
        {
            case WorldBoss: WorldBossMgr.Instance.WorldBossCampaignSetup(); break;
            case AllianceMiniBoss: AllianceMiniBossMgr.Instance.OpenSetup(); break;
            case Tournament: TournamentMgr.Instance.OpenView(); break;
            case UIEntranceType.RandomDungeon:
                ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen,
                    new() { Snapshot = RandomDungeonSetupSnapshot.GetInstance(), BI = "tap_random_dungeon_node", DoTrans = false });
                break;
            case HiddenTreasure: ClientContext.Instance.SwitchIn(ContextNodeType.MapTreasure, new() { BI = "tap_map_treasure_node" }); break;
            case MiniEventEncounter: MiniBossMgr.Instance.OpenMiniBossSetup(); break;
            case >= PvpOpponent1 and <= PvpOpponent3: PvpMgr.Instance.OpenNodeDialog(inRegion, type - PvpOpponent1, force: false); break;
        }
    }

    static UIRegionEntranceItemInfo? RunningEvent(UIEntranceType type, int chapter)
    {
        var entrance = type switch
        {
            WorldBoss => WorldBossEntrance(),
            AllianceMiniBoss when chapter <= EVENT_CHAPTERS => AllianceBossEntrance(),
            UIEntranceType.RandomDungeon => DungeonEntrance(),
            HiddenTreasure when MapTreasureMgr.Instance is { Triggered: true } treasure =>
                Timed(treasure.TriggeredChapter, (long)treasure.RemainTime, treasure.Icon),
            MiniEventEncounter => Timed(MiniBossMgr.Instance.TriggeredChapter, MiniBossMgr.Instance.RemainTime, MiniBossMgr.Instance.Icon),
            _ => null,
        };
        // An entrance without time left is dropped. The chapter is compared after Timed has capped
        // it: a treasure in chapter 8 for a player whose flag is 4 has target 4, so it is found by
        // asking for 4 or -1, not for 8.
        return entrance is { remainTime: > 0 } && (chapter == ANY_CHAPTER || chapter == entrance.targetChapter) ? entrance : null;
    }

    /// <summary>Bosses whom many share come to chapters that not everybody has reached: such a player meets them on his last page.</summary>
    static UIRegionEntranceItemInfo Timed(int chapter, long seconds, string icon, string frame = "") =>
        new() { targetChapter = Math.Min(chapter, ChapterFlag), remainTime = seconds, showTime = true, icon = icon, frame = frame };

    static UIRegionEntranceItemInfo? WorldBossEntrance()
    {
        var boss = WorldBossMgr.Instance;
        var chapter = boss.GetCurrentWorldBossChapter();
        // Tests the boss's own chapter, before Timed lowers it to the player's last one.
        if (chapter is < 1 or > EVENT_CHAPTERS) return null;
        var entrance = Timed(chapter, boss.GetRemainingTime(), boss.GetCurrentWorldBossIcon(), boss.GetCurrentWorldBossIconFrame());
        entrance.notice = boss.IsFristBattle;
        return entrance;
    }

    static UIRegionEntranceItemInfo? AllianceBossEntrance()
    {
        var boss = AllianceMiniBossMgr.Instance;
        var chapter = boss.GetCurrentBossChapter();
        // A boss without a chapter or a config row has no entrance; missing icon names become
        // empty strings.
        return chapter >= 1 && boss.CampaignInfo is { } row ? Timed(chapter, boss.GetRemainingTime(), row.icon ?? "", row.iconFrame ?? "") : null;
    }

    static UIRegionEntranceItemInfo? DungeonEntrance()
    {
        var dungeon = RandomDungeonMgr.Instance;
        if (!RandomDungeonMgr.Enable) return null;
        // With no current dungeon the record has chapter 0 and no icon. RunningEvent then lets it
        // through for -1 or 0, but for no real chapter.
        return dungeon.CurrentDef is null
            ? Timed(0, dungeon.GetRemainTime(), "")
            : Timed(dungeon.TriggerChapter, dungeon.GetRemainTime(), dungeon.GetIcon());
    }

    static UIRegionEntranceItemInfo OwnRingPlace(Player player, int chapter)
    {
        // Two separate facts shape the place: a defense decides portrait and frame, defense points
        // decide bar, glow and icon colour.
        var isDefended = PvpMgr.Instance.HasDefense(chapter);
        var hasPoints = PvpMgr.Instance.HasDefensePoint(chapter);
        return new()
        {
            targetChapter = chapter,
            isPvpOwn = true,
            icon = isDefended ? player.portrait : "",
            frame = isDefended ? player.portraitFrame : "icon_node_boss_empty",
            notice = PvpMgr.Instance.HasHitNotice(chapter),
            showBar = hasPoints,
            barValue = hasPoints ? PvpMgr.Instance.GetDefenderPointPrecent(chapter) : 0,
            glowColor = hasPoints ? UIUtility.GREEN : UIUtility.WHITE,
            iconColor = hasPoints ? UIUtility.WHITE : UNDEFENDED,
        };
    }

    UIRegionEntranceItemInfo? RingPlace(int chapter, int index)
    {
        // Unlike events, Ring places need a real chapter: -1 gives null here.
        if (chapter <= 0) return null;
        if (PvpMgr.Instance.GetNodeOpponentName(chapter, index) is not { } holder || PlayerMgr.GetLocalPlayer() is not { } player) return null;
        if (holder == player.m_userId) return OwnRingPlace(player, chapter);
        return FindHolder(holder) is { } rival
            ? new() { targetChapter = chapter, icon = rival.portrait, frame = rival.portraitFrame, glowColor = UIUtility.RED }
            : null;
    }

    /// <summary>One who is not known yet is asked for, and the places are shown again when the answer is there.</summary>
    IdNameMapping? FindHolder(string userId)
    {
        if (PlayerMgr.Instance.GetInfoById(userId, queryServer: true) is { } known) return known;
        // Removing before adding keeps a single subscription however many rivals are unknown;
        // removing an absent handler does nothing.
        PlayerMgr.Instance.onNameCacheUpdated -= HandleOnHeroOwnerNameCacheUpdated;
        PlayerMgr.Instance.onNameCacheUpdated += HandleOnHeroOwnerNameCacheUpdated;
        return null;
    }

    void CheclPvpOpponent()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Looks through 5 × 3 = 15 places, skipping empty ones and the player's own. FindHolder's
        // result is dropped: the call matters for the request it sends for an unknown name.
        for (var chapter = 1; chapter <= EVENT_CHAPTERS; chapter++)
            for (var index = 0; index < RING_PLACES; index++)
                if (PvpMgr.Instance.GetNodeOpponentName(chapter, index) is { Length: > 0 } holder && holder != player.m_userId) FindHolder(holder);
    }

    void RequestAllEntrances()
    {
        WorldBossMgr.Instance.ReqUpdate();
        PvpMgr.RequestUpdate();
        PvpMgr.onUpdate -= HandleOnUpdatePvpInfo;
        PvpMgr.onUpdate += HandleOnUpdatePvpInfo;
        CheclPvpOpponent();
        RandomDungeonMgr.Instance.SendUpdateReq();
        AllianceMiniBossMgr.Instance.ReqUpdate();
        // These three are announced at once from the data at hand; for the alliance boss the
        // request above may bring newer data.
        NotifyEntranceUpdate(MiniEventEncounter);
        NotifyEntranceUpdate(HiddenTreasure);
        NotifyEntranceUpdate(AllianceMiniBoss);
    }

    void HandleOnHeroOwnerNameCacheUpdated(ICollection<IdNameMapping> names)
    {
        // Detaches before notifying. A listener that rebuilds a place may meet another unknown
        // rival and subscribe again through FindHolder; detaching afterwards would remove that new
        // subscription.
        PlayerMgr.Instance.onNameCacheUpdated -= HandleOnHeroOwnerNameCacheUpdated;
        NotifyRingPlaces();
    }

    void HandleOnUpdatePvpInfo()
    {
        // Answers one update for each request, so later updates don't announce the places from
        // here.
        PvpMgr.onUpdate -= HandleOnUpdatePvpInfo;
        NotifyRingPlaces();
    }

    void NotifyRingPlaces()
    {
        // Announces all three places, since the answer isn't matched to a particular one.
        for (var place = PvpOpponent1; place <= PvpOpponent3; place++) NotifyEntranceUpdate(place);
    }
}
