namespace Quarnel;

/// <summary>The statistics of a battle, and what can be done with it.</summary>
public interface ICombatReportStatsInfoProvider
{
    UICombatReportStats? GetReportStats();
    void HandleReplay();
    void HandleRevenge();
    void HandleShare();
    bool isPvpHistory { get; }
    bool revengeable { get; }
    bool showShare { get; }
    bool IsPvpTestAll { get; }
    void HandleReplayGrey();
    void HandleShareGrey();
    bool canShareAndReplay { get; }
    bool displayShare { get; }
}
