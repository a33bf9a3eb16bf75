/*
 * Turns the dungeon definitions and the player's records into list entries, and has the records
 * renewed when the screen comes up. Init reacts to the screen switch and calls OnDayChanged, which
 * sends the query; the answer reaches OnDungeonListUpdate, which raises OnRolDataReady. A change
 * of the local day enters the same path at OnDayChanged.
 */
namespace Quarnel;

/// <summary>The doors under the Root Cellar, as their screen shows them.</summary>
public sealed class DungeonListSnapshot : IRolCityEntrancesInfoProvider
{
    const string SCREEN = "RolCityEntrances";

    sealed class Shared { public DungeonListSnapshot? s_instance; }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Listening starts with the instance, so GetInstance must be called before the screen's switch
    /// ends, or Init misses it.
    /// </summary>
    DungeonListSnapshot() => GameUI.OnScreenSwitchEnd += Init;

    public event Action? OnRolDataReady;

    public static DungeonListSnapshot GetInstance() => S.s_instance ??= new();

    /// <summary>
    /// Only dungeons that may be entered are asked for, while GetRolList shows all definitions.
    /// </summary>
    public static List<string> GetUpdateList() =>
        [.. DungeonMgr.AllDungeonDefs.Select(static def => def.defId).Where(static id => CampaignMgr.CanDoCampaign(id))];

    public void Play(string rolId)
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.RolSetup, new() { Snapshot = DungeonSetupSnapshot.GetInstance(rolId) });
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
    }

    public void TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        ManorMgr.Instance.PlayCityMusic();
    }

    public List<UIRolListItemInfo> GetRolList()
    {
        var capacity = GameCore.Configuration.GetInt("DungeonCycleTryChance", 0);
        return [.. DungeonMgr.AllDungeonDefs.Select(def => EntryOf(def, DungeonMgr.Instance[def.defId], capacity))];
    }

    static UIRolListItemInfo EntryOf(ResDungeonDef def, Dungeon? record, int capacity)
    {
        var entry = new UIRolListItemInfo { rolId = def.defId, name = def.locTagName, icon = def.iconModel, tier = 1, triesValue = capacity, triesCapacity = capacity };
        // Without a record, "locked" keeps its default and all tries are shown as left.
        if (record is null) return entry;
        entry.locked = false;
        entry.tier = record.tier;
        // With a capacity of 3 and 1 try made, 2 are left.
        entry.triesValue = capacity - record.tryTime;
        entry.isFree = DungeonMgr.GetFoodCost(record) == 0;
        entry.isBonus = DungeonMgr.IsBonusDay(record);
        return entry;
    }

    void Init(string? from, string to)
    {
        if (to != SCREEN) return;
        // On the way back from these two screens the music is not started anew.
        if (from is not ("RolSetup" or "Emporium")) BackgroundMusicMgr.Crossfade(GameCore.Configuration["MusicROL"]);
        // Removing first keeps a single subscription, however often the screen is opened.
        DailyTimerMgr.Instance.onLocalDayChanged -= OnDayChanged;
        DailyTimerMgr.Instance.onLocalDayChanged += OnDayChanged;
        // With nothing to ask for no answer would come, so the waiting screen is told at once.
        if (GetUpdateList().Count == 0) OnRolDataReady?.Invoke();
        else OnDayChanged();
    }

    void OnDayChanged()
    {
        DungeonMessage.onDungeonListUpdate -= OnDungeonListUpdate;
        // Subscribed before the request goes out, so that the answer cannot be missed.
        DungeonMessage.onDungeonListUpdate += OnDungeonListUpdate;
        DungeonMessage.SendDungeonQueryReq(GetUpdateList());
    }

    void OnDungeonListUpdate()
    {
        // Each query reports once. Leaving before the event is raised also keeps a query started
        // by a listener from losing its subscription.
        DungeonMessage.onDungeonListUpdate -= OnDungeonListUpdate;
        OnRolDataReady?.Invoke();
    }
}
