namespace Quarnel;

public static class QPlatform
{
    /// <summary>Phones ask to be quiet while their owner hears music of his own; a desktop never does.</summary>
    public static bool ShouldSecondaryAudioBeSilenced() => false;
}

/// <summary>The log of a test service for phones, which a desktop has not.</summary>
public static class Testin
{
    public static void Log(string id, string key, int val) { }
    public static void LogTimes(string key, float time) { }
    public static void LogFPS(string key, float fps) { }
    public static void LogProbe(string key, int val) { }
}

static class Assert
{
    public static void Todo(string whatTodo) => Log.Error("TODO: " + whatTodo);
    public static void Check(bool condition) { }
}
