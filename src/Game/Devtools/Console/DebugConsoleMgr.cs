namespace Quarnel;

/// <summary>Carries out what developers type or have their menu say: words of its own at once, all others through the server.</summary>
public sealed partial class DebugConsoleMgr : Component
{
    const string BODY = "<body>", BODY_END = "</body>";

    sealed class Shared { public DebugConsoleMgr? s_instance; }
    static Shared S => World.State<Shared>();

    readonly Dictionary<string, Action<string?>> m_clientCmdDict = new(StringComparer.OrdinalIgnoreCase);
    int m_sid;

    public static DebugConsoleMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = new Node(nameof(DebugConsoleMgr)).Add<DebugConsoleMgr>());

    /// <summary>Splits a line at its first space. Only words of the client may stand alone.</summary>
    public bool ParseGMCommand(string text, out string gmCmd, out string? gmParam)
    {
        var space = text.IndexOf(' ');
        if (space > 0)
        {
            gmCmd = text[..space];
            gmParam = text[(space + 1)..];
            Log.Info($"Parse gm command: Cmd=\"{gmCmd}\" Param=\"{gmParam}\".");
            return true;
        }
        gmCmd = text;
        gmParam = null;
        var isKnown = IsClientCommand(text);
        Log.Info(isKnown ? $"Parse gm command: Cmd=\"{text}\" no param." : "Invalid gm command line: " + text);
        return isKnown;
    }

    public bool IsClientCommand(string cmd) => m_clientCmdDict.ContainsKey(cmd);

    /// <param name="reqData">Asks for all of the player's data after a word that the server has obeyed.</param>
    public void ExecuteGMCommand(string gmCmd, string? gmParam, bool reqData)
    {
        if (IsClientCommand(gmCmd)) ExecuteClientCommand(gmCmd, gmParam);
        else Run(ExecuteGMCommandProcess(gmCmd, gmParam, reqData));
    }

    public void ExecuteClientCommand(string cmd, string? cmdParam) => m_clientCmdDict.GetValueOrDefault(cmd)?.Invoke(cmdParam);

    /// <summary>Takes the text out of the server's page, and judges it.</summary>
    public static string ParseGMResult(string result, out bool success)
    {
        success = false;
        var start = result.IndexOf(BODY, StringComparison.Ordinal) + BODY.Length;
        var end = result.IndexOf(BODY_END, StringComparison.Ordinal);
        if (start < BODY.Length || end < start) return result;
        var text = result[start..end];
        success = !text.Contains("invalid", StringComparison.OrdinalIgnoreCase) && !text.Contains("error", StringComparison.OrdinalIgnoreCase);
        return text;
    }

    /// <summary>Lost while the console is closed.</summary>
    public static void AppendText(string text) => GameDialogConsole.Instance?.AppendText(text);

    /// <summary>Floats over the screen while the console is closed.</summary>
    public static void AppendText(int id, string text)
    {
        if (GameDialogConsole.Instance is { } console) console.AppendText(id, text);
        else GameUI.Message(text);
    }

    public static void HandleCmdPvpRobotRsp(MsgPvpRobotRsp? rsp)
    {
        if (rsp is null || GmPvpRobotPreBattle.Instance is not { } setup) return;
        setup.GetRsp(rsp);
        AppendText(UIUtility.Format("[Pvp Attack Simulate Rsp] opponent power = {0}", rsp.power));
    }

    protected override void OnCreated()
    {
        Node.Keep();
        InitClientCommands();
        InitBattleCommands();
        InitDoorCommands();
    }

    IEnumerator<Wait> ExecuteGMCommandProcess(string gmCmd, string? gmParam, bool reqData)
    {
        var id = ++m_sid;
        AppendText(id, $"Executing: [00FFFF]{gmCmd} {gmParam}");
        var call = QNetworkClient.Instance!.WaitForGm(gmCmd, gmParam);
        while (!call.HasEnded) yield return Wait.Frame;
        if (call.HasError)
        {
            AppendText(id, "Error: [FF0000]" + call.Result);
            yield break;
        }
        var text = ParseGMResult(call.Result, out var success);
        AppendText(id, $"Result: {(success ? "[00FF00]" : "[FF0000]")}{text}");
        if (success && reqData) PlayerMessage.SendPlayerDataReq(-1);
    }
}
