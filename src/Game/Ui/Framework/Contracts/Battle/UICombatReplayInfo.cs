namespace Quarnel;

/// <summary>The names and buttons that a finished or replayed battle shows.</summary>
public sealed class UICombatReplayInfo
{
    public bool showRevenge, showShare, showCheatReport, cheatReported;
    public string attackerName = "", attackerIcon = "", attackerFrameIcon = "", defenderName = "", defenderIcon = "",
        defenderFrameIcon = "";
}
