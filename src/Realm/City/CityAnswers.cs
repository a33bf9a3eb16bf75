/*
 * Answers the town's messages: entering it, changing its look, and what is asked of its houses.
 * Entering walks the building sheet and marks each row locked or not by the same rule that the
 * public IsOpen applies to a building type. A new look is checked first and then stored in the
 * player's data, while building, finishing and cancelling are refused.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

static class CityAnswers
{
    [Answers(MSG_MANOR_ENTER_REQ, MSG_MANOR_ENTER_RSP)]
    static MsgManorEnterRsp Enter(Turn turn)
    {
        var reply = new MsgManorEnterRsp();
        // Each "Building Type" must give a BuildingType name once BUILDING_ stands before it, or
        // Enum.Parse throws and there is no reply.
        foreach (var row in Design.Rows("BuildingInfo"))
            reply.buildings.Add(new() { type = Enum.Parse<BuildingType>("BUILDING_" + row["Building Type"]), isLock = !IsOpen(turn.Player, row) });
        reply.timeMerchant.AddRange(Stalls.Visitors(turn.Player));
        reply.specialEvent = Fair.Now(turn.Player);
        return reply;
    }

    /// <summary>Gives the town the look that belongs to one of the player's things.</summary>
    [Answers(MSG_CHANGE_THEME_REQ, MSG_CHANGE_THEME_RSP)]
    static MsgChangeThemeRsp ChangeTheme(Turn turn, MsgChangeThemeReq request)
    {
        // Owning the thing is not enough, as it also needs a row in CityTheme; either lack is
        // refused before anything changes.
        if (turn.Player.CountOf(request.type) < 1 || Design.Rows("CityTheme").FirstOrDefault(row => row["Item Id"] == request.type) is not { } look)
            throw new Refusal(ErrorCode.NOT_ENOUGH_ITEM);
        turn.Player.Data.playerCityData = new() { myCurrentCity = look["City Name"] };
        return new() { data = turn.Player.Data.playerCityData };
    }

    /// <summary>Houses stand as they are: nobody can build them higher, finish them sooner or give a work up, and there is nothing in them to be fetched.</summary>
    [Answers(MSG_MANOR_BUILD_REQ, MSG_PRE_CALC_RSP)]
    static void Build(Turn turn, MsgManorBuildReq request) => throw new Refusal(ErrorCode.MANOR_BUILD_RATING_REACH_MAX);

    [Answers(MSG_MANOR_BUILD_COMPLETE_REQ, MSG_PRE_CALC_RSP)]
    static void Finish(Turn turn, MsgManorBuildCompleteReq request) => throw new Refusal(ErrorCode.MANOR_BUILD_WRONG_REQUEST);

    [Answers(MSG_MANOR_BUILD_CANCEL_REQ, MSG_MANOR_BUILD_CANCEL_RSP)]
    static MsgManorBuildCancelRsp GiveUp(Turn turn, MsgManorBuildCancelReq request) => throw new Refusal(ErrorCode.MANOR_BUILD_WRONG_REQUEST);

    [Answers(MSG_MANOR_GATHER_REQ, MSG_MANOR_GATHER_RSP)]
    static MsgManorGatherRsp Gather(Turn turn, MsgManorGatherReq request) => new();

    /// <summary>
    /// Cuts off the prefix that Enter puts on, so the rest must be a key of the sheet.
    /// </summary>
    public static bool IsOpen(Player player, BuildingType type) =>
        IsOpen(player, Design.Row("BuildingInfo", type.ToString()["BUILDING_".Length..]));

    static bool IsOpen(Player player, SheetRow building) =>
        player.Data.level >= building.Int("PlayerLevel") && Road.IsWon(player, building["PveRequire"]);
}
