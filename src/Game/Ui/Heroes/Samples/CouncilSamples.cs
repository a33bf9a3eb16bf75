/*
 * Lays out the council screen, the discussion and the preview dialogs under a given root, each
 * from a static method marked as a sample. Those that show heroes call HeroSamples.Company first,
 * because the snapshots they read next draw on the tables and heroes it sets up; the discussion
 * needs only the tables. The council screen takes its data from a private provider, which gives
 * real hero entries invented stone counts and answers every action by doing nothing.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The council, and what players say about a hero.</summary>
static class CouncilSamples
{
    sealed class Collection : ICouncilInfoProvider
    {
        readonly PlayerCouncilSnapshot m_player = new(new("1", "Anna"));

        /// <summary>
        /// Nothing in this provider raises the event, so handlers are dropped instead of kept.
        /// </summary>
        public event Action? onForceUpdate { add { } remove { } }

        public IReadOnlyCollection<UIHeroCouncilInfoUnlocked> GetUnlockedHeroes()
        {
            var heroes = m_player.GetUnlockedHeroes();
            // Stones follow the place in the list, 0, 7, 14 and so on, so that neighbouring
            // entries differ.
            foreach (var (i, hero) in heroes.Index()) hero.stoneCurrent = 7 * i;
            return heroes;
        }

        public IReadOnlyCollection<UIHeroCouncilInfoUnlocked> GetUnlockedTroops() => [];

        public IReadOnlyCollection<UIHeroCouncilInfoLocked> GetLockedHeroes()
        {
            var heroes = m_player.GetLockedHeroes();
            foreach (var (i, hero) in heroes.Index())
            {
                // The first three get 0, 12 and 24 stones, the fourth has none but can be
                // summoned, and the rest have neither.
                hero.stoneCurrent = i < 3 ? 12 * i : 0;
                hero.CanBeSummoned = i == 3;
            }
            return heroes;
        }

        public ScreenUnitType GetScreenUnitType() => ScreenUnitType.HERO;
        public void SummonHero(string id) { }
        public void OpenInventory() { }
        public void TurnBack() { }
    }

    [Sample]
    static void HeroCouncil(Node root)
    {
        HeroSamples.Company();
        Layouts.Make<GameScreenHeroCouncil>(root).OnOpen(new Collection());
    }

    [Sample]
    static void HeroCouncilOrder(Node root)
    {
        // The sort panel is looked up beneath the same root, so the council has to be laid out
        // first.
        HeroCouncil(root);
        root.GetDown<UIPanelHeroCouncilSortPanel>()!.Show();
    }

    [Sample]
    static void HeroDiscuss(Node root)
    {
        SampleBoard.ReadTables();
        var dialog = Layouts.Make<GameDialogHeroDiscuss>(root);
        dialog.OnOpen(new HeroDiscussInfo { id = "Hero_Maren" });
        // Set before the count is refreshed, so that rows drawn by it find their text; the place
        // at the end tells them apart.
        dialog.discussWrapList.OnRenderEvent = static (row, place) => row.Get<UIHeroDiscussItem>()!.content.Write($"She looked at my leg, then at me. The leg is better now. {place}");
        dialog.discussWrapList.RefreshCount(9, resetPosition: true);
    }

    [Sample(Figures = true)]
    static void HeroPreview(Node root)
    {
        HeroSamples.Company();
        Layouts.Make<GameDialogHeroPreview>(root).OnOpen(SnapshotUtility.GetHeroPreviewInfo("Hero_Maren")!);
    }

    [Sample(Figures = true)]
    static void KeepsakePreview(Node root)
    {
        HeroSamples.Company();
        Layouts.Make<GameDialogHeroPreview>(root).OnOpen(SnapshotUtility.GetArtifactPreviewInfo("Tool_Brann_IronShodMaul")!);
    }

    [Sample(Figures = true)]
    static void TroopPreview(Node root)
    {
        HeroSamples.Company();
        Layouts.Make<GameDialogHeroPreview>(root).OnOpen(InWords("Troop_Boar")!);
    }

    /// <summary>A troop whose abilities are told instead of shown.</summary>
    public static UIHeroPreviewInfo? InWords(string troop)
    {
        // A troop without preview info gives null. Otherwise the preview itself is changed and
        // returned, with useTroop set and one text entry for each of its abilities.
        if (SnapshotUtility.GetHeroPreviewInfo(troop) is not { } preview) return null;
        preview.useTroop = true;
        preview.troopAbilities = [.. preview.abilities.Select(static ability => new UITroopAbilityInfo
        {
            troopAbilityName = UIUtility.GetLocal(ability.displayName),
            troopAbility = AbilityLocalizationParser.LocalizeAbilityData(AbilityData.GetAbilityData(ability.name)?.Detail ?? "", 1, null),
        })];
        return preview;
    }

    [Sample]
    static void HeroRelicGains(Node root)
    {
        HeroSamples.Company();
        var hero = PlayerCouncilSnapshot.GetLockHeroInfo("Hero_Ivo")!;
        hero.stoneCurrent = 12;
        Layouts.Make<GameDialogHeroRelicGains>(root).OnOpen(hero);
    }
}
