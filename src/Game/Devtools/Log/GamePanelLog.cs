/*
 * Shows the console's lines as table rows, one page at a time. While enabled it is the console's
 * listener: when m_index is FOLLOWING, each new line is appended and old rows make way, otherwise
 * the page stands still. Every move to a page goes through MoveTo, which empties the table and
 * fills it forward from a first line or backward from a last one. HandleOverflow tells when the
 * page is full, and m_realFirstIndex and m_realLastIndex keep the range shown, from which the
 * previous and next pages are reckoned.
 */
namespace Quarnel;

/// <summary>The log on the screen: it follows the newest lines until the reader turns back to older pages.</summary>
public sealed class GamePanelLog : Component
{
    /// <summary>
    /// NEWEST lies past the end of the list, and FillBackward clamps it to the last line.
    /// </summary>
    const int FOLLOWING = -1, NEWEST = int.MaxValue;

    public Table? logTable;
    public Template? logItem;
    public Node? screenBottomRight;
    public int marginBottom = 200;
    public Button? buttonClose, buttonFirst, buttonPrevious, buttonNext, buttonCurrent, buttonClear;

    /// <summary>
    /// A range from 0 to -1 is empty, so the first line appended makes it 0 to 0.
    /// </summary>
    int m_index = FOLLOWING, m_realFirstIndex, m_realLastIndex = -1;

    public static GamePanelLog? Instance => GameUI.Common?.panelLog.OrNone();

    public static bool Visible
    {
        get => Instance is { Node.Active: true };
        set => Instance.Show(value);
    }

    static ConsoleMgr? Console => GameCore.Instance?.ConsoleMgr;

    public void OnButtonCloseClick() => Visible = false;
    public void OnButtonFirstClick() => MoveToFirst();
    public void OnButtonPreviousClick() => MoveToPrevious();
    public void OnButtonNextClick() => MoveToNext();
    public void OnButtonCurrentClick() => MoveToCurrent();

    public void OnButtonClearClick()
    {
        Clear();
        // The range must start empty again, because the console numbers its lines from 0 once it
        // is cleared.
        Follow();
        Console?.Clear();
    }

    public void MoveToFirst() => MoveTo(0, frontToBack: true);
    /// <summary>
    /// On the first page this asks for -1, which FillBackward clamps to 0 and then lays out from
    /// the front, so the reader stays on the first page.
    /// </summary>
    public void MoveToPrevious() => MoveTo(m_realFirstIndex - 1, frontToBack: false);
    public void MoveToCurrent() => MoveTo(NEWEST, frontToBack: false);

    public void MoveToNext()
    {
        // While following, the newest line is already on the page.
        if (m_index != FOLLOWING) MoveTo(m_realLastIndex + 1, frontToBack: true);
    }

    /// <summary>Answers whether the last row hangs over the margin, or whether older ones had to go for it.</summary>
    public bool AppendMessage(string message, out int deleteCount, bool reposition, bool deleteOverflow)
    {
        deleteCount = 0;
        if (!AddRow(message) || !reposition) return false;
        logTable!.Reposition();
        return HandleOverflow(deleteOverflow, out deleteCount);
    }

    /// <summary>Puts a line above the others.</summary>
    public bool InsertMessage(string message, bool reposition)
    {
        if (!AddRow(message)) return false;
        // The template adds its row at the end, so the row is moved to the front before the table
        // is laid out.
        logTable!.Node.Children[^1].SiblingIndex = 0;
        if (!reposition) return false;
        logTable.Reposition();
        return HandleOverflow(deleteOverflow: false, out _);
    }

    public void MoveTo(int index, bool frontToBack)
    {
        // Without a console the rows stay as they are. An empty log returns to following, and a
        // first index past the end is filled backward from the newest line.
        if (Console?.ConsoleLog is not { } lines) return;
        Clear();
        if (lines.Count == 0) Follow();
        else if (!frontToBack || index >= lines.Count) FillBackward(lines, index);
        else FillForward(lines, Math.Max(0, index));
    }

    public void Clear()
    {
        if (logTable != null) QUtility.ClearChildren(logTable.Node);
    }

    protected override void OnCreated()
    {
        Clear();
        Bind(buttonClose, OnButtonCloseClick);
        Bind(buttonFirst, OnButtonFirstClick);
        Bind(buttonPrevious, OnButtonPreviousClick);
        Bind(buttonNext, OnButtonNextClick);
        Bind(buttonCurrent, OnButtonCurrentClick);
        Bind(buttonClear, OnButtonClearClick);
    }

    protected override void OnEnabled()
    {
        if (Console is not { } console) return;
        console.ConsoleListener = OnConsoleMessage;
        // Lines logged while the panel was disabled were not heard, so the newest page is fetched
        // from the console.
        Call(nameof(OnButtonCurrentClick));
    }

    protected override void OnDisabled()
    {
        if (Console is { } console) console.ConsoleListener = null;
    }

    static void Bind(Button? button, Action click) => button.OrNone()?.OnClick.Add(click);

    void Follow()
    {
        m_index = FOLLOWING;
        m_realFirstIndex = 0;
        m_realLastIndex = -1;
    }

    void OnConsoleMessage(string inMessage, int index)
    {
        if (m_index != FOLLOWING) return;
        AppendMessage(inMessage, out var deleteCount, reposition: true, deleteOverflow: true);
        // If 10 to 29 are shown and a new line pushes out two rows, the range becomes 12 to 30.
        m_realFirstIndex += deleteCount;
        m_realLastIndex++;
    }

    void FillForward(IReadOnlyList<string> lines, int first)
    {
        m_index = m_realFirstIndex = first;
        m_realLastIndex = lines.Count - 1;
        for (var i = first; i < lines.Count; i++)
        {
            // The first row that hangs over ends the page and still belongs to it, so the next
            // page begins with the line after it.
            if (!AppendMessage(lines[i], out _, reposition: true, deleteOverflow: false)) continue;
            m_realLastIndex = i;
            break;
        }
        // A page that reaches the end of the log is laid out again from its newest line, which
        // also resumes following. NEWEST keeps FillBackward from coming back here.
        if (m_realLastIndex == lines.Count - 1) MoveTo(NEWEST, frontToBack: false);
    }

    void FillBackward(IReadOnlyList<string> lines, int wanted)
    {
        var last = lines.Count - 1;
        var start = Math.Clamp(wanted, 0, last);
        // Starting from the last line means following; for an older page the 0 only marks that it
        // is not, until the loop finds the first line.
        m_index = start == last ? FOLLOWING : 0;
        m_realFirstIndex = 0;
        m_realLastIndex = start;
        for (var i = start; i >= 0; i--)
        {
            if (!InsertMessage(lines[i], reposition: true)) continue;
            if (m_index != FOLLOWING) m_index = i;
            m_realFirstIndex = i;
            break;
        }
        // A page that was not full from the back is laid out from the front.
        if (wanted != NEWEST && m_realFirstIndex == 0) MoveTo(0, frontToBack: true);
    }

    bool AddRow(string message)
    {
        if (logTable == null || logItem?.Make(logTable.Node) is not { } row || row.GetDown<Label>() is not { } label) return false;
        label.Text = message;
        return true;
    }

    bool HandleOverflow(bool deleteOverflow, out int deleteCount)
    {
        deleteCount = 0;
        // A single row never counts as overflow, so a page can always show at least one line,
        // however tall.
        if (logTable == null || screenBottomRight == null || logTable.Node.Children.Count < 2) return false;
        if (!deleteOverflow) return Overflows();
        // The limit is fixed before anything is deleted and leaves out one row, so the newest line
        // always survives.
        for (var most = logTable.Node.Children.Count - 1; deleteCount < most && Overflows(); deleteCount++)
        {
            // The row must be gone at once, since the layout and the next overflow test read the
            // children again.
            Node.DestroyNow(logTable.Node.Children[0]);
            logTable.Reposition();
        }
        return deleteCount > 0;
    }

    /// <summary>
    /// Y falls towards the bottom: a table at 300, a margin of 200 and a last row at -480 give
    /// -380, which overflows a corner at -360. Both sides are local positions, so the table and the
    /// corner need a common frame of reference.
    /// </summary>
    bool Overflows() =>
        logTable!.Node.LocalPosition.Y - marginBottom + logTable.Node.Children[^1].LocalPosition.Y <= screenBottomRight!.LocalPosition.Y;
}
