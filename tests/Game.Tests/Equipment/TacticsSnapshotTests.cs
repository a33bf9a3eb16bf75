/*
 * Takes the Boar troop through a whole round of tactics by calling the provider and the messages
 * directly, without the panel. The screen is set to troops before the reset and the switch, so
 * that the provider works on the Boar. The steps build on one another: the type is chosen first,
 * then three tactics are carried, one is replaced and raised, one is sold, and at last the troop
 * begins anew.
 */
namespace Quarnel.Tests;

public sealed class TacticsSnapshotTests : TownTest
{
    const string BOAR = "Troop_Boar";

    static ITacticsInfoProvider Tactics => PlayerSnapshot.Instance.TacticsInfoProvider!;
    static Hero Troop => HeroMgr.GetUnit(BOAR, false)!;

    [Fact]
    public void A_troop_chooses_carries_replaces_raises_sells_and_begins_anew()
    {
        Game.Given(player => player.With("Tactic_Wall2", 4).With("Tactic_Drum2").With(GameThing.GameGoldCurrency, 5000));
        Home();
        PlayerSnapshot.Instance.SetScreenUnitType(ScreenUnitType.TROOP);
        PlayerSnapshot.Instance.ReSetUnit();
        Assert.True(PlayerSnapshot.Instance.SwitchToHero(BOAR, false));
        // Copied into a list of ids at once, so the indexes hold while tactics move in and out of
        // the bag.
        var walls = Tactics.GetTacticsByType("Wall")!.Select(tactic => tactic.id).ToList();
        var plain = Troop.Stats.GetForceFloat(HeroStatsEnum.Defense);
        TacticsMessage.SendSelectTacticsReq(BOAR, "Wall");
        Game.UntilAnswered();

        // The troop has chosen Wall, so a Drum is refused.
        Assert.False(Tactics.EquipTactics(Tactics.GetTacticsByType("Drum")!.Single().id, -1));
        // Starts with none carried, so the promised values run 15, 20, 25, 30.
        for (var carried = 0; carried <= 3; carried++)
        {
            if (carried > 0) Assert.True(Tactics.EquipTactics(walls[carried - 1], -1));
            var promised = TacticsMgr.GetTacticsAbilityInfo("Wall", carried)!.value;
            Assert.Equal(15 + 5 * carried, promised);
            Assert.Equal(plain * (1 + promised / 100), DefenceFromTheTypeAlone(), 1f);
        }
        // With three carried, a fourth is refused unless it names one to replace, as walls[0] is
        // named below.
        Assert.False(Tactics.EquipTactics(walls[3], -1));

        var tips = 0;
        HeroMgr.heroChangeTactics += _ => tips++;
        Assert.True(Tactics.EquipTactics(walls[3], walls[0]));
        Assert.Equal(1, tips);
        Assert.True(Tactics.UpgradeTactics(walls[3]));
        Game.UntilAnswered();
        Assert.Equal(2, Tactics.GetInTroopTacticsItem(walls[3])!.level);
        Assert.True(Tactics.SellTactics(walls[1], false));
        Game.AssertSameAfterLogin();
        Game.Given(player => Assert.InRange(Quarnel.Realm.Growth.Power(player.Unit(BOAR)), Troop.info.power - 1, Troop.info.power + 1));

        TacticsMessage.SendReassignTacticsReq(BOAR, "");
        Assert.True(Tactics.ReassignTactics(BOAR));
        // Five were given and one sold, so four are back in the bag, and the defence is again what
        // it was before the choice.
        Assert.Equal((4, plain), (Tactics.Tactics.Count, Troop.Stats.GetForceFloat(HeroStatsEnum.Defense)));
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// Empties the attributes of the carried tactics before the defence is read. Their number still
    /// sets the type's percentage, but their own bonuses no longer blur it.
    /// </summary>
    static float DefenceFromTheTypeAlone()
    {
        var copy = new Hero(Troop.info);
        foreach (var tactic in copy.TacticsData!.tactics) tactic.attrs.Clear();
        return copy.Stats.GetForceFloat(HeroStatsEnum.Defense);
    }
}
