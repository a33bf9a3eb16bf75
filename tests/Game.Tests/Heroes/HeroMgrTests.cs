/*
 * Checks the hero and artifact managers directly, without screens or a realm. Units and artifacts
 * are put into the managers, changed and removed, and the tests look at the events raised, the
 * numbers reported and the state left behind. Heroes and artifacts are tested together where they
 * touch: removing a hero must free what he wears.
 */
namespace Quarnel.Tests;

public sealed class HeroMgrTests : UnitTest
{
    /// <summary>
    /// Collects the events in the order they are raised, so a test can check order and count in one
    /// comparison. Clear it after the set-up whose events do not matter.
    /// </summary>
    readonly List<string> m_told = [];

    public HeroMgrTests()
    {
        Mgr.heroDataChanged += (change, _, _) => m_told.Add($"{change}");
        Mgr.heroListChanged += () => m_told.Add("list");
        Mgr.onUnlockedHeroAdd += _ => m_told.Add("unlocked");
    }

    [Theory]
    [InlineData("Knight#12", "Knight", null)]
    [InlineData("Knight#12@anna", "Knight", "anna")]
    [InlineData("Knight@", "Knight", null)]
    [InlineData("#Knight", "#Knight", null)]
    public void Ids_tell_the_design_and_the_owner(string id, string design, string? owner) =>
        Assert.Equal((design, owner), (HeroMgr.GetDefIdFromHeroId(id), HeroMgr.GetUserIdFromHeroId(id)));

    [Fact]
    public void Units_come_and_go_and_each_change_is_told()
    {
        Mgr.AddUnit(new(Unit("Knight#1")), false, UnitClass.UC_NONE);
        // The second add of the same id raises no event and does not overwrite: the stored unit
        // still has 5 stars, not the 1 passed here.
        Mgr.AddUnit(new(Unit("Knight#1", star: 1)), true, UnitClass.UC_NONE);       // is there already
        Assert.Equal(["unlocked", "list", "Joined"], m_told);
        Assert.Equal(5, HeroMgr.GetMemHero("Knight#1")!.star);

        Mgr.AddUnit(new(Unit("Knight#2")), false, UnitClass.UC_NONE);
        m_told.Clear();
        Mgr.UpdateUnit(new(HeroMgr.GetMemHero("Knight#1")!), UnitChange.Ability);
        Mgr.RemoveUnit("Knight#2");
        Assert.Equal(["Ability", "list"], m_told);

        // Knight#2 was removed above, so the update finds no old unit to compare with and reports
        // an error.
        Mgr.UpdateUnit(new(Unit("Knight#2")), UnitChange.Level);
        Expect("can not find old hero Knight#2");
    }

    [Fact]
    public void A_change_is_measured_against_the_unit_before_it()
    {
        UIHeroEvolvedInfo? evolved = null;
        Mgr.heroEvolved += (_, info) => evolved = info;
        var before = Unit("Knight", star: 4, level: 45);
        before.abilities.Add(new() { slot = 1, level = 2 });
        before.abilities.Add(new() { slot = 2, level = 3 });
        Mgr.AddUnit(new(before), false, UnitClass.UC_NONE);

        // The new state is built apart from the stored one. The expected old star of 4 can only
        // come out if these edits leave the stored unit as it was.
        var after = new Hero(HeroMgr.GetMemHero("Knight")!);
        after.info.star = 5;
        // Index 1 is the ability in slot 2, which goes from 3 to 4. Slot 1 stays at 2, so the pair
        // 3 and 4 shows that the evolved info picks the ability that changed.
        after.info.abilities[1].level = 4;
        Mgr.UpdateUnit(after, UnitChange.Star);
        Assert.Equal((4, 5, 3, 4), (evolved!.starOld, evolved.starNew, evolved.abilityLvOld, evolved.abilityLvNew));
        Assert.Equal((640f, 920f), (evolved.stats[0].oldValue, evolved.stats[0].newValue));
        Assert.True(evolved.powerOld < evolved.powerNew);
    }

    [Fact]
    public void A_unit_that_the_player_lacks_can_be_shown()
    {
        var shown = HeroMgr.GetUnit("Knight", true)!;
        Assert.Equal((1, 2, HeroState.HERO_STATE_INACTIVE, "Axe"), (shown.info.level, shown.info.star, shown.info.state, shown.info.artifact!.name));
        Assert.Equal([1, 2], shown.info.abilities.Select(ability => ability.slot));
        Assert.Empty(HeroMgr.GetAllUnit(UnitClass.UC_NONE)!);
    }

    [Fact]
    public void Levels_and_experience_agree()
    {
        // A level begins exactly at its total: 299 is still level 2 and 300 is level 3. Level 4
        // has no next level here, so the answer is 1 along with an error.
        Assert.Equal([0, 100, 300, 600], Enumerable.Range(1, 4).Select(HeroMgr.GetTotalXpFromLevel));
        Assert.Equal([1, 2, 2, 3], new[] { 99, 100, 299, 300 }.Select(HeroMgr.GetLevelFromTotalXp));
        Assert.Equal(1, HeroMgr.GetXpToNextLevel(4));
        Expect("Invalid level requested");
    }

    [Fact]
    public void An_artifact_changes_hands_and_comes_back_when_its_hero_goes()
    {
        var worn = new Artifact { id = 1, name = "Axe", star = 1, level = 1, ownerId = "Knight" };
        var hero = Unit("Knight");
        hero.artifact = worn;
        Mgr.AddUnit(new(hero), false, UnitClass.UC_NONE);
        ArtifactMgr.UpdateArtifact(new() { id = 2, name = "BigAxe", star = 3, level = 1 });
        Assert.True(ArtifactMgr.HasBetterArtifact("Knight"));
        Assert.Equal([1, 2], ArtifactMgr.GetArtifactListByHero("Knight").Select(artifact => artifact.id));
        Assert.Equal(UnitOnUseState.UnitState_OnEquiped, HeroMgr.GetUnitOnUseState("Axe*1"));

        // Removing the hero empties the owner of the axe and puts it back among the free
        // artifacts, behind the big axe.
        Mgr.RemoveUnit("Knight");
        Assert.Equal([2, 1], ArtifactMgr.GetAllFreeArtifact().Select(artifact => artifact.id));
        Assert.Equal("", worn.ownerId);
    }

    [Theory]
    [InlineData("Axe*2", 3)]
    [InlineData("Axe*2 Axe*3", 5)]      // no higher than its ability goes
    [InlineData("BigAxe*4", 1)]
    public void An_artifact_gains_a_star_and_the_ability_levels_of_its_own_kind(string used, int abilityLevel)
    {
        // Artifacts 1 to 3 are axes and 4 is a big axe, each with an ability level equal to its
        // id. Using up axe 2 gives 1 + 2 = 3; axes 2 and 3 would give 6 but stop at 5; the big axe
        // adds a star but no ability level, as its name differs.
        for (var id = 1; id <= 4; id++) ArtifactMgr.AddArtifact(new() { id = id, name = id < 4 ? "Axe" : "BigAxe", star = 1, level = 1, abilityLevel = id });
        UIHeroEvolvedInfo? told = null;
        ArtifactMgr.HandleOnArtifactStarlUp += info => told = info;
        ArtifactMgr.HandleOnArtifactAutoPowerUp("Axe*1", [.. used.Split(' ')]);
        Assert.Equal((1, 2, abilityLevel), (told!.starOld, told.starNew, ArtifactMgr.GetArtifact(1)!.abilityLevel));
        Assert.All(used.Split(' '), id => Assert.Null(ArtifactMgr.GetArtifact(id)));
    }
}
