/*
 * Keeps an ordered team of applicants and turns it into rows for a screen that lists heroes. A tap
 * goes through HeroSelected, which toggles the hero by way of UpdateTeam, hands the new ids to the
 * manager and then raises onHeroSelectedChanged. A drag goes through SwapHero, which works on the
 * same list.
 */
namespace Quarnel;

/// <summary>Choosing whom to apply with, from a screen that lists the heroes itself. Players do it on "TournamentHeroSelect", which needs none of this.</summary>
public sealed partial class TournamentInfoSnapshot
{
    readonly List<TeamHeroInfo> curSelectedTeam = [];

    /// <summary>
    /// Carries the id and whether that hero is now chosen; a swap reports only the dragged hero, as
    /// true.
    /// </summary>
    public event Action<string, bool>? onHeroSelectedChanged;

    /// <summary>
    /// Builds a new list at each read, so changing the result does not touch the team.
    /// </summary>
    public List<string> HeroIdList => curSelectedTeam.ConvertAll(static member => member.HeroId);

    public List<UIBattlePlayerHeroInfo> GetReserveHeros()
    {
        var selected = HeroIdList;
        var rows = new List<UIBattlePlayerHeroInfo>();
        // Chosen heroes stay among the rows and are only marked as Selected; a hero for whom no
        // row can be made is left out.
        foreach (var hero in PlayerMgr.GetLocalPlayer()?.HeroMgr.ReadyHeroes ?? [])
            if (GetHeroHpRateUIInfo(hero, selected.Contains(hero.info.id) ? HeroItemStatus.Selected : HeroItemStatus.Common) is { } row) rows.Add(row);
        rows.Sort(new BattleEditTeamBasicSnapshot.UIBattlePlayerHeroInfoSorter(asc: false));
        return rows;
    }

    /// <summary>None if one of them has gone.</summary>
    public List<UIBattlePlayerHeroInfo>? GetSelectedHeroes()
    {
        var rows = new List<UIBattlePlayerHeroInfo>();
        foreach (var id in HeroIdList)
        {
            // An id that yields a user id is passed over, so it gives no row but does not void the
            // answer either.
            if (HeroMgr.GetUserIdFromHeroId(id) is { Length: > 0 }) continue;
            if (HeroMgr.GetUnit(id, false) is not { } hero)
            {
                Log.Error("Hero not exist local.");
                return null;
            }
            if (GetHeroHpRateUIInfo(hero, HeroItemStatus.Selected) is { } row) rows.Add(row);
        }
        return rows;
    }

    public bool HeroSelected(string id)
    {
        // Read before the change, because it decides both the direction and the flag of the event.
        // If the team is full, a new hero is refused and neither the manager nor the listeners
        // hear of it.
        var cancel = HeroIdList.Contains(id);
        if (!UpdateTeam(id, cancel)) return false;
        Mgr.UpdateApplyHeroes(HeroIdList);
        onHeroSelectedChanged?.Invoke(id, !cancel);
        return true;
    }

    public bool UpdateTeam(string id, bool cancel)
    {
        if (cancel)
        {
            if (curSelectedTeam.Find(member => member.HeroId == id) is { } leaving) curSelectedTeam.Remove(leaving);
            return true;
        }
        // With a limit of 3, the third hero enters at Count 2 and a fourth is refused at Count 3.
        // Duplicates are not looked for here; HeroSelected avoids them by cancelling an id that is
        // already in.
        if (curSelectedTeam.Count >= MaxApplyCount) return false;
        curSelectedTeam.Add(new(id, off: false));
        return true;
    }

    /// <param name="heroIds">The dragged one, then the one it was dropped on; without that one it leaves.</param>
    public bool SwapHero(List<string>? heroIds)
    {
        if (heroIds is not [var dragged, var target, ..]) return false;
        if (string.IsNullOrEmpty(target))
        {
            UpdateTeam(dragged, cancel: true);
            onHeroSelectedChanged?.Invoke(dragged, false);
            return true;
        }
        var from = curSelectedTeam.FindLastIndex(member => member.HeroId == dragged);
        var to = curSelectedTeam.FindLastIndex(member => member.HeroId == target);
        // Places change only if both are in the team: in A, B, C, dropping A on C gives C, B, A.
        if (from >= 0 && to >= 0) (curSelectedTeam[from], curSelectedTeam[to]) = (curSelectedTeam[to], curSelectedTeam[from]);
        onHeroSelectedChanged?.Invoke(dragged, true);
        return true;
    }
}
