/*
 * Fills the arena's battle report and its history list with invented fights. The two report
 * samples differ in the result they pass to Report, which works out gains, losses and the retry
 * offer from it. The history sample makes its rows by hand from the screen's own prefab. Both use
 * QUtility or the managers just for the clock and the units.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The arena's parts, filled for their pictures.</summary>
static class ArenaSamples
{
    sealed class Report(CombatResult result) : CombatReportSnapshot(new() { result = result }, false, 0, 0), ICombatReportPVPInfo
    {
        public int ticket => 4;
        public int ticketCost => 1;
        public override bool showStats => true;
        // A rewards list marks the owner and null marks the opponent; Side tells them apart by
        // nothing else.
        public UIPVPReportTeamInfo GetOwner() => Side("Anna of the Hill", rewards: [new() { itemType = UIItemType.Resource, icon = "icon_resgoldcurrency", count = 1000, isHideCount = false }]);
        public UIPVPReportTeamInfo GetOpponent() => Side("Odda Cooper", rewards: null);
        public bool ShowRetry() => Result() != UICombatResult.Victory;
        public bool PvpRetry() => true;
        public void SendRefillTicket(bool query, Action<ErrorCode>? answered = null) { }
        public UIPVPRefillViewInfo? GetRefillInfo() => null;

        UIPVPReportTeamInfo Side(string name, List<UIGameThingInfo>? rewards)
        {
            // Reads as (victory) == (is owner), so one side gains what the other loses. On a
            // defeat the owner gets false == true and drops 14, while the opponent gets false ==
            // false and gains 14.
            var isGain = Result() == UICombatResult.Victory == rewards is not null;
            // The owner brings one team of four units, the opponent the same team four times over,
            // sixteen units with repeated ids.
            return new()
            {
                name = name, level = 24, power = 21640, rating = 1240, addRating = isGain ? 14 : -14, playerIcon = "portrait_sign_hearth",
                playerFrameIcon = "frame_player_leaf", heroes = rewards is null ? [.. Team(), .. Team(), .. Team(), .. Team()] : Team(), rewards = rewards, denfensePoint = 4, addDefensePoint = isGain ? 1 : -1,
            };
        }
    }

    [Sample]
    static void CombatReportPvp(Node root) => Layouts.Make<GameScreenCombatReportPVP>(root).SetContent(new Report(CombatResult.CombatResult_Victory));

    [Sample]
    static void ArenaDefeat(Node root) => Layouts.Make<GameScreenCombatReportPVP>(root).SetContent(new Report(CombatResult.CombatResult_Defeat));

    [Sample]
    static void PvpHistory(Node root)
    {
        var screen = Layouts.Make<GameScreenHistory>(root);
        screen.panelRoot.Show(true);
        screen.updatingRoot.Show(false);
        // The result is seen from the player's side, who attacks in the first row and defends in
        // the others. Row 1 is a lost defence, so the attacker gains 14; row 2 is a won one, so
        // the attacker loses 14. The fights ended 2, 4 and 6 hours ago.
        foreach (var (at, isWon) in new[] { true, false, true }.Index())
            screen.historyItemPrefab!.Make<UIPvpHistroyItem>(screen.historyRoot!.Node).SetContent(new()
            {
                battleId = 1204 + at, isDefender = at > 0, revengeId = "900003", battleEndTime = QUtility.NowMilliSec - 7_200_000 * (at + 1),
                result = isWon ? CombatResult.CombatResult_Victory : CombatResult.CombatResult_Defeat,
                attacker = new() { name = "Odda Cooper", icon = "portrait_sign_hearth", iconFrame = "frame_player_leaf", level = 24, power = 21640, ratingChange = at == 2 ? -14 : 14 },
                defender = new() { name = "Bertil Baker", icon = "portrait_sign_hearth", iconFrame = "frame_player_leaf", level = 22, power = 19870, ratingChange = at == 2 ? 14 : -14 },
            });
        // After the rows are in, so that the new ones are laid out too.
        screen.historyRoot!.Reposition();
    }

    static List<UIBattlePlayerHeroInfo> Team()
    {
        // Started before the units are made, on each call, so a sample needs no setup of its own.
        HeroMgr.Init();
        return [Unit("portrait_hc0014"), Unit("portrait_ansel"), Unit("portrait_clinker", hasFallen: true), Unit("portrait_beacon")];
    }

    static UIBattlePlayerHeroInfo Unit(string icon, bool hasFallen = false) => new()
    {
        id = icon, Icon = icon, level = 24, starRating = 3, unitClass = UnitClass.HERO, useStatus = true, status = hasFallen ? HeroItemStatus.Invalid : HeroItemStatus.Common,
    };
}
