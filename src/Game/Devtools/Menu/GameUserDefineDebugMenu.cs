/*
 * Reads the embedded list of menu entries into elements by id and carries out the one that is
 * chosen. Init must run first; until then Elements is empty and GetElement gives null. Build
 * supplies the text asset that Init loads by name. An element's tag decides both which fields its
 * constructor reads and what Progress does: enter a layer, send a message to the menu's node, or
 * run a console line.
 */
using System.Text;

namespace Quarnel;

/// <summary>The buttons of the developers' menu, as the file "debug_menu_config" lists them.</summary>
public static class GameUserDefineDebugMenu
{
    sealed class Shared { public OrderedDictionary<string, GameUserDefineDebugElement>? s_userElement; }
    static Shared S => World.State<Shared>();

    public static IReadOnlyCollection<GameUserDefineDebugElement> Elements => (IReadOnlyCollection<GameUserDefineDebugElement>?)S.s_userElement?.Values ?? [];

    public static void Init()
    {
        var text = BuiltIn.Load<TextAsset>("debug_menu_config")?.Text ?? "";
        // The text holds bare records, so it is wrapped as the single list "all" of a map. The
        // doubled braces are the format's escapes: {'id:a',}; becomes {'all:[{'id:a',};]',}.
        var all = ResMap.LoadFrom(string.Format("{{'all:[{0}]',}}", text)).GetArray("all") ?? [];
        var elements = S.s_userElement = [];
        foreach (var entry in all)
        {
            var element = new GameUserDefineDebugElement(ResMap.LoadFrom(entry));
            // A later record with the same id replaces the earlier one but keeps its place in the
            // order.
            elements[element.Id] = element;
        }
    }

    public static GameUserDefineDebugElement? GetElement(string id) => S.s_userElement?.GetValueOrDefault(id);

    [Template("debug_menu_config")]
    static TextAsset Build()
    {
        using var reader = new StreamReader(typeof(GameUserDefineDebugMenu).Assembly.GetManifestResourceStream("debug_menu_config.txt")!, Encoding.UTF8);
        return new(reader.ReadToEnd()) { Name = "debug_menu_config" };
    }
}

/// <summary>A page of buttons, a line for the console, or one of the menu's own entries.</summary>
public sealed class GameUserDefineDebugElement
{
    readonly string m_id, m_tag, m_excute = "";
    readonly string[]? m_members;
    readonly bool m_reqPdata = true, m_quitGame;

    /// <summary>
    /// A record with an unknown tag still becomes an element, but Progress then does nothing.
    /// </summary>
    public GameUserDefineDebugElement(ResMap record)
    {
        m_id = record.GetStr("id");
        m_tag = record.GetStr("tag");
        switch (m_tag)
        {
            case "layer": m_members = record.GetStr("member").Split('/'); break;
            case "callback": m_excute = record.GetStr("callback"); break;
            case "button":
                m_excute = record.GetStr("gm");
                // One letter is enough: "yes" restarts the game afterwards, while a missing value
                // is empty and does not.
                m_quitGame = record.GetStr("quitGame").Contains('y');
                // The other way round: data is requested unless the value contains an "n", so a
                // missing value means yes.
                m_reqPdata = !record.GetStr("reqPlayerData").Contains('n');
                break;
        }
    }

    public string Id => m_id;
    public bool IsLayer => m_tag == "layer";

    public void Progress(GameDebugMenu mgr)
    {
        switch (m_tag)
        {
            case "layer" when m_members is not null: mgr.EnterLayer(m_id, m_members); break;
            case "callback": mgr.Node.Send(m_excute); break;
            case "button": RunLine(mgr); break;
        }
    }

    void RunLine(GameDebugMenu mgr)
    {
        if (!DebugConsoleMgr.Instance.ParseGMCommand(m_excute, out var command, out var parameter))
        {
            Log.Error("Console could not accept user gm.");
            return;
        }
        // Lowered before the id goes in, so that {PlayerID} is found in any spelling while the id
        // keeps its own case. Without a player the placeholder is simply removed.
        parameter = parameter?.ToLowerInvariant().Replace("{playerid}", PlayerMgr.GetLocalPlayer()?.m_userId);
        DebugConsoleMgr.Instance.ExecuteGMCommand(command, parameter, m_reqPdata);
        // The restart comes after the command. A line that could not be parsed has returned above
        // and restarts nothing.
        if (m_quitGame) mgr.QuitGame();
    }
}
