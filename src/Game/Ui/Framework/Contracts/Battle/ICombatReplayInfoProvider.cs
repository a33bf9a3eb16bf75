/*
 * Declares the actions offered for a finished or replayed battle and the data shown with them.
 */
namespace Quarnel;

public interface ICombatReplayInfoProvider
{
    bool Revenge();
    bool Leave();
    bool Share();
    bool CheatReport();
    bool Replay();
    UICombatReplayInfo GetCombatReplayInfo();
    event Action? onCheatReported;
    ReplayMode replayMode { get; }
}
