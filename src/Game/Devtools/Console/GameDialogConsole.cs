/*
 * Runs the console dialog: it reads a line, hands it to DebugConsoleMgr and prints what comes
 * back. OnCreated publishes the instance, through which results reach the text list. The first
 * frame wires the controls, loads the known lines into a trie and prepares the suggestion items.
 * Typing or the help button then fills m_options, and the items show those options by index. A
 * click copies the option into the input without running it.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>Where developers type commands, read their results and are offered the lines that they may mean.</summary>
public sealed class GameDialogConsole : Component, IGameDialog
{
    const string DIALOG = "Console";
    const int AUTO_COMPLETION_MAX_MATCH = 15, SHORTEST_TO_COMPLETE = 2;

    sealed class Shared { public GameDialogConsole? s_instance; }
    static Shared S => World.State<Shared>();

    public TextInput? input;
    public TextList? textList;
    public Grid? autoCompletions;
    public Button? buttonHelp, buttonClose;

    string[]? m_options;
    Trie? m_autoCompletionTrie;

    /// <summary>Null while it is closed.</summary>
    public static GameDialogConsole? Instance => S.s_instance.OrNone();

    public bool OnOpen(object? passby) => false;

    public void Close() => GameUI.CloseDialog(DIALOG);

    public void AppendText(string text) => AppendText(0, text);

    public void AppendText(int id, string text)
    {
        var time = Clock.Date.LocalDateTime.ToString("HH:mm:ss", CultureInfo.InvariantCulture);
        // Ids below 1 mean a plain line. Higher ones are printed, so that a server answer can be
        // matched to its command when several are under way.
        textList.OrNone()?.Add(id < 1
            ? UIUtility.Format("[AAAAAA][{0}] [FFFFFF]{1}", time, text)
            : UIUtility.Format("[AAAAAA][{0}] [{1}] [FFFFFF]{2}", time, id, text));
    }

    public void OnSubmit()
    {
        if (input == null) return;
        var text = TypedText();
        if (text == "") return;
        // A refused line stays in the input to be corrected, as does one whose execution throws;
        // the input is emptied after ExecuteGMCommand returns.
        if (!DebugConsoleMgr.Instance.ParseGMCommand(text, out var command, out var parameter))
        {
            AppendText("Invalid command format, should be \"[00FF00]command [00FFFF]parameters[FFFFFF]\".");
            return;
        }
        try
        {
            DebugConsoleMgr.Instance.ExecuteGMCommand(command, parameter, reqData: true);
            input.Value = "";
            input.IsSelected = false;
        }
        catch (Exception e) { AppendText("Exception: [FF0000]" + e.Message); }
    }

    public void OnChange()
    {
        if (input == null) return;
        var text = TypedText();
        if (text.Length >= SHORTEST_TO_COMPLETE) SetAutoCompletions(CheckAutoCompletion(text));
        else if (m_options is { Length: > 0 }) SetAutoCompletions(null);
    }

    /// <summary>
    /// Works as a toggle. With nothing offered, the empty prefix matches every known line, and the
    /// first 15 are shown; otherwise the list is hidden.
    /// </summary>
    public void OnButtonHelp() => SetAutoCompletions(m_options is null ? CheckAutoCompletion("") : null);

    protected override void OnCreated() => S.s_instance = this;

    protected override void OnFirstFrame()
    {
        if (input != null)
        {
            input.Text?.MaxLines = 1;
            input.OnSubmit.Add(OnSubmit);
            input.OnChange.Add(OnChange);
        }
        buttonHelp.OrNone()?.OnClick.Add(OnButtonHelp);
        buttonClose.OrNone()?.OnClick.Add(Close);
        LoadAutoCompletionDict();
        InitAutoCompletionItems();
    }

    string TypedText() => Markup.Strip(input!.Value);

    void LoadAutoCompletionDict()
    {
        // Without the list the trie stays null, CheckAutoCompletion returns null, and the console
        // works without suggestions.
        if (ResourceMgr.Load(CommonDef.AB_CHAOS, "gm_auto_completion", typeof(TextAsset)) is not TextAsset list) return;
        m_autoCompletionTrie = new();
        var player = PlayerMgr.GetLocalPlayer();
        foreach (var line in list.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // Puts the player's own ids into the lines, so a suggestion can be sent as it stands.
            // Without a player, or with an alliance id of 0, the placeholder remains.
            var word = player is null ? line : line.Replace("{PlayerID}", player.m_userId);
            if (player?.allianceId > 0) word = word.Replace("{AllianceID}", player.allianceId.ToString(CultureInfo.InvariantCulture));
            m_autoCompletionTrie.Add(word);
        }
    }

    void InitAutoCompletionItems()
    {
        foreach (var (i, child) in (autoCompletions.OrNone()?.Node.Children ?? []).Index())
        {
            if (child.Get<Button>() is not { } button) continue;
            // The name carries the item's index, from which the click handler finds its option.
            // Children without a button are counted too, to agree with the numbering in
            // SetAutoCompletions.
            child.Name = i.ToString(CultureInfo.InvariantCulture);
            button.OnClick.Add(HandleOnAutoCompletionItemClick);
        }
        SetAutoCompletions(null);
    }

    /// <summary>
    /// Match puts the root's space before each line; TrimStart takes it off, or ParseGMCommand
    /// would not find the word.
    /// </summary>
    string[]? CheckAutoCompletion(string text) => m_autoCompletionTrie?.Match(text, AUTO_COMPLETION_MAX_MATCH).ConvertAll(static line => line.TrimStart()).ToArray();

    void SetAutoCompletions(string[]? options)
    {
        m_options = options;
        if (autoCompletions == null) return;
        foreach (var (i, child) in autoCompletions.Node.Children.Index())
        {
            // With null options the comparison is false, so all items are hidden. Options beyond
            // the number of items are not shown.
            child.Active = i < options?.Length;
            if (child.Active) child.GetDown<Label>().Write(options![i]);
        }
        autoCompletions.Reposition();
    }

    void HandleOnAutoCompletionItemClick()
    {
        // A comparison with a null length is false, so the index test alone would let null options
        // through; the last test stops them.
        if (UiInput.CurrentButton is not { } button || !int.TryParse(button.Node.Name, out var index) || index < 0 || index >= m_options?.Length || m_options is null) return;
        input!.Value = m_options[index];
        input.IsSelected = true;
        SetAutoCompletions(null);
    }
}
