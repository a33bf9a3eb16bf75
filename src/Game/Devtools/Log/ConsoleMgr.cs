namespace Quarnel;

/// <summary>Keeps what the program logs, for those who read it on the device. One listener hears of each line.</summary>
public sealed class ConsoleMgr
{
    const int MOST_STACKS = 200;        // a fault that comes with every frame would fill the memory with them

    readonly List<LogKind> m_consoleLogType = [];
    readonly List<string> m_consoleLog = [], m_stackTrace = [];
    bool m_logEnabled;

    public Action<string, int>? ConsoleListener { get; set; }

    public IReadOnlyList<string> ConsoleLog => m_consoleLog;

    public void ConnectToLog()
    {
        Clear();
        SetLogOption(true);
    }

    public void Clear()
    {
        m_consoleLogType.Clear();
        m_consoleLog.Clear();
        m_stackTrace.Clear();
    }

    public void SetLogOption(bool inEnable)
    {
        if (m_logEnabled == inEnable) return;
        m_logEnabled = inEnable;
        if (inEnable) Log.OnMessage += LogCB;
        else Log.OnMessage -= LogCB;
        Log.Info($"ConsoleLog: Log monitoring {(inEnable ? "Enabled" : "Disabled")}");
    }

    /// <summary>A line with its stack, which only the latest have.</summary>
    public string GetDetailLog(int index) => index >= 0 && index < m_consoleLog.Count ? $"{m_consoleLog[index]}\n{m_stackTrace[index]}" : "";

    public LogKind GetLogType(int index) => index >= 0 && index < m_consoleLogType.Count ? m_consoleLogType[index] : LogKind.Error;

    void LogCB(string inMessage, string inTrace, LogKind inLogType)
    {
        var index = m_consoleLog.Count;
        var colour = inLogType switch { LogKind.Info => "[FFFFFF]", LogKind.Warning => "[FAAA05]", _ => "[FF0000]" };
        var line = UIUtility.Format("{0}{1} ({2:f3}): {3}", colour, index, QUtility.realtimeSinceStartup, inMessage);
        m_consoleLogType.Add(inLogType);
        m_consoleLog.Add(line);
        m_stackTrace.Add(inTrace);
        if (index >= MOST_STACKS) m_stackTrace[index - MOST_STACKS] = "";
        ConsoleListener?.Invoke(line, index);
        if (inLogType is not (LogKind.Info or LogKind.Warning)) ConsoleListener?.Invoke(inTrace, index);
    }
}
