/*
 * Builds screens and dialogs under a given root and fills them with fixed figures, so that each
 * [Sample] method yields one state of the battle's interface with no battle behind it. The two
 * screen samples write straight to the fields of a GameScreenCombatNew, while the report sample
 * goes through the panels' own methods. Fill and Row turn a few arguments into the full data that
 * a slot or a row takes.
 */
using Quarnel.Ui.Testing;
using static Quarnel.SampleBoard;

namespace Quarnel;

/// <summary>The battle's views, filled for their pictures.</summary>
static class BattleHudSamples
{
    [Sample]
    static void CombatNew(Node root)
    {
        var screen = Make("screen CombatNew", root).Get<GameScreenCombatNew>()!;
        var bar = screen.commanderBarPlayer;
        Fill(bar.itemList[0], BRANN, 900, CombatAbilityStatus.Ready, cost: 40);
        Fill(bar.itemList[1], SORREL, 1400, CombatAbilityStatus.NotReady, cost: 100);
        Fill(bar.itemList[2], MAREN, 1100, CombatAbilityStatus.NotReady, cost: 40);
        Fill(bar.itemList[3], "portrait_wenna", 0, CombatAbilityStatus.NotReady, cost: 40);
        Fill(bar.itemList[4], "portrait_orrin", 500, CombatAbilityStatus.NotReady, cost: 40);
        bar.skillHitRoot.Show(true);
    }

    [Sample]
    static void CombatReplay(Node root)
    {
        var screen = Make("screen CombatNew", root).Get<GameScreenCombatNew>()!;
        // Replay and live battle share one layout, so the live battle's parts are hidden before
        // the replay's are shown.
        foreach (var part in new[] { screen.energyRoot, screen.progressRoot, screen.pvpTimeRoot }) part.Show(false);
        screen.replayRoot.Show(true);
        screen.replayPauseRoot.Show(true);
        UIUtility.SetImage(screen.attackerIcon, "portrait_wenna");
        UIUtility.SetImage(screen.defenderIcon, BRANN);
        UIUtility.SetTexture(screen.attackerFrameIcon, "frame_player_brass");
        UIUtility.SetTexture(screen.defenderFrameIcon, "frame_player_ember");
    }

    [Sample]
    static void CombatReportStats(Node root)
    {
        ReadTables();
        var dialog = Layouts.Make<GameDialogCombatStats>(root);
        List<UICombatReportHeroStatsInfo> theirs = [Row("portrait_orrin", 1260), Row("portrait_wenna", 2020)];
        dialog.playerArmy!.CreateHeros([Row(BRANN, 2480), Row(SORREL, 3900), Row(MAREN, 640)], 0, showDamage: true, isEnemy: false);
        dialog.opponentArmy!.CreateHeros(theirs, 0, showDamage: true, isEnemy: true);
        // Indexing from the end throws when nothing is found, so the rows must exist before one is
        // selected.
        dialog.opponentArmy.OnHeroSelected(dialog.opponentArmy.Node.GetAllDown<UIBattlePlayerHeroStatsItem>()[^1]);
    }

    /// <summary>
    /// Health is out of 1400, so 900 is about 64 percent. The energy of 64 given at the end covers
    /// a cost of 40 but not one of 100.
    /// </summary>
    static void Fill(UICombatCommanderBarItem slot, string portrait, int health, CombatAbilityStatus status, int cost)
    {
        slot.Show(true);
        slot.ClearInfo();
        slot.isPlayer = true;
        slot.SetInfo(new()
        {
            commanderIcon = portrait,
            abilityIcon = "icon_ab_maren_spring",
            abilityCost = cost,
            status = new() { hpCurrent = health, hpTotal = 1400, abilityStatus = status },
        });
        slot.UpdateEnergy(64);
    }

    /// <summary>
    /// Progress is measured against 3900, the highest damage used here: 3900 gives 1 and 640 about
    /// 0.16.
    /// </summary>
    static UICombatReportHeroStatsInfo Row(string portrait, int damage) => new()
    {
        id = portrait,
        icon = portrait,
        unitClass = UnitClass.HERO,
        rarity = Rarity.R,
        starRating = 3,
        damage = damage,
        detail = new() { damageDealt = damage, dealtProgress = damage / 3900f, damageTaken = 1800, takenProgress = 0.7f, energyCount = 35 },
    };
}
