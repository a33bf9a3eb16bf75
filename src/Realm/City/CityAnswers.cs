using Quarnel.Content;

namespace Quarnel.Realm;

static class CityAnswers
{
    [Answers(MSG_MANOR_ENTER_REQ, MSG_MANOR_ENTER_RSP)]
    static MsgManorEnterRsp Enter(Turn turn)
    {
        var reply = new MsgManorEnterRsp();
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
        if (turn.Player.CountOf(request.type) < 1 || Design.Rows("CityTheme").FirstOrDefault(row => row["Item Id"] == request.type) is not { } look)
            throw new Refusal(ErrorCode.NOT_ENOUGH_ITEM);
        turn.Player.Data.playerCityData = new() { myCurrentCity = look["City Name"] };
        return new() { data = turn.Player.Data.playerCityData };
    }

    public static bool IsOpen(Player player, BuildingType type) =>
        IsOpen(player, Design.Row("BuildingInfo", type.ToString()["BUILDING_".Length..]));

    static bool IsOpen(Player player, SheetRow building) =>
        player.Data.level >= building.Int("PlayerLevel") && Road.IsWon(player, building["PveRequire"]);
}
