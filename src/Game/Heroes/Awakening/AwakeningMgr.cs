/*
 * Decides whether a hero may awaken, finds the scrolls and shards held for it, and exchanges the
 * awakening messages with the server. The request methods change no hero themselves;
 * HandleHeroAwakeningSelect and HandleAwakeningSuccess do so when the server's message comes.
 * Questions about items go through Held, which searches the local player's items. The shared state
 * also carries the trial list and the hero that the trial methods work on.
 */
namespace Quarnel;

/// <summary>Who may awaken, what the player holds for it, and which awakening a hero shows.</summary>
public static partial class AwakeningMgr
{
    /// <summary>
    /// Followed by the hero's id it makes a settings key. The key's mere presence hides the
    /// awakening; its value isn't read.
    /// </summary>
    public const string AWAKEN_DESPLAY_HIDE_PREFIX = "HideAwaken_";

    sealed class Shared
    {
        public Action? OnAwakeningUpdated;
        public Action<string>? OnTrialAbilityChange;
        public Action<UIUnlockScroll>? OnAwakeningScrollUnlocked;
        /// <summary>
        /// Null until the server has first answered, so readers must allow for that.
        /// </summary>
        public List<AwakeningTrial>? m_trials;
        /// <summary>
        /// The hero whose trial was last begun or resumed, chosen again on the way back from the
        /// trial.
        /// </summary>
        public string? m_heroId;
    }

    static Shared S => World.State<Shared>();

    public static event Action<string>? OnTrialAbilityChange
    {
        add => S.OnTrialAbilityChange += value;
        remove => S.OnTrialAbilityChange -= value;
    }

    public static event Action<UIUnlockScroll>? OnAwakeningScrollUnlocked
    {
        add => S.OnAwakeningScrollUnlocked += value;
        remove => S.OnAwakeningScrollUnlocked -= value;
    }

    public static bool ShowAwakenWhenNoShard => GameCore.Configuration.GetBool("ShowAwakenWhenNoScroll", true);

    /// <summary>
    /// With the usual setting of 4, a hero of 3 stars is refused and one of 4 is let through.
    /// </summary>
    public static bool CanShowAwakening(int heroStar) => heroStar >= GameCore.Configuration.GetInt("HeroAwakeningStar", 4);

    public static bool CanAwakening(string heroId, bool allowZeroShard) =>
        MgrResAwakeningInfo.GetAwakeningTypes().Exists(type => CanAwakening(heroId, type, allowZeroShard));

    /// <summary>
    /// The hero must be found with enough stars and the type must have a scroll for him. Then any
    /// sign of a start will do: a running trial, the scroll itself, an awakening record or a shard.
    /// Of these only the scroll depends on the type.
    /// </summary>
    public static bool CanAwakening(string heroId, string type, bool allowZeroShard)
    {
        if (HeroMgr.GetUnit(heroId, false) is not { } hero || !CanShowAwakening(hero.info.star)) return false;
        if (MgrResAwakening.GetScrollId(heroId, type) is not { Length: > 0 } scroll) return false;
        var hasBegun = IsInAwakeningTrialProgress(heroId) || PlayerMgr.GetLocalPlayer()?.GetItem(scroll) is not null
            || hero.info.awakening is not null || GetScrollShard(heroId).Count > 0;
        // And binds tighter than or: without a start, both the caller and the setting must allow
        // zero shards.
        return hasBegun || allowZeroShard && ShowAwakenWhenNoShard;
    }

    /// <summary>
    /// One entry for each matching item, however many of it are held.
    /// </summary>
    public static List<ItemDef> GetScroll(string heroId) => [.. Held(heroId, "Scroll", "Scroll").Select(held => held.Def)];

    public static List<ItemDef> GetScrollShard(string heroId) => [.. Held(heroId, "ScrollShard", "Shard").Select(held => held.Def)];

    public static bool HasAwakeningScroll(string heroId) => GetScroll(heroId).Count > 0;

    /// <summary>
    /// Null when no scroll is held, as MaxBy gives null for an empty list of objects.
    /// </summary>
    public static string? GetBestScroll(string heroId) =>
        GetScroll(heroId).MaxBy(scroll => MgrResAwakeningInfo.GetPriority(MgrResAwakening.GetAwakeningTypeFromScrollId(scroll.id)))?.id;

    /// <summary>How many shards of each type the player holds for a hero.</summary>
    public static Dictionary<string, int> GetScrollShardStats(string heroId, bool allowZeroShard)
    {
        var counts = new Dictionary<string, int>();
        // Listed once here, so the player's items aren't searched again for each type.
        var shards = Held(heroId, "AwakeningScrollShard", "Shard").ToList();
        foreach (var type in MgrResAwakeningInfo.GetAwakeningTypes())
        {
            // Takes the first item whose id contains the type in any letter case; further matches
            // aren't added to the count.
            var index = shards.FindIndex(shard => shard.Def.id.Contains(type, StringComparison.OrdinalIgnoreCase));
            // A type without shards is left out of the result unless zeros are allowed, so callers
            // can't count on each key being there.
            if (index >= 0) counts[type] = shards[index].Count;
            else if (allowZeroShard && ShowAwakenWhenNoShard) counts[type] = 0;
        }
        return counts;
    }

    /// <summary>
    /// Types of negative priority are never chosen: of 2, 5 and -1 it takes the 5, and of -1 alone
    /// it gives null.
    /// </summary>
    public static string? GetBestAwakeningType(List<string>? awakeningList) =>
        awakeningList?.Where(type => MgrResAwakeningInfo.GetPriority(type) >= 0).MaxBy(MgrResAwakeningInfo.GetPriority);

    public static string? GetBestAwakeningType(MemHero? hero) => GetBestAwakeningType(hero?.awakening);

    public static string? GetBestAwakeningType(AwakeningData? data) => GetBestAwakeningType(data?.awakenings);

    /// <summary>
    /// Needs a selection that was really sent, hence selectedSpecified, and no hide key for this
    /// hero in the settings.
    /// </summary>
    public static string? GetAwakeningDisplayed(MemHero hero) =>
        hero.awakening is { selectedSpecified: true } data && !Settings.Has(AWAKEN_DESPLAY_HIDE_PREFIX + hero.id) ? data.selected : null;

    public static string? GetAwakeningAbilityName(string heroId, string? awakeningType) =>
        MgrResAwakening.GetAwakeningAbilityFromType(awakeningType, heroId);

    public static void NotifyTrialAbilityChange(string type) => S.OnTrialAbilityChange?.Invoke(type);

    public static void AwakeningSelectReq(Hero hero, string awakeningType)
    {
        if (hero.Awakenings is not { } awakenings)
        {
            Log.Warn("Can't select awakening when hero awakenings is null! " + hero.info.id);
            return;
        }
        // Already selected, so the server isn't asked again.
        if (hero.AwakeningSelected == awakeningType) return;
        // Only an awakening the hero has is asked for. The selection itself changes later, in
        // HandleHeroAwakeningSelect.
        if (awakenings.Contains(awakeningType))
            PreCalcClient.RequestServer(MessageId.MSG_HERO_AWAKENING_SELECT_REQ,
                new() { heroAwakeningSelectNty = new() { selected = awakeningType, heroId = hero.info.id } }, MessageId.MSG_HERO_AWAKENING_SELECT_RSP);
        else
            Log.Warn($"Can't find awakening in hero awakenings! {hero.info.id}--{awakeningType}");
    }

    public static void HandleHeroAwakeningSelect(MsgHeroAwakeningSelectNty? nty)
    {
        // If the hero isn't found, the assignment is skipped without a word.
        if (nty is null) Log.Warn("HeroAwakeningSelect with an null rsp!");
        else HeroMgr.GetUnit(nty.heroId, false)?.AwakeningSelected = nty.selected;
    }

    public static void AwakeningShardUnlockReq(string? heroId, string? type)
    {
        if (heroId is null || type is null) return;
        QNetworkClient.Ask(MessageId.MSG_SHARD_UNLOCK_SCROLL_REQ, new MsgUnlockScrollReq { shard = new() { heroId = heroId, type = type } }, MessageId.MSG_SHARD_UNLOCK_SCROLL_RSP);
    }

    public static void AwakeningShardUnlocRsp(MsgUnlockScrollRsp? rsp)
    {
        // An answer without a scroll raises no event.
        if (rsp is not { scrollSpecified: true }) return;
        var type = MgrResAwakening.GetAwakeningTypeFromScrollId(rsp.scroll);
        S.OnAwakeningScrollUnlocked?.Invoke(new() { scroll = rsp.scroll, awakeningType = type ?? "" });
    }

    public static void HandleAwakeningSuccess(MsgHeroAwakeningSuccessRsp? rsp)
    {
        if (rsp?.heroData is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // The hero is brought up to date before the news goes out to the world. A type that wasn't
        // sent is passed on as null.
        player.HeroMgr.HeroAwakening(rsp.heroId, rsp.heroData, rsp.awakeningTypeSpecified ? rsp.awakeningType : null);
        // The announcement names the type, so it is left out when none was sent or when the
        // setting turns it off.
        if (!rsp.awakeningTypeSpecified || !GameCore.Configuration.GetBool("AwakenSuccessBoardCast", true)) return;
        string[] parameters = [rsp.heroId, rsp.awakeningType, PlayerMgr.LocalPlayerName, player.level.ToString()];
        ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("awaken_success", parameters), null);
    }

    /// <summary>
    /// Runs only as it is enumerated, so the callers list the result at once to fix what is held at
    /// that moment. An item counts if its name contains the hero's id and its design has the tag;
    /// with no local player there is nothing.
    /// </summary>
    static IEnumerable<(ItemDef Def, int Count)> Held(string heroId, string tagSetting, string usualTag)
    {
        var tag = GameCore.Configuration.Get(tagSetting, usualTag);
        foreach (var item in PlayerMgr.GetLocalPlayer()?.Items ?? [])
            if (item.name.Contains(heroId) && ItemMgr.GetInfo(item.name) is { } def && def.tag.Contains(tag))
                yield return (def, item.number);
    }
}
