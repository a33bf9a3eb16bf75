/*
 * Supplies the council screen with the owner's units and the heroes still locked, and carries out
 * its actions of summoning, opening the inventory and going back. Owned units pass through
 * Present, which filters them, fills an entry with DescribeOwned and adds the awakening state.
 * Locked heroes start from all hero definitions, and GetLockHeroInfo decides which of them count
 * as locked. Describe fills the fields that both kinds share.
 */
namespace Quarnel;

/// <summary>A player's whole collection: the units he has, and the heroes who are still to come.</summary>
public sealed partial class PlayerCouncilSnapshot(Player owner) : ICouncilInfoProvider
{
    const string HEROES = "HEROES";

    readonly HeroMgr heroCore = owner.HeroMgr;

    /// <summary>
    /// The accessors keep no handler, so subscribing has no effect.
    /// </summary>
    public event Action? onForceUpdate { add { } remove { } }

    public Player Owner => owner;

    public IInventoryInfoProvider InventoryInfoProvider => ItemsSnapshot.Instance;

    public ScreenUnitType GetScreenUnitType() => ScreenUnitType.HERO;

    /// <summary>
    /// A hero's chosen awakening is looked up by id through GetMemHero, while a troop's is read
    /// from its own record.
    /// </summary>
    public IReadOnlyCollection<UIHeroCouncilInfoUnlocked> GetUnlockedHeroes() =>
        Present(heroCore.ReadyHeroes, static hero => HeroMgr.GetMemHero(hero.info.id)?.awakening);

    public IReadOnlyCollection<UIHeroCouncilInfoUnlocked> GetUnlockedTroops() => Present(HeroMgr.GetAllTroop(), static troop => troop.info.awakening);

    /// <summary>
    /// OfType drops the nulls that GetLockHeroInfo returns for heroes the player already has.
    /// </summary>
    public IReadOnlyCollection<UIHeroCouncilInfoLocked> GetLockedHeroes() =>
        [.. HeroMgr.AllHeroDef.Where(static def => def.tag == HEROES && def.inCitadel).Select(static def => GetLockHeroInfo(def.id)).OfType<UIHeroCouncilInfoLocked>()];

    public void SummonHero(string id) => HeroMessage.SendSummonHeroReq(id);

    public void OpenInventory() =>
        ClientContext.Instance.SwitchIn(ContextNodeType.ItemManage, new()
        {
            Snapshot = ItemsSnapshot.Instance, BI = "screen_herocouncil_btn_inventory",
        });

    public void TurnBack() => ClientContext.Instance.SwitchOutParam(new() { BI = "screen_herocouncil_btn_back" });

    /// <summary>A hero whom the local player does not have yet, or only as a statue; null for any other.</summary>
    public static UIHeroCouncilInfoLocked? GetLockHeroInfo(string? heroId)
    {
        if (string.IsNullOrEmpty(heroId) || HeroMgr.GetDef(heroId) is not { } def) return null;
        // With create: false, a hero who is not owned comes back as null, and the checks below
        // depend on that.
        var owned = HeroMgr.GetUnit(heroId, create: false);
        if (owned is not null && owned.info.state != HeroState.HERO_STATE_STATUE) return null;
        var hero = new UIHeroCouncilInfoLocked { id = heroId, level = 1, starRating = def.defaultStarRating, icon = def.portrait, CanBeSummoned = true };
        Describe(hero, def);
        // A statue needs no count of stones: it returns here with CanBeSummoned still true and the
        // stone figures unset.
        if (owned is not null) return hero;
        hero.stoneCurrent = StonesOf(PlayerMgr.GetLocalPlayer(), heroId);
        hero.stoneRequired = HeroMgr.GetStarSummonNeed(hero.starRating);
        // Having exactly enough will do: with 10 required, 10 stones allow the summoning and 9 do
        // not.
        hero.CanBeSummoned = hero.stoneCurrent >= hero.stoneRequired;
        return hero;
    }

    public static bool HeroCanBeSummonedByStone(string stoneId)
    {
        if (ItemMgr.GetInfo(stoneId)?.HeroId is not { Length: > 0 } heroId || HeroMgr.GetDef(heroId) is not { } def) return false;
        // Any unit the player has rules this out, even a statue, which GetLockHeroInfo would still
        // list.
        if (HeroMgr.GetUnit(heroId, create: false) is not null) return false;
        return (PlayerMgr.GetLocalPlayer()?.GetItem(stoneId)?.number ?? 0) >= HeroMgr.GetStarSummonNeed(def.defaultStarRating);
    }

    List<UIHeroCouncilInfoUnlocked> Present(IEnumerable<Hero> units, Func<Hero, AwakeningData?> awakeningOf)
    {
        var listed = new List<UIHeroCouncilInfoUnlocked>();
        foreach (var unit in units)
        {
            // Units without a record, without a definition or with one outside the citadel are
            // passed over, so the result can be shorter than the input.
            if (unit.info is not { } record || HeroMgr.GetDef(record.id) is not { inCitadel: true } def) continue;
            var info = DescribeOwned(record, def);
            // The first awakening tells which ability is chosen; the record's own tells which
            // types are already awakened and so need no shards.
            DescribeAwakening(info, awakeningOf(unit), record.awakening);
            listed.Add(info);
        }
        return listed;
    }

    UIHeroCouncilInfoUnlocked DescribeOwned(MemHero record, HeroDef def)
    {
        // The record's exp is a total, so what led to the present level is taken off: 1300 in all,
        // at a level that begins at 1000, shows as 300. At the last level there is no next step to
        // measure, so expMax comes from GetMaxLevelXpToNext.
        var info = new UIHeroCouncilInfoUnlocked
        {
            id = record.id, level = record.level, starRating = record.star, icon = def.GetPortrait(record.skinSlot), power = record.power,
            expCurrent = record.exp - HeroMgr.GetTotalXpFromLevel(record.level),
            expMax = HeroMgr.IsHeroLevelToNextExist(record.level) ? HeroMgr.GetXpToNextLevel(record.level) : HeroMgr.GetMaxLevelXpToNext(),
            stoneCurrent = StonesOf(owner, record.id), stoneRequired = HeroMgr.GetStarSummonNeed(record.star),
        };
        Describe(info, def);
        return info;
    }

    static void Describe(UIHeroCouncilInfo info, HeroDef def)
    {
        info.name = def.DisplayName;
        info.heroProfession = def.Profession;
        info.unitType = def.type;
        info.unitClass = def.unitClass;
        info.rarity = def.rarity;
        info.iconRarity = def.RarityIcon;
        info.iconRace = HeroMgr.GetHeroRaceInfo(def.Race)?.Icon ?? "";
    }

    /// <summary>
    /// Without a player, or without such stones in his bag, the count is 0.
    /// </summary>
    static int StonesOf(Player? player, string heroId) => player?.GetItem(ItemMgr.GetStoneId(heroId))?.number ?? 0;
}
