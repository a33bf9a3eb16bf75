namespace Quarnel.Tests;

/// <summary>The five dungeons' battles, without the realm.</summary>
public sealed class ObjectiveTests : BattleTest
{
    static List<BattleHero> Company(int level = 18, int stars = 2) =>
        Fighters.Of("Hero_Brann Hero_Sorrel Hero_Maren Hero_Orrin Troop_Boar Troop_HedgeArcher", level, stars, skill: 2);

    [Theory]
    [InlineData("goblins1", "field_cellar_lamps")]
    [InlineData("teleport1", "field_cellar_rings")]
    [InlineData("armored1", "field_cellar")]
    [InlineData("defendlord1", "field_cellar_winch")]
    [InlineData("sacks1", "field_cellar_holes")]
    public void A_replay_ends_as_its_battle_did(string realm, string scene)
    {
        var battle = Ground.Fight(Match.InDungeon(Company(), realm, scene));
        RealmMgr.Instance.GetFinalResults(out var result, out var score, out var progress);
        TestContext.Current.TestOutputHelper!.WriteLine($"{realm}: {result} {score} {progress:0.00} after {battle.Seconds:0} s\n{Battleground.Describe()}");
        Assert.Null(battle.DifferenceTo(Ground.Replay(battle.Stream!)));
    }
}
