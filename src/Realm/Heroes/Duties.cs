namespace Quarnel.Realm;

/// <summary>Who is busy elsewhere, and so cannot be used up. A feature that holds units back adds its line.</summary>
static class Duties
{
    public static IEnumerable<(UnitOnUseState State, string Unit)> Of(Player player) =>
    [
        .. Defenders(player).Select(id => (UnitOnUseState.UnitState_OnDefTeam, id)),
        .. WarBattle.HoldersOf(player).Select(id => (UnitOnUseState.UnitState_OnDefTeam, id)),
        .. Missions.Away(player).Select(id => (UnitOnUseState.UnitState_OnMission, id)),
        .. AwakeningTrials.Heroes(player).Select(id => (UnitOnUseState.UnitState_OnMission, id)),
        .. Guardians.LentBy(player).Select(id => (UnitOnUseState.UnitState_OnGuardian, id)),
    ];

    static IEnumerable<string> Defenders(Player player) =>
        player.Data.pvpChapters.SelectMany(chapter => chapter.defendTeam?.units ?? []).Select(unit => unit.id);
}
