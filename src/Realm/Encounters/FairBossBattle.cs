
/*
 * Runs the fair's chain of boss battles, in which a boss may require a victory over another first.
 * Invite lists the bosses on the fair's notice, SetUp checks the day and the required victory, and
 * End records a first victory. All three read the names in Guests, which Of keeps per fortnight,
 * so the chain begins anew with the next.
 */
namespace Quarnel.Realm;

/// <summary>The guests who won't leave the fair. Each waits behind the one before him.</summary>
sealed class FairBossBattle : BattleRules
{
    const int BOSS_DAY = 6, UNIT_EXP = 60;

    sealed class Guests
    {
        public int Fortnight = -1;
        public List<string> Beaten = [];
    }

    /// <summary>Names them on the fair's notice, with the one whose turn it is.</summary>
    public static void Invite(Player player, SpecialEvent fair)
    {
        fair.bosses.AddRange(Design.Rows("EventBossCampaign").Select(static (row, index) => new EventBossCampaign { tier = index + 1, bossName = row["Name"] }));
        // With 2 of 5 beaten the turn is at 3; with all 5 beaten it stays at 5.
        fair.challengeBossTier = Math.Min(fair.bosses.Count, Of(player).Beaten.Count + 1);
    }

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var field = battle.Field;
        var row = Design.Find("EventBossCampaign", battle.Request.campaignName ?? "", "Name") ?? throw new Refusal(ErrorCode.EVENTBOSS_NOT_EXIST);
        if (Calendar.DayInFortnight(turn.Player.Today) != BOSS_DAY) throw new Refusal(ErrorCode.EVENT_NOT_START);
        // A boss already beaten passes too and can be fought again; End then hands 1 instead of 3
        // to Loot.Roll.
        if (row["Pre Campaign"] is { Length: > 0 } before && !Of(turn.Player).Beaten.Contains(before)) throw new Refusal(ErrorCode.EVENTBOSS_TIER_LOCKED);
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, row.Int("Food Cost")));
        field.campaignName = row["Name"];
        field.encounterName = "EventBoss_" + row["Name"];
        field.scene = row["Scene Name"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_Event));
        field.configuredHeros.AddRange(Lineup.Encounter(field.encounterName));
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        if (report.result != CombatResult.CombatResult_Victory) return;
        var row = Design.Row("EventBossCampaign", battle.Field.campaignName, "Name");
        var beaten = Of(turn.Player).Beaten;
        // Has to be read before the name is added, as it also decides between 3 and 1 for the
        // loot.
        report.firstTimeVictory = !beaten.Contains(row["Name"]);
        if (report.firstTimeVictory) beaten.Add(row["Name"]);
        Spoils.Pay(turn.Player, report, Loot.Roll(row["Loot Table"], report.firstTimeVictory ? 3 : 1, turn.Dice), UNIT_EXP);
    }

    static Guests Of(Player player)
    {
        var fortnight = Calendar.FortnightOf(player.Today);
        return player.Current<Guests>(fortnight, static guests => guests.Fortnight, () => new() { Fortnight = fortnight });
    }
}
