/*
 * Fights one battle to its end and reads the replay data from the last combat end request, to
 * prove that what a hero has gained reaches the fight as buffs. The hero is prepared before the
 * client goes home and deploys.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class GainsInBattleTests : LongTableTest
{
    /// <summary>Tests begin on the first of January, the feast of Brann's wood.</summary>
    [Fact]
    public void A_battles_record_shows_at_work_what_a_hero_has_learnt_wears_and_has_awakened_to()
    {
        Game.Given(player =>
        {
            var brann = player.Unit(BRANN);
            brann.artifact!.abilityLevel = 2;
            brann.awakening = new() { awakenings = { "KINDLED" }, selected = "KINDLED" };
            player.Data.heroArchetypeTree = new();
            player.Data.heroArchetypeTree.info.Add(new() { id = "Tree_Ember1", ability = "Tree_Ember1", element = Element.FIRE, tier = 1, level = 4, maxLevel = 5 });
        });
        Home();
        Game.ToDeploy("C1_E1");
        Game.StartBattle();
        Game.FinishBattle();

        var stream = Game.Line.Last<MsgCombatEndReq>(MSG_COMBAT_END_REQ).replayData!;
        var atWork = stream.commands.Select(command => command.body?.cmdArmyTakeBuff).OfType<CombatCommandArmyTakeBuff>()
            .Select(buff => $"{buff.abilityName} {buff.abilityLevel}").Distinct();
        string[] gains = ["Tree_Ember1 4", "Tool_Sturdy 2", "Awake_BrannKindled 1", "Kin_Oak 3"];
        // Intersect keeps the order of gains and drops what the record lacks, so other buffs do no
        // harm, while a missing name or a wrong level shortens the result and fails.
        Assert.Equal(gains, gains.Intersect(atWork));
    }
}
