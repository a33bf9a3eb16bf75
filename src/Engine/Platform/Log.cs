namespace Quarnel.Engine;

public enum LogKind { Info, Warning, Error, Assert, Exception }

/// <summary>Hears a log line: its text, where it comes from (from errors on, else empty), its kind.</summary>
public delegate void LogHandler(string text, string stack, LogKind kind);

/// <summary>
/// The World's log. What a handler logs itself is written out, but not handed round again; so is what threads without a World log:
/// let <see cref="World.Post"/> log for them. Logging never fails: it is how all other faults are dealt with.
/// </summary>
public static class Log
{
    sealed class Shared
    {
        public LogHandler? Heard;
        public TextWriter Output = Console.Error;
        public bool IsTelling, IsOff;
        public LogKind Least;
    }

    public static event LogHandler? OnMessage
    {
        add => World.State<Shared>().Heard += value;
        remove => World.State<Shared>().Heard -= value;
    }

    /// <summary>Where every line is written, besides the handlers.</summary>
    public static TextWriter Output { set => World.State<Shared>().Output = value; }

    /// <summary>Off, nothing is written and nobody hears anything.</summary>
    public static bool IsOn { get => !World.State<Shared>().IsOff; set => World.State<Shared>().IsOff = !value; }

    /// <summary>Lines of lesser kinds are left out.</summary>
    public static LogKind Least { get => World.State<Shared>().Least; set => World.State<Shared>().Least = value; }

    public static void Info(string text) => Tell(text, "", LogKind.Info);
    public static void Warn(string text) => Tell(text, "", LogKind.Warning);
    public static void Error(string text) => Tell(text, Environment.StackTrace, LogKind.Error);
    public static void Exception(Exception what) => Tell($"{what.GetType().Name}: {what.Message}", what.ToString(), LogKind.Exception);

    public static void Assert(bool holds, string text)
    {
        if (!holds) Tell(text, Environment.StackTrace, LogKind.Assert);
    }

    static void Tell(string text, string stack, LogKind kind)
    {
        var line = $"{kind}: {(kind == LogKind.Exception ? stack : text)}";
        if (!World.IsOnThisThread)
        {
            Console.Error.WriteLine(line);
            return;
        }
        var s = World.State<Shared>();
        if (s.IsOff || kind < s.Least) return;
        Write(s.Output, line);
        if (s.IsTelling || s.Heard is null) return;
        s.IsTelling = true;
        try { s.Heard(text, stack, kind); }
        catch (Exception e) { Write(s.Output, $"{LogKind.Exception}: a log handler failed: {e}"); }
        finally { s.IsTelling = false; }
    }

    /// <summary>A line that finds no room on a full disk goes to the console.</summary>
    static void Write(TextWriter output, string line)
    {
        try { output.WriteLine(line); }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { Console.Error.WriteLine(line); }
    }
}
