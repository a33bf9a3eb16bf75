/*
 * Keeps the last reported state of the random dungeon and joins it with the sheet data loaded at
 * creation. SendUpdateReq asks for news; HandleRandomDungeonUpdate takes the reply, replaces the
 * state, restarts the timer and tells the entrance and the listeners. When the timer runs out,
 * OnFrame asks again if the player is in the manor. The getters work from the current state at
 * each call and fall back to empty values while no definition or tier matches.
 */
namespace Quarnel;

/// <summary>The spilled cart: the realm says when and where one lies, and for how long.</summary>
public sealed class RandomDungeonMgr : Component
{
    const string NOTICE_KEY = "RandomRungeon";      // spelt so in every stored setting
    const float NOTICE_SECONDS = 3;
    const int MILLISECONDS = 1000;

    sealed class Shared { public RandomDungeonMgr? s_instance; public bool s_showNotification; }
    static Shared S => World.State<Shared>();

    MsgRandomDungeonUpdateRsp m_state = new();
    Dictionary<string, RandomDungeonDef> m_defs = [];
    GameTimer? m_gameTimer;

    /// <summary>The campaign's map and its entrance listen.</summary>
    public event Action? onRandomDungeonUpdated;

    public static RandomDungeonMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("RandomDungeonMgr").Add<RandomDungeonMgr>());

    /// <summary>Off until the realm has said something, and after the player has looked.</summary>
    public static bool s_showNotification { get => S.s_showNotification; set => S.s_showNotification = value; }

    /// <summary>
    /// Needs the switch, a local player and a high enough level; the threshold is 0 if none is
    /// configured.
    /// </summary>
    public static bool Enable => GameCore.Configuration.GetBool("RandomDungeonEnable", false) && PlayerMgr.GetLocalPlayer() is { } player
        && player.level >= GameCore.Configuration.GetInt("RandomDungeonTriggerThresholdLevel", 0);

    public string ID => m_state.id ?? "";
    public int TriggerChapter => m_state.triggerChapter;
    public long CloseTime => m_state.closeTime;
    public int FoodCost => m_state.foodCost;
    public RandomDungeonDef? CurrentDef => GetDef(ID);
    public RandomDungeonTier? CurrentTier => CurrentDef?.GetTier(m_state.randomTierIndex);

    public static RandomDungeonDef? GetDef(string id) => Instance.m_defs.GetValueOrDefault(id);

    public string GetName() => CurrentTier?.nameLocKey ?? "";

    public string GetDesc() => CurrentTier?.descKey ?? "";

    public string GetIcon() => CurrentTier?.icon ?? "";

    public Element GetElement() => CurrentTier?.element ?? Element.NULL;

    /// <summary>
    /// The closing moment itself no longer counts as open. Checking the clock here ends a dungeon
    /// on time even if no new reply has come.
    /// </summary>
    public bool IsTriggered(int chapter) => ID != "" && chapter == TriggerChapter && QUtility.NowMilliSec < CloseTime;

    public bool ShowNotification(int chapter) => IsTriggered(chapter) && s_showNotification;

    /// <summary>In whole seconds.</summary>
    public long GetRemainTime() => (CloseTime - QUtility.NowMilliSec) / MILLISECONDS;

    public void SendUpdateReq()
    {
        if (Enable) DungeonMessage.SendRandomDungeonUpdateReq();
    }

    public void HandleRandomDungeonUpdate(MsgRandomDungeonUpdateRsp? rsp)
    {
        // A missing reply becomes an empty state, so the getters need no null check on m_state.
        m_state = rsp ?? new();
        if (ID != "" && CampaignMgr.GetChapterInfo(TriggerChapter) is { } chapter) Announce(chapter);
        // Seconds are cut, not rounded: 1999 ms left counts as 1, and with less than a second left
        // there is no timer. A timer from an earlier reply is dropped either way.
        m_gameTimer = GetRemainTime() > 0 ? new(GetRemainTime(), 1) : null;
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.RandomDungeon);
        onRandomDungeonUpdated?.Invoke();
        s_showNotification = true;
    }

    protected override void OnCreated()
    {
        // Definitions are read before tiers, since a tier finds its definition by id; a tier row
        // with an unknown id is skipped. For a repeated definition id the later row stands.
        var defs = new Dictionary<string, RandomDungeonDef>();
        Spreadsheet.ReadRows("RandomDungeonDef", (sheet, tab, row) =>
        {
            var def = new RandomDungeonDef();
            def.Load(sheet, tab, row);
            defs[def.id] = def;
        });
        Spreadsheet.ReadRows("RandomDungeonTier", (sheet, tab, row) =>
        {
            if (!defs.TryGetValue(sheet.GetString(tab, "ID", row, ""), out var def)) return;
            var tier = new RandomDungeonTier();
            tier.Load(sheet, tab, row);
            def.m_tiers.Add(tier);
        });
        m_defs = defs;
    }

    protected override void OnFrame()
    {
        // Without a timer the comparison is null against true, which also returns here.
        if (m_gameTimer?.Update() != true || m_gameTimer.Remaining > 0) return;
        // Cleared before asking, so one expiry sends at most one request.
        m_gameTimer = null;
        if (GameUI.CurrentScreen == "Manor") SendUpdateReq();
    }

    void Announce(ResChapterInfo chapter)
    {
        // The trigger time tells one event from the next, so further replies about the same one do
        // not repeat the message.
        if (!Told.NoteIfNew(NOTICE_KEY, $"{m_state.triggerTime}")) return;
        var text = UIUtility.Format(UIUtility.GetLocal("RANDOM_DUNGEON_TRIGGERED_MSG"), UIUtility.GetLocal("REALMS/RANDOMGOBLINS_NAME"), UIUtility.GetLocal(chapter.realmName));
        GameUI.CenterMessage(text, UIUtility.GetLocal(GetName()), GetIcon(), NOTICE_SECONDS, useLoc: false);
    }
}
