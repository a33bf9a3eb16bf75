/*
 * Plays the tactics panel of a troop by taps: choosing a type, taking tactics up, replacing,
 * upgrading, selling and starting over. The tests reach it by switching to troops, choosing TROOP
 * and opening its tactics; a type must be confirmed before tactics can be taken up. Listed shows
 * the tiles still free and Carried the troop's own record, so a move has to show in both. Requests
 * are held or refused on the line to test impatient taps and undoing.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class TacticsPageTests : GearPageTest
{
    UITroopTacticsPanel Drill => The<UITroopTacticsPanel>();

    /// <summary>
    /// Searches the scene on each use, so it shrinks and grows as tactics are taken up or come
    /// back.
    /// </summary>
    List<UITacticsItem> Listed => Drill.tacticsItemGrid.Node.GetAllDown<UITacticsItem>();

    static List<Tactics> Carried => Record.tacticsData!.tactics;

    [Fact]
    public void A_troop_chooses_a_type_carries_three_trades_them_and_learns_anew()
    {
        Begin(player =>
        {
            // A fixed seed makes the same draws in each run.
            var dice = new Random(1);
            // Draws whose first attribute is a kind of defence are thrown away, since they would
            // add to the figure that is compared with the type's percentage below.
            while (player.Data.tactics.Count < 4)
                if (Charms.NewTactics("Tactic_Wall3", dice) is var tactic && !Charms.NameOf(tactic.attrs[0]).StartsWith("Defense"))
                    player.AddTactics(tactic);
            player.Unit(player.Company.First(unit => unit.id.StartsWith(TROOP)).id).level = 20;
        });
        ToTable();
        Tap("unitTroopOff");
        Game.Step(40);
        Choose(TROOP);
        Tap("troopTacticsOff");
        // Read before a type is chosen, as the base for the percentages.
        var bare = Stats.GetForceFloat(HeroStatsEnum.Defense);

        Tap("typeDrum");
        Assert.Equal(("You have no tactic of the kind Drum yet.", false), (Drill.cannotSelectType!.Text, Drill.btnConfirmTactics!.IsLive));
        Tap("typeWall");
        // The second click falls while the first request is still held. The count of 1 at the end
        // shows that it sent nothing.
        Game.Line.Hold(MSG_TACTICS_SELECT_TYPE_REQ);
        Tap(Drill.btnConfirmTactics);
        Game.Hand.Click(Drill.btnConfirmTactics.Node);
        Game.Line.Release();
        Game.Until(() => Drill.tacticsItemTrans!.Active);
        Game.Step(3);
        // The type alone gives 15%, and each tactic carried adds 5. A bare defence of 100 would
        // read 115, 120, 125 and 130. The check precedes the tap, so the fourth round sees three
        // carried and its own attempt is turned down.
        foreach (var percent in (int[])[15, 20, 25, 30])
        {
            Assert.Equal($"{percent}% more defence.", Drill.labelAbilityDescInItem!.Text);
            Assert.Equal(bare * (100 + percent) / 100, Stats.GetForceFloat(HeroStatsEnum.Defense), 1f);
            TakeUpFirst();
        }
        AssertTold("TACTICS/TROOP_HAS_FULL_TACTICS");

        var replaced = Drill.TacticsInTroop[0].id;
        // With a carried tactic selected, using a listed one trades the two, so three stay carried
        // and the old one is the only tile left.
        Tap(Drill.TacticsInTroop[0]);
        TakeUpFirst();
        Assert.Equal((replaced, 3), (Listed.Single().Id, Carried.Count));

        Game.Step(60);
        Tap(Drill.TacticsInTroop[0]);
        // Noted before the tap, because the gold is checked only once, after both the upgrade and
        // the sale.
        var cost = Drill.OwnInfoPanel.itemInfo!.upgradeCost;
        Tap(Drill.OwnInfoPanel.btnUpgrade);
        UntilDialog("TacticUpgrade");
        Game.Step(20);
        var forge = The<UITacticsUpgradeConfirmPanel>();
        Tap(forge.btnUpgrade);
        Game.Until(() => forge.runeName!.Text == "+2 Wall");
        Answer("TacticUpgrade", "btnClose");

        Tap(Listed[0]);
        var price = Drill.CompareInfoPanel.itemInfo!.sellPrice;
        Tap(Drill.CompareInfoPanel.btnSell);
        Answer("TacticSell", "btnConfirm");
        // Of four tactics three are carried and one is sold, so none is left in the list.
        Assert.Equal((PURSE - cost + price, "0/200"), (Gold, Drill.countLabelInItems!.Text));

        Tap(Drill.btnReassign);
        Answer("PettyPrompt", "buttonConfirm");
        // Starting over returns the three carried tactics to the bag and the panel to the choice
        // of type.
        Assert.Equal((true, "3/200", 0), (Drill.tacticsTypeTrans!.Active, Drill.countLabelInType!.Text, Carried.Count));
        Assert.Equal(1, Game.Line.Count(MSG_TACTICS_SELECT_TYPE_REQ));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_best_three_replace_what_a_troop_carries()
    {
        Begin(player =>
        {
            player.With("Tactic_Wall1", 3).With("Tactic_Wall3").With("Tactic_Wall2").With("Tactic_Drum3");
            var data = player.Unit(player.Company.First(unit => unit.id.StartsWith(TROOP)).id).tacticsData = new() { selectedTactics = "Wall" };
            // The three one-star Walls, first in the list, are copied to the troop before they are
            // removed from the bag. Left there are a three-star and a two-star Wall and a Drum.
            data.tactics.AddRange(player.Data.tactics.Take(3));
            player.Data.tactics.RemoveRange(0, 3);
        });
        ToTable();
        Tap("unitTroopOff");
        Game.Step(40);
        Choose(TROOP);
        Tap("troopTacticsOff");
        Game.Line.Hold(MSG_TACTICS_OPTIMIZE_REQ);
        Tap(Drill.btnOptimize);
        Tap(Drill.btnOptimize);
        Game.Line.Release();
        Game.UntilAnswered();
        Game.Step(5);
        // The best three Walls have 3, 2 and 1 stars, so two one-star ones return to the list. The
        // Drum has three stars but is of another type and is not considered.
        Assert.Equal([1, 2, 3], Carried.Select(tactic => tactic.star).Order());
        Assert.Equal([1, 1], Listed.Select(tile => Player.GetTactics(tile.Id)!.star));
        Tap(Drill.btnOptimize);
        Game.UntilAnswered();
        AssertTold("TACTICS/ALREADY_BEST");
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refused_choice_and_a_refused_parting_are_both_undone()
    {
        Begin(player => player.With("Tactic_Wall1"));
        ToTable();
        Tap("unitTroopOff");
        Game.Step(40);
        Choose(TROOP);
        Tap("troopTacticsOff");
        // The refused choice must bring back the state without a type, and the same taps must then
        // succeed.
        Game.Line.Refuse(MSG_TACTICS_SELECT_TYPE_REQ, ErrorCode.PLAYER_HAS_NO_THIS_TYPE_TACTICS);
        Tap("typeWall");
        Tap(Drill.btnConfirmTactics);
        Game.UntilAnswered();
        Game.Step(3);
        Assert.True(Drill.noSelectTacticsDesc!.IsLive);
        Tap("typeWall");
        Tap(Drill.btnConfirmTactics);
        Game.Until(() => Drill.tacticsItemTrans!.Active);
        Game.Step(3);
        // The tactic must return to the list after the refusal, or the next TakeUpFirst would find
        // no tile.
        Game.Line.Refuse(MSG_TACTICS_EQUIP_REQ, ErrorCode.HERO_NOT_FOUND);
        TakeUpFirst();
        Assert.Equal((0, 1), (Carried.Count, Listed.Count));
        TakeUpFirst();
        // Here the undoing goes the other way: the tactic is carried again and the list is empty.
        Game.Line.Refuse(MSG_TACTICS_REMOVE_REQ, ErrorCode.HERO_NOT_FOUND);
        Tap(Drill.TacticsInTroop[0]);
        Tap(Drill.OwnInfoPanel.btnRemove);
        Game.UntilAnswered();
        Game.Step(5);
        Assert.Equal((1, 0), (Carried.Count, Listed.Count));

        Game.Line.Refuse(MSG_TACTICS_REASSIGN_REQ, ErrorCode.HERO_NOT_FOUND);
        Tap(Drill.btnReassign);
        Answer("PettyPrompt", "buttonConfirm");
        Assert.Equal((true, 1, 0), (Drill.tacticsItemTrans!.Active, Carried.Count, Listed.Count));
        // The tile in the troop and the record must name the same tactic after the undoing.
        Assert.Equal(Carried[0].id, Drill.TacticsInTroop[0].id);
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// Needs at least one listed tile. It waits for the reply, so a refusal has arrived by the time
    /// the caller checks.
    /// </summary>
    void TakeUpFirst()
    {
        Tap(Listed[0]);
        Tap(Drill.CompareInfoPanel.btnUse);
        Game.UntilAnswered();
    }
}
