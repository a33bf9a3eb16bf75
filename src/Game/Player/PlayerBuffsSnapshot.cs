/*
 * Gathers the buffs that help the local player: timed ones from the server, the beginner's buff
 * and those of the realm. Launch hands this object to the common UI and subscribes to the player,
 * whose notices are passed on through OnBuffInfoUpdate. GetBuffs builds the list and remembers in
 * m_listedFor what it was built from. OnFrame compares that with the present sources now and then,
 * and hands the object over again when they differ.
 */
namespace Quarnel;

/// <summary>All that works in the player's favour at present, for the strip under his name.</summary>
public sealed class PlayerBuffsSnapshot : Component, IUICommonPromotionInfoProvider
{
    sealed class Shared { public PlayerBuffsSnapshot? s_instance; }

    /// <summary>
    /// Counts frames, not time: OnFrame returns early 100 times, and the 101st call does the check.
    /// </summary>
    const int UPDATE_STEP = 100;

    readonly List<UICommonBuffInfo> m_buffListCache = [];
    (Player?, PlayerBuffs?, bool) m_listedFor;
    Player? m_listenedTo;
    int updateStep;

    public event Action? OnBuffInfoUpdate;

    /// <summary>
    /// Created on first use as a component on a kept node, then held in World.State for later
    /// calls.
    /// </summary>
    public static PlayerBuffsSnapshot Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("PlayerBuffSnapshot").Add<PlayerBuffsSnapshot>());

    public void Launch()
    {
        UpdateBuffs();
        // Launch alone subscribes to a player, so after a login it must run again before the new
        // player's notices arrive here.
        ListenTo(PlayerMgr.GetLocalPlayer());
    }

    public void UpdateBuffs() => GameUI.Common.OrNone()?.SetCommonBuff(this);

    public void OnBuffNotify() => OnBuffInfoUpdate?.Invoke();

    /// <summary>The same list each time.</summary>
    public List<UICommonBuffInfo> GetBuffs()
    {
        m_buffListCache.Clear();
        // Noted as the list is built, so OnFrame can tell when the player, his buffs or his
        // standing as a beginner are no longer those listed.
        m_listedFor = CurrentSources();
        foreach (var buff in PlayerMgr.GetLocalPlayer()?.buffs?.bonus ?? [])
        {
            // A buff without a design has no icon or text to show and is left out.
            if (PlayerBuffMgr.GetInfo(buff.id) is not { } design) continue;
            var left = QUtility.SecondsUntil(buff.endTime);
            // A buff whose time is up has 0 seconds or fewer left and is skipped, though the
            // server's list may still hold it.
            if (left > 0) m_buffListCache.Add(Entry("BUFF_" + design.id, design.icon, design.locTag, left));
        }
        m_buffListCache.AddRange(GetBeginnerBuffs());
        m_buffListCache.AddRange(GetRealmBuffs());
        return m_buffListCache;
    }

    /// <summary>Helps a new player until he has come some way.</summary>
    public static List<UICommonBuffInfo> GetBeginnerBuffs()
    {
        if (!IsNewPlayer || AbilityData.GetAbilityData(GameCore.Configuration.Get("BeginnerBuff", "")) is not { } ability) return [];
        return [new UICommonPromotionInfo { Id = "BeginnerBuff" + ability.Name, icon = ability.Icon, showTime = false, locDesc = ability.Detail }];
    }

    public static List<UICommonBuffInfo> GetRealmBuffs()
    {
        var entries = new List<UICommonBuffInfo>();
        foreach (var buff in PlayerMgr.GetLocalPlayer()?.GetRealmBuffs() ?? [])
        {
            // The entry takes its id and text from the ability, so a buff without one can't be
            // shown.
            if (buff.abilityData is not { } ability) continue;
            var entry = Entry("RealmBUFF_" + ability.Name, buff.icon, ability.Detail, leftTime: -1);
            entry.level = buff.level;
            entries.Add(entry);
        }
        return entries;
    }

    protected override void OnFrame()
    {
        if (updateStep++ < UPDATE_STEP) return;
        updateStep = 0;
        // While the player has any pvpChapters, the strip is refreshed at each check, even if the
        // sources are the same.
        if (m_listedFor != CurrentSources() || PlayerMgr.GetLocalPlayer()?.pvpChapters is { Count: > 0 }) UpdateBuffs();
    }

    protected override void OnDestroyed() => ListenTo(null);

    /// <summary>
    /// The level must lie below the limit and the configured tier must be unfinished: with a limit
    /// of 10, level 9 can qualify and level 10 can't. If no limit is configured, the default of 0
    /// rules out every level from 0 up.
    /// </summary>
    static bool IsNewPlayer => PlayerMgr.GetLocalPlayer() is not null
        && PlayerMgr.LocalPlayerLevel < GameCore.Configuration.GetInt("BeginnerBuffLevelLimit", 0)
        && !CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get("BeginnerTier", ""), checkStar: false);

    /// <summary>Building the list leaves garbage, so a resting town does without. What runs out leaves the strip by itself.</summary>
    static (Player?, PlayerBuffs?, bool) CurrentSources() => (PlayerMgr.GetLocalPlayer(), PlayerMgr.GetLocalPlayer()?.buffs, IsNewPlayer);

    /// <summary>Each login makes a new player.</summary>
    void ListenTo(Player? player)
    {
        if (player == m_listenedTo) return;
        // The old player is let go before the new one is taken, or his notices would still arrive
        // here. Null on either side is skipped, which is how OnDestroyed only unsubscribes.
        m_listenedTo?.OnBuffNotify -= OnBuffNotify;
        m_listenedTo = player;
        player?.OnBuffNotify += OnBuffNotify;
    }

    static UICommonPromotionInfo Entry(string id, string icon, string text, int leftTime) =>
        new() { Id = id, icon = icon, locDesc = text, leftTime = leftTime, useSingleNum = true, enterCallback = static _ => { } };
}
