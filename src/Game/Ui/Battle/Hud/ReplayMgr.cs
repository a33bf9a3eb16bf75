namespace Quarnel;

/// <summary>Takes a film of a replay. The game has no recorder, so nothing succeeds and the screens say so.</summary>
public static class ReplayMgr
{
    public static bool IsRecording => false;
    public static bool IsEnabled => false;
    public static bool IsSupported => false;
    public static bool RecordingAvailable => false;

    public static bool StartRecording() => false;
    public static bool StopRecording() => false;
    public static bool PauseRecording() => false;
    public static bool ResumeRecording() => false;
    public static bool Preview() => false;
    public static bool Discard() => false;
}
