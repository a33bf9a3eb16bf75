/*
 * Reports the story as not started, not skipped and not enabled, and ignores its steps; only
 * PendingSocialLogin acts, by starting the social login.
 */
namespace Quarnel;

public sealed partial class UILoadingSlideCutScene : Component
{
    public static bool s_started => false;

    public void Init(Action? replayCallback, Action? endCallback) { }
    public void Ready() { }

    public static void Reset() { }

    public static bool s_skiped => false;

    public static new bool Enabled => false;

    public static void PendingSocialLogin() => GameAccountServiceProvider.StartLoginToSocial();
}
