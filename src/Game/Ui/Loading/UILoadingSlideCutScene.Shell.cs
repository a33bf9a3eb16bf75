namespace Quarnel;

public sealed partial class UILoadingSlideCutScene : Component
{
    public static bool s_started => false;

    public void Init(Action? replayCallback, Action? endCallback) { }
    public void Ready() { }

    public static void Reset() { }
}
