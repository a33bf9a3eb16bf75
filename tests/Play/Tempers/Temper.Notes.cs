/*
 * Records a run: touches, places, losses and the game's messages go through Note into a log.
 * Without TEMPER_LOG that log is TextWriter.Null, so Note may be called anywhere. The trail of
 * steps is kept either way, because BeRescued quotes it when it fails. Watch calls NotePlace and
 * NoteLoss, which compare with what they kept the time before.
 */
using System.Text.RegularExpressions;

namespace Quarnel.Tests;

/// <summary>TEMPER_LOG names a folder for what each of them does, reads and pays, beside what the game says.</summary>
public abstract partial class Temper
{
    const int TRAIL = 40, LAST_STEPS = 6;

    readonly Queue<string> m_trail = [];
    TextWriter m_log = TextWriter.Null;
    string m_place = "";
    Purse? m_purse;

    public override void Dispose()
    {
        // The log closes after the base has finished, even if that throws, so its last messages
        // are still written.
        using (m_log) base.Dispose();
    }

    protected void Note(string what) => m_log.WriteLine($"{Hours:0.000} {Clock.Date:MM-dd HH:mm} {what}");

    protected override void ReadReport()
    {
        // Read before the base can set the flag, so that each defeat is noted once.
        var isNew = !m_isReported;
        base.ReadReport();
        if (!isNew || !m_isReported || CombatMgr.Instance.Report.Reply is not { result: not CombatResult.CombatResult_Victory }) return;
        Game.Step(150);
        Note($"The report says: {Texts}");
    }

    protected static string Place => string.Join('/', GameUI.CurrentScreen, GameUI.GetCurDialogName(), Current, IsLed ? "led" : "", Light is null ? "" : "light");

    static string Texts => string.Join(" | ", All<Label>().Where(static label => label.IsVisible && label.Text.Length > 2).Select(static label => label.Text).Distinct());

    static string NameOf(Node thing) => $"{thing.Parent?.Name}/{thing.Name}";

    void KeepNotes()
    {
        // Comes before the check for a folder, since the trail is needed without a log too.
        World.Frame.On(Phase.HandOver, RememberSteps);
        if (Environment.GetEnvironmentVariable("TEMPER_LOG") is not { Length: > 0 } folder) return;
        var test = TestContext.Current.Test!.TestDisplayName.Replace($"{typeof(Temper).Namespace}.", "");
        m_log = new StreamWriter(Path.Combine(folder, $"{Regex.Replace(test, @"\W+", "-")}{Setting("TEMPER_SEED", 1)}.log")) { AutoFlush = true };
        m_diary.Told = Note;
        Log.OnMessage += (text, _, kind) => Note(kind >= LogKind.Error ? $"ERROR {text}" : $"    {text}");
    }

    /// <summary>Whoever moves the mouse for him.</summary>
    void RememberSteps()
    {
        foreach (var happened in Input.Events)
        {
            if (happened.Kind == InputKind.Down) Remember(UiInput.Top(happened.Place) is { } thing ? NameOf(thing) : $"the scene at {happened.Place}");
            else if (happened.Kind == InputKind.KeyDown) Remember($"the key {happened.Key}");
        }
    }

    void Remember(string step)
    {
        Note($"  touches {step}");
        m_trail.Enqueue(step);
        if (m_trail.Count > TRAIL) m_trail.Dequeue();
    }

    void NotePlace()
    {
        if (Place == m_place) return;
        m_place = Place;
        Note($"  at {m_place}");
    }

    /// <summary>Something may have been taken from him for nothing.</summary>
    void NoteLoss()
    {
        // While the client is busy the old purse stays, and the change is judged at the next quiet
        // call.
        if (m_log == TextWriter.Null || !HasPlayer || QNetworkClient.Instance is not { IsBusy: false }) return;
        var purse = new Purse();
        if (m_purse is not null && purse.LossSince(m_purse) is { Length: > 0 } loss) Note($"LOSS {loss} after {string.Join("; ", m_trail.TakeLast(LAST_STEPS))}");
        // Replaced every time, so that one loss is not noted again.
        m_purse = purse;
    }
}
