namespace Quarnel.Realm;

/// <summary>The teams that a player has saved for each kind of battle, and those that he keeps at hand under a name.</summary>
static class TeamAnswers
{
    const int FREE_PRESETS = (int)Limitations.MAX_PRESET_TEAM, PRESET_PRICE = 100;

    [Answers(MSG_SAVE_BATTLE_TEAM_REQ, MSG_PRE_CALC_RSP)]
    static void Save(Turn turn, MsgSaveBattleTeamReq request)
    {
        if (request.team is not { type: > BattleTeamType.BattleTeam_None and < BattleTeamType.BattleTeam_Max } team)
            throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        if (team.type == BattleTeamType.BattleTeam_Tutorial) return;        // these fighters are not his
        // Whether a lent hero may come along is checked when a battle begins.
        if (team.heroes.Count(member => Guardians.IsLent(member.unitId)) > 1) throw new Refusal(ErrorCode.BATTLE_UNIT_NOT_UNIQUE);
        var ids = team.heroes.Select(member => member.unitId).Where(id => !Guardians.IsLent(id)).ToList();
        if (team.type == BattleTeamType.BattleTeam_Tournament) TournamentHall.DemandEntered(turn, ids);
        else DemandFit(turn.Player, ids);

        var teams = turn.Player.Data.battleTeam;
        teams.RemoveAll(other => other.type == team.type && other.secondaryType == team.secondaryType);
        teams.Add(team);
        Limits.DemandModest(teams);
    }

    [Answers(MSG_SAVE_PRESET_TEAM_REQ, MSG_SAVE_PRESET_TEAM_RSP)]
    static MsgSavePresetTeamRsp SavePreset(Turn turn, MsgSavePresetTeamReq request)
    {
        var player = turn.Player;
        var preset = request.presetTeam ?? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var isOpen = preset.index >= 0 && preset.index < PresetsOf(player);
        var isOwned = preset.heroes.TrueForAll(id => player.FindUnit(id) is not null);
        if (!isOpen || !isOwned || !Names.IsPlain(preset.name)) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        player.Data.presetTeam.RemoveAll(other => other.index == preset.index);
        player.Data.presetTeam.Add(preset);
        return new() { presetTeam = preset };
    }

    /// <summary>The request says how many the client knows of, so that a double click pays once.</summary>
    [Answers(MSG_UNLCOK_TEAM_PRESET_REQ, MSG_UNLCOK_TEAM_PRESET_RSP)]
    static MsgUnlockPresetTeamRsp UnlockPreset(Turn turn, MsgUnlockPresetTeamReq request)
    {
        var data = turn.Player.Data;
        if (request.totalIndex != data.teamUnlockTwice || PresetsOf(turn.Player) >= Design.Setting("TeamPresetMaxCount"))
            throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        data.teamUnlockTwice++;
        turn.Player.Pay(GameThing.GameGemCurrency, PRESET_PRICE * data.teamUnlockTwice);
        return new() { totalIndex = data.teamUnlockTwice };
    }

    /// <summary>For every list of units that are to fight together.</summary>
    /// <exception cref="Refusal">One is not his, a design other than a troop comes twice, or his level has too few places for a class.</exception>
    public static void DemandFit(Player player, IReadOnlyList<string> ids)
    {
        foreach (var group in ids.Select(player.Unit).GroupBy(unit => Growth.ClassOf(unit.id)))
        {
            var different = group.DistinctBy(Growth.DesignInTeam).Count();
            if (different < group.Count()) throw new Refusal(ErrorCode.BATTLE_UNIT_NOT_UNIQUE);
            if (different > Growth.Slots(player.Data.level, group.Key)) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        }
    }

    static int PresetsOf(Player player) => FREE_PRESETS + player.Data.teamUnlockTwice;
}
