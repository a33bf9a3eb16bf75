namespace Quarnel;

public static partial class BattleEditTeamBasicSnapshot
{
    public static void UpdatePresetTeam(PresetTeam preset) { }
    public static void UnlockTeamPreset(int count) { }
}
