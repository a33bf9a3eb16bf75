namespace Quarnel.Realm;

/// <summary>A battle that belongs to a lesson: free, between two companies that it brings along, and soon forgotten.</summary>
sealed class LessonBattle : BattleRules
{
    const string TAB = "Tutorial", OURS = "Ours", SCENE = "Reg00_EpicBattle";

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var name = $"{TAB}_{battle.Request.campaignName}";
        battle.Field.campaignName = battle.Request.campaignName;
        battle.Field.scene = SCENE;
        battle.Field.playerHeroes.AddRange(Lineup.Encounter(name + OURS));
        battle.Field.configuredHeros.AddRange(Lineup.Encounter(name));
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report) { }
}
