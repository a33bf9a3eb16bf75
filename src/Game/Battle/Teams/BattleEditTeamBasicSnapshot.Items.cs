/*
 * Builds the entries that the editor draws, from the team's ids, the player's units and the wounds
 * in heroState. Members and reserves both end in GetHeroHpRateUIInfo, which takes the health from
 * HealthOf and overrides the status of a defeated unit. AddHeroState has to come before a list is
 * built for its wounds to show. GetSelectedUnits leaves out members who have gone but does not
 * touch the team; DropWhoHasGone removes them.
 */
namespace Quarnel;

/// <summary>Members and reserves as the editor draws them.</summary>
public abstract partial class BattleEditTeamBasicSnapshot
{
    const float FULL_HEALTH = 10000, DEFEATED = -1;

    /// <summary>Wounds that units bring along. Whoever has no entry is whole.</summary>
    protected Dictionary<string, CrusaderHero>? heroState;

    public void AddHeroState(List<CrusaderHero> heroes)
    {
        // Later states replace earlier ones of the same id, and the rest stay.
        heroState ??= [];
        foreach (var hero in heroes) heroState[hero.id] = hero;
    }

    public virtual UIBattlePveHeroInfo? GetHeroTips(string heroId) => SnapshotUtility.GetHeroTips(heroId);

    public UIHeroItemDetailInfo? GetUnitDetail(string unitId) => HeroMgr.GetAuxiliaryDetail(unitId);

    public virtual List<UIBattlePlayerHeroInfo> GetSelectedUnits(UnitClass uc)
    {
        var used = GetUsedIds();
        var items = new List<UIBattlePlayerHeroInfo>();
        foreach (var id in IdsOf(uc))
        {
            if (HasGone(id, used)) continue;
            // Guardians are looked up in the alliance, others among the player's units; an id that
            // is not found there is left out.
            var item = HeroMgr.IsGuardianId(id) ? GetHiredGuardianInfo(id)
                : HeroMgr.GetUnit(id, false) is { } unit ? GetHeroHpRateUIInfo(unit, HeroItemStatus.Selected) : null;
            if (item is not null) items.Add(item);
        }
        return items;
    }

    public void DropWhoHasGone()
    {
        var used = GetUsedIds();
        // A guardian goes when the alliance no longer offers his hero. Others go when their id is
        // among the used ones and the player has such a unit.
        foreach (var members in m_selectedUnitDic.Values) members.RemoveAll(member => HasGone(member.HeroId, used));
    }

    /// <summary>He serves in another team by now, or is no longer lent.</summary>
    static bool HasGone(string id, List<string> used) =>
        HeroMgr.IsGuardianId(id) ? AllianceMgr.Instance.GetHireableGuardian(id)?.hero is null : used.Contains(id) && HeroMgr.GetUnit(id, false) is not null;

    /// <summary>All that the player owns of a class: those he may take first, then the strongest.</summary>
    public virtual List<UIBattlePlayerHeroInfo> GetReserveUnits(UnitClass uClass)
    {
        var used = GetUsedIds();
        var items = new List<UIBattlePlayerHeroInfo>();
        foreach (var unit in HeroMgr.GetAllUnit(uClass) ?? [])
        {
            // Use elsewhere outweighs membership here, and a defeat outweighs both, since the
            // entry is then built as Dead.
            var status = used.Contains(unit.info.id) ? HeroItemStatus.Invalid : StatusOf(unit.info.id);
            if (GetHeroHpRateUIInfo(unit, status) is { } item) items.Add(item);
        }
        items.Sort(new UIBattlePlayerHeroInfoSorter(asc: false));
        return items;
    }

    public UIBattlePlayerHeroInfo? GetBattleInfo(string id)
    {
        if (HeroMgr.GetUnit(id, false) is { } unit) return GetHeroHpRateUIInfo(unit, StatusOf(id));
        Log.Error("can not find BattleInfo id:" + id);
        return null;
    }

    /// <summary>
    /// An id without a unit is logged by GetBattleInfo and dropped by OfType, so the list may be
    /// shorter than the troops in the team.
    /// </summary>
    public List<UIBattlePlayerHeroInfo> GetSelectTroops() =>
        [.. IdsOf(UnitClass.TROOP).Select(GetBattleInfo).OfType<UIBattlePlayerHeroInfo>()];

    protected UIBattlePlayerHeroInfo? GetHeroHpRateUIInfo(Hero unit, HeroItemStatus status)
    {
        var rate = HealthOf(unit.info.id);
        return SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(rate <= DEFEATED ? HeroItemStatus.Dead : status, unit.info, true, rate);
    }

    protected UIBattlePlayerHeroInfo? GetHeroHpRateUIInfo(HeroItemStatus status, string id, int level, int star, int skinSlot,
        string? awakeningType, string? bestAwakeningType)
    {
        var rate = HealthOf(id);
        if (rate <= DEFEATED) status = HeroItemStatus.Dead;
        return SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(status, id, level, star, skinSlot, rate, awakeningType, bestAwakeningType);
    }

    HeroItemStatus StatusOf(string id) => IsUnitSelected(id, out _) ? HeroItemStatus.Selected : HeroItemStatus.Common;

    float HealthOf(string id)
    {
        if (heroState?.GetValueOrDefault(id) is not { } state) return 1;
        // An hpRate of 7500 gives 0.75; a defeat gives -1, whatever hpRate says.
        return state.defeat ? DEFEATED : state.hpRate / FULL_HEALTH;
    }

    public sealed class UIBattlePlayerHeroInfoSorter(bool asc) : IComparer<UIBattlePlayerHeroInfo>
    {
        readonly bool m_asc = asc;

        public int Compare(UIBattlePlayerHeroInfo? x, UIBattlePlayerHeroInfo? y)
        {
            // False sorts before true, so Invalid comes first in ascending order and last in
            // descending order.
            var order = (x!.status != HeroItemStatus.Invalid).CompareTo(y!.status != HeroItemStatus.Invalid);
            if (order == 0) order = x.power.CompareTo(y.power);
            // Returned before the direction is applied, so equals stand in ascending order of id
            // either way.
            if (order == 0) return string.Compare(x.id, y.id, StringComparison.OrdinalIgnoreCase);
            // Powers of 500 and 300 compare as positive; the descending list turns the sign round,
            // and 500 comes first.
            return m_asc ? order : -order;
        }
    }
}
