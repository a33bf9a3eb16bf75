/*
 * Fills a grid with a set number of hero slots and tells whether a list differs from what is
 * drawn, so that panels can spare themselves a redraw.
 */
namespace Quarnel;

/// <summary>A fixed number of hero slots in a grid, the spare ones empty.</summary>
static class TournamentHeroSlots
{
    /// <param name="heroes">None leaves the grid bare.</param>
    public static void Fill(Grid? grid, Template? template, List<UIBattlePlayerHeroInfo>? heroes, int count, bool clickable = false,
        Func<UIBattlePlayerHeroInfo, HeroItemStatus>? statusOf = null)
    {
        // Three heroes and a count of 5 give null at indices 3 and 4, which become empty slots;
        // heroes beyond the count are not shown.
        var slots = heroes is null ? null : Enumerable.Range(0, count).Select(heroes.ElementAtOrDefault);
        RowList.Fill(grid, template, slots, (UIBattlePlayerHeroItem slot, UIBattlePlayerHeroInfo? hero) =>
        {
            slot.SetInfo(hero ?? new());
            slot.SetClickable(clickable && hero is not null);
            // A hero without a status function is drawn as Common.
            slot.SetStatus(hero is null ? HeroItemStatus.Empty : statusOf?.Invoke(hero) ?? HeroItemStatus.Common);
            if (hero is null) return;
            slot.InitPress();
            slot.SetPressable(true);
            GameButton.ScriptSetup(slot.Node, UIUtility.Format("EditTeam{0}_{1}", "Release", hero.id));
        });
    }

    /// <summary>
    /// Order counts: the same heroes in other places are a difference. A null list is never the
    /// same, not even as an empty one.
    /// </summary>
    public static bool AreSame(List<UIBattlePlayerHeroInfo>? heroes, List<UIBattlePlayerHeroInfo> drawn, bool withStatus = false) =>
        heroes is not null && heroes.Count == drawn.Count
        && heroes.Zip(drawn).All(pair => pair.First.id == pair.Second.id && (!withStatus || pair.First.status == pair.Second.status));
}
