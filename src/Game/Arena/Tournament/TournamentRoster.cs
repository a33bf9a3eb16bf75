/*
 * Supplies the team editors with heroes from the mirrors that TournamentMgr holds. WhoMayStay
 * trims an existing team, Reserve lists the heroes to choose from, and Members shows the chosen
 * ones. A blocked hero is removed from a team but stays visible in the reserve, marked as invalid.
 */
namespace Quarnel;

/// <summary>The tournament's editors know only the mirrors of the player's entry, also of heroes who are not his.</summary>
static class TournamentRoster
{
    public static void OfferHeroesOnly(EditTeamSlotInfo slots)
    {
        foreach (var tab in Enum.GetValues<EditTeamFilter>()) slots.SetShow(tab, tab == EditTeamFilter.Heroes);
    }

    /// <summary>Of a team that may come from an earlier tournament, or from the arena.</summary>
    public static List<TeamHeroInfo> WhoMayStay(IEnumerable<TeamHeroInfo> team, List<string>? blocked)
    {
        // Gathered as a set of ids, so the blocked ones can be taken out at once; the team keeps
        // its order, and its members are rebuilt so that the source stays untouched.
        var mirrors = TournamentMgr.Instance.GetOwnVaildMirrorHeroes().Select(static hero => hero.info.id).ToHashSet();
        if (blocked is not null) mirrors.ExceptWith(blocked);
        return [.. team.Where(member => mirrors.Contains(member.HeroId)).Select(static member => new TeamHeroInfo(member.HeroId, member.activeAbilityOff))];
    }

    public static List<UIBattlePlayerHeroInfo> Reserve(List<string> selected, List<string>? blocked)
    {
        var rows = new List<UIBattlePlayerHeroInfo>();
        foreach (var hero in TournamentMgr.Instance.GetOwnVaildMirrorHeroes())
        {
            var status = selected.Contains(hero.info.id) ? HeroItemStatus.Selected : HeroItemStatus.Common;
            // Comes second on purpose: a hero both selected and blocked has to show as invalid.
            if (blocked?.Contains(hero.info.id) == true) status = HeroItemStatus.Invalid;
            if (TournamentInfoSnapshot.GetHeroHpRateUIInfo(hero, status) is { } row) rows.Add(row);
        }
        rows.Sort(new BattleEditTeamBasicSnapshot.UIBattlePlayerHeroInfoSorter(asc: false));
        return rows;
    }

    /// <summary>
    /// Follows the order of the ids. An id without a mirror, or a mirror without a row, gives null
    /// and is dropped by OfType, so the result can be shorter than the selection.
    /// </summary>
    public static List<UIBattlePlayerHeroInfo> Members(List<string> selected) =>
        [.. selected.Select(TournamentMgr.Instance.GetOwnMirrorHero).OfType<Hero>()
            .Select(static hero => TournamentInfoSnapshot.GetHeroHpRateUIInfo(hero, HeroItemStatus.Selected)).OfType<UIBattlePlayerHeroInfo>()];
}
