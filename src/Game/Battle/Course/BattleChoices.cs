namespace Quarnel;

/// <summary>Automatic battle and double speed as the player left them, for each mode. Another account's choice reads as off.</summary>
public static class BattleChoices
{
    public const string AUTO = "Auto", DOUBLE_SPEED = "2X";

    public static bool GetBooleanFromPlayerPrefs(string type, BattleMode battleMode) =>
        PlayerMgr.GetLocalPlayer() is { } player && Settings.Text($"{type}-{battleMode}") == $"{player.m_userId}_1";

    public static void SetBooleanToPlayerPrefs(string type, BattleMode battleMode, bool value)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        Settings.Set($"{type}-{battleMode}", $"{player.m_userId}_{(value ? 1 : 0)}");
        Settings.Save();
    }
}
