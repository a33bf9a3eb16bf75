namespace Quarnel.Realm;

static class TeamAnswers
{
    [Answers(MSG_SAVE_BATTLE_TEAM_REQ, MSG_PRE_CALC_RSP)]
    static void Save(Turn turn, MsgSaveBattleTeamReq request)
    {
        if (request.team is not { } team) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        if (team.heroes.DistinctBy(member => member.unitId).Count() < team.heroes.Count) throw new Refusal(ErrorCode.BATTLE_UNIT_NOT_UNIQUE);
        foreach (var member in team.heroes) turn.Player.Unit(member.unitId);
        var teams = turn.Player.Data.battleTeam;
        teams.RemoveAll(other => other.type == team.type && other.secondaryType == team.secondaryType);
        teams.Add(team);
    }

    [Answers(MSG_SAVE_PRESET_TEAM_REQ, MSG_SAVE_PRESET_TEAM_RSP)]
    static MsgSavePresetTeamRsp SavePreset(Turn turn, MsgSavePresetTeamReq request)
    {
        if (request.presetTeam is not { } preset || preset.index < 0 || preset.index > Design.Setting("TeamPresetMaxCount")) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var presets = turn.Player.Data.presetTeam;
        presets.RemoveAll(other => other.index == preset.index);
        presets.Add(preset);
        return new() { presetTeam = preset };
    }
}
