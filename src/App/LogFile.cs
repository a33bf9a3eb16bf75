using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>Keeps the whole log of this run, and of the one before, in the data folder. The console hears only what went wrong.</summary>
sealed class LogFile : IDisposable
{
    public const string NAME = "log.txt", NAME_BEFORE = "log.before.txt";

    readonly StreamWriter? m_file;

    /// <summary>Takes over the log of this thread's World. Where no file can be had, all of it stays on the console.</summary>
    public LogFile(string folder)
    {
        var path = Path.Combine(folder, NAME);
        try
        {
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, NAME_BEFORE), overwrite: true);
            Log.Output = m_file = new(path) { AutoFlush = true };
            Log.OnMessage += TellConsole;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warn($"The log can't be kept in {path}: {e.Message}"); }
    }

    public void Dispose() => m_file?.Dispose();

    static void TellConsole(string text, string stack, LogKind kind)
    {
        if (kind != LogKind.Info) Console.Error.WriteLine($"{kind}: {(kind == LogKind.Exception ? stack : text)}");
    }
}
