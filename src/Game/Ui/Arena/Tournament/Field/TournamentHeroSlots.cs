namespace Quarnel;

/// <summary>A fixed number of hero slots in a grid, the spare ones empty.</summary>
static class TournamentHeroSlots
{
    static readonly Func<UIBattlePlayerHeroInfo, HeroItemStatus> COMMON = static _ => HeroItemStatus.Common;

    /// <param name="heroes">None leaves the grid bare.</param>
    public static void Fill(Grid? grid, Template? template, List<UIBattlePlayerHeroInfo>? heroes, int count, bool clickable = false,
        Func<UIBattlePlayerHeroInfo, HeroItemStatus>? statusOf = null)
    {
        if (grid == null || template is null) return;
        QUtility.ClearChildren(grid.Node);
        for (var i = 0; heroes is not null && i < count; i++)
        {
            if (heroes.ElementAtOrDefault(i) is not { } hero)
            {
                SnapshotUtility.CreateUIHeroItem(new(), template, grid.Node, isReserver: false, clickable: false, pressable: false, draggable: false,
                    HeroItemStatus.Empty, iconIs3D: false);
                continue;
            }
            var made = SnapshotUtility.CreateUIHeroItem(hero, template, grid.Node, isReserver: false, clickable, pressable: true, draggable: false,
                (statusOf ?? COMMON)(hero), iconIs3D: false);
            if (made is not null) GameButton.ScriptSetup(made, UIUtility.Format("EditTeam{0}_{1}", "Release", hero.id));
        }
        grid.Enabled = true;
        grid.Reposition();
    }

    public static bool AreSame(List<UIBattlePlayerHeroInfo>? heroes, List<UIBattlePlayerHeroInfo> drawn, bool withStatus = false) =>
        heroes is not null && heroes.Count == drawn.Count
        && heroes.Zip(drawn).All(pair => pair.First.id == pair.Second.id && (!withStatus || pair.First.status == pair.Second.status));
}
