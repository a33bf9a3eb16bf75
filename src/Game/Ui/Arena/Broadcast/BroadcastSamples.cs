/*
 * Shows the broadcast screen at several moments by calling it as the TV manager would. Watch
 * builds a finished match with both fighters and the pair that comes next, makes the screen and
 * hands it the match. Each sample then makes one further call that picks what is seen.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The broadcast between two matches and in the middle of one.</summary>
static class BroadcastSamples
{
    [Sample]
    static void ScreenTV(Node root) => Watch(root).TVI_CombatStart();

    [Sample]
    static void TvMatchIntro(Node root) => Watch(root).TVI_ShowIntro(5);

    /// <summary>
    /// Replaces the match from Watch with none, and announces the next in 24 seconds.
    /// </summary>
    [Sample]
    static void TvNoMatch(Node root) => Watch(root).TVI_NoMatchAvailable(24);

    [Sample]
    static void TvMatchResult(Node root) => Watch(root).TVI_ShowResults(12);

    [Sample]
    static void TvCombatStats(Node root) => Watch(root).OpenStats();

    static GameScreenTV Watch(Node root)
    {
        // Comes before the Fighter calls, which look heroes up by name and take it that they are
        // found.
        HeroSamples.Company();
        var match = new MsgTVMatchRsp
        {
            channelStatus = TVChannelStatus.TVS_MatchAvailable, winnerId = "900001", replayData = new() { header = new() { battleId = 7, mode = BattleMode.BATTLE_MODE_PVP, scene = "" } },
            playerInfo = Side("900001", "Odda Cooper", "portrait_hc0014"), enemyInfo = Side("900002", "Bertil Baker", "portrait_ansel"),
            nextPlayerInfo = Side("900003", "Wenna Weaver", "portrait_wenna"), nextEnemyInfo = Side("900004", "Tove Tinker", "portrait_ansel"),
        };
        // Damage taken is set to half of what is dealt, so Brann deals 4,200 and takes 2,100.
        Fighter(match.replayData.header.playerHeroes, "Hero_Brann", 4200);
        Fighter(match.replayData.header.playerHeroes, "Hero_Maren", 2600);
        Fighter(match.replayData.header.enemyHeroes, "Hero_Sorrel", 3100);
        var screen = Layouts.Make<GameScreenTV>(root);
        // Needs the finished screen, since it writes into the overlays at once.
        screen.TVI_SetMatchInfo(new(new(match)));
        return screen;
    }

    static BattleInfoPlayer Side(string id, string name, string icon) => new()
    {
        userId = id, name = name, level = 24, power = 21640, rating = 1240, icon = icon, frameIcon = "frame_player_leaf",
    };

    static void Fighter(List<BattleHero> side, string hero, float damage) => side.Add(new()
    {
        memHero = HeroMgr.GetUnit(hero, true)!.info, combatStats = new() { damageGivenNormal = damage, damageTakenNormal = damage / 2 },
    });
}
