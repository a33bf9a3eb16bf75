/*
 * Fights one battle with four runes of a set on the hero and a chosen tactic on the troop, and
 * records the commands that the battle runs to find the effects of both among them.
 */
namespace Quarnel.Tests;

public sealed class GearInBattleTests : GearPageTest
{
    [Fact]
    public void A_set_pricks_and_a_troop_rallies_in_the_record_of_a_battle()
    {
        Begin(player =>
        {
            for (var slot = 1; slot <= 4; slot++) Wear(player, Carve(player, "Rune_Burr3", slot));
            player.Company.First(unit => unit.id.StartsWith(TROOP)).tacticsData!.selectedTactics = "LastStand";
        });
        var record = new List<CombatCommandBody>();
        Game.ToDeploy("C3_E1");
        // Listening starts before the battle, so early commands are not missed. A command without
        // a body is recorded as an empty one, which keeps the queries below free of null.
        CommandRunner.Instance.onCommandProcessed += command => record.Add(command.GetProtoBuf().body ?? new());
        Game.StartBattle();
        Game.FinishBattle();

        var behaviours = record.Select(body => body.cmdArmyTakeBuff?.behaviorName ?? body.cmdArmyTakeDamage?.behaviorName).ToList();
        Assert.Contains("Rune_Burr_1", behaviours);
        Assert.Contains("Tactic_Rally_1", behaviours);
        Assert.Contains(record, body => body.cmdArmyFireReflection is not null);
    }
}
