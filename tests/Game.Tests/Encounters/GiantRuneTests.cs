using Quarnel.Realm;

namespace Quarnel.Tests;

public sealed class GiantRuneTests : TownTest
{
    /// <summary>One of a giant's or a raid's drops may be a rune, which is made only when it is given.</summary>
    [Fact]
    public void A_rune_that_a_giant_leaves_can_be_seen()
    {
        Home();
        List<GameThingInfo> offered = [];
        Game.Given(player => offered = BossDrops.Offer(player, "test", "Rune_Star3"));
        Game.Do(() => Assert.All(offered, static drop =>
        {
            var shown = SnapshotUtility.Shown(drop);
            Assert.False(string.IsNullOrEmpty(shown.icon));
            Assert.False(string.IsNullOrEmpty(shown.name));
        }));
        Game.Given(player => BossDrops.Choose(player, "test", offered[0]));
    }
}
