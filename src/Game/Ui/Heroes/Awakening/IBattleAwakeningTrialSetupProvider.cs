/*
 * Adds to the common battle setup what the trial's screen needs: the trial itself, its price
 * context and its deadline.
 */
namespace Quarnel;

public interface IBattleAwakeningTrialSetupProvider : IBattleBaseSetupInfoProvider
{
    string? promptName { get; }
    string? promptDesc { get; }
    AwakeningTrial? awakeningTrial { get; }

    /// <summary>Seconds until the trial lapses.</summary>
    int GetResetTime();

    /// <summary>
    /// Goes unscaled into the battle progress slider, so it has to fit that slider's range.
    /// </summary>
    float GetProgressValue();
}
