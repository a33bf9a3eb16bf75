/*
 * Writes war events as links and announces them in the alliance rooms of both houses. WarCourse
 * and Wars call it while a war is declared or caught up, so an event may lie far behind the turn's
 * clock; rounds and places are then passed over in silence, but the end is told however late it is
 * found. Links are built once and sent unchanged to both rooms.
 */
namespace Quarnel.Realm;

/// <summary>What both houses' rooms hear of their war. What lies back longer than a minute or two is no news.</summary>
static class WarNotices
{
    const int NEWS = 2 * Wars.MINUTE;

    public static void TellState(Turn turn, War war, AllianceWarPhase phase)
    {
        // After an hour without a request, the rounds caught up on lie more than two minutes back
        // and go untold. A new war is at minute 0, which is now, so its declaration is told.
        if (turn.Millisecond - WarCourse.TimeOf(war, war.Minute) < NEWS) Tell(turn, war, AllianceWarState.AllianceWarInProcess, phase);
    }

    /// <summary>
    /// The third round is named even when a house has won on points before it.
    /// </summary>
    public static void TellEnd(Turn turn, War war) => Tell(turn, war, AllianceWarState.AllianceWarFinished, AllianceWarPhase.AllianceWarPhaseThirdRound);

    /// <param name="who">None stands for its holder.</param>
    public static void TellPlace(Turn turn, War war, WarPlace place, string what, long time, string? who = null)
    {
        // Owner must already be set when this is called, since the points and rates below are told
        // from the owner's side first.
        if (turn.Millisecond - time >= NEWS || war.SideOf(place.Owner) is not { } side || Names.Of(turn, who ?? place.Defender) is not { } name) return;
        var element = Wars.ElementOf(place);
        var own = WarViews.Realm(war, side, element);
        var other = WarViews.Realm(war, war.Other(side), element);
        // The parts carry no labels, so their order is the format. After a retreat the name is the
        // leaver's while the defender's id is empty.
        string[] parts =
        [
            "alliance_war_node", $"{side.House}", name.userName, place.Defender, NameOf(turn, side), war.SlotOf(place), $"{place.Captured}", Wars.MAP,
            $"{own.warPoint}", $"{own.genRate}", $"{own.generateTime}", $"{other.warPoint}", $"{other.genRate}", $"{other.generateTime}",
            name.portrait, name.portraitFrame ?? "", $"{place.Power}", $"{war.Other(side).House}", what, $"{place.ShieldedUntil}", $"{WarCourse.PhaseOf(war)}", $"{element}",
        ];
        ToBoth(turn, war, $"<{string.Join(':', parts)}>");
    }

    static void Tell(Turn turn, War war, AllianceWarState state, AllianceWarPhase phase)
    {
        var (caller, called) = (war.Sides[0], war.Sides[1]);
        ToBoth(turn, war, $"<alliance_war:{state}:{caller.House}:{NameOf(turn, caller)}:{called.House}:{NameOf(turn, called)}:{war.Id}:{war.Start}:{phase}>");
    }

    static string NameOf(Turn turn, WarSide side) => Houses.Glance(turn, side.House)?.Name ?? "";

    static void ToBoth(Turn turn, War war, string link)
    {
        foreach (var side in war.Sides) Rooms.Announce(turn, Rooms.Alliance(side.House), link);
    }
}
