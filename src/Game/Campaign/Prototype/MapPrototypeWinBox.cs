/*
 * Shows the box while the core is in its Win state and turns the core's timer into a line of
 * marks. When time is up the button appears, and its click has the core defeat the chosen boss.
 */
namespace Quarnel;

/// <summary>Counts a fight down, and then lets the player take his victory.</summary>
public sealed class MapPrototypeWinBox : Component
{
    const int MARKS = 20;

    public Node box = null!;
    public Label text = null!;
    public Button btnOk = null!;
    public MapPrototypeCore? core;

    int m_shownMarks = -1;

    /// <summary>
    /// Four marks give "&lt; &lt; &lt; &gt; ".
    /// </summary>
    public static string ProgressLine(int marks) => string.Concat(Enumerable.Range(0, marks).Select(i => i <= marks / 2 ? "< " : "> "));

    protected override void OnCreated() => btnOk.OnClick.Add(TakeVictory);

    protected override void OnFrame()
    {
        if (core == null) return;
        box.Active = core.state == MapPrototypeCore.State.Win;
        if (!box.Active) return;
        var isWon = core.timeToWin >= core.timeToWinGrid && !core.freeNextUpdate;
        // A win counts as 21, one more than a full line, so that it still brings a redraw after
        // 20. Epsilon keeps a zero duration from dividing by zero.
        var marks = isWon ? MARKS + 1 : (int)MathF.Round(core.timeToWin * MARKS / Math.Max(core.timeToWinGrid, float.Epsilon));
        if (marks == m_shownMarks) return;
        m_shownMarks = marks;
        btnOk.Node.Active = isWon;
        text.Text = isWon ? " \nCongratulation! " : $"\n\n\nfighting...\n{ProgressLine(marks)}";
    }

    void TakeVictory() => core.OrNone()?.DefeatCurrentBoss();
}
