using System.Collections.Frozen;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Quarnel.Tests;

/// <summary>
/// Draws each screen and dialog that a journey opens once more. That must change neither the player nor his settings, and show the same.
/// And reads along, all the way: nobody is ever shown the name of a text instead of the text.
/// </summary>
sealed class SecondLook
{
    /// <summary>They pass, begin a broadcast, or wait for an answer that comes only once.</summary>
    static readonly FrozenSet<string> NOT_TWICE = ["Init", "Loading", "Empty", "Connecting", "ScreenTV", "BattlePvpSetup", "AllianceWarMap"];

    const int FRAMES_BETWEEN_LOOKS = 15;

    /// <summary>Clocks too, as they drop their seconds at the full minute.</summary>
    static readonly Regex s_figures = new(@"[0-9]+( (d|h|min|s)\b( [0-9]+)?)*");

    static readonly PropertyInfo s_settings = typeof(Settings).GetProperty("S", BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>"&lt;&gt;", "&lt;HERO/NAME&gt;" or "HERO/NAME". One for all tests would leave garbage whenever two of them read at once.</summary>
    readonly Regex m_bareKey = new(@"<[A-Z0-9_/]*>|^[A-Z][A-Z0-9_]*/[A-Z0-9_/]+$");

    readonly List<Label> m_labels = [];
    readonly HashSet<string> m_bareKeys = [];
    readonly HashSet<MessageId> m_asked = [];       // since the last screen; a notice may open while the next one still comes
    GameUIObjects? m_interface;

    public static void Accompany(World world)
    {
        var look = new SecondLook();
        world.Frame.On(Phase.FrameEnd, look.Attend);
        QNetworkClient.Asking += request => look.m_asked.Add(request);
    }

    /// <summary>A restart makes another interface, which knows nobody who listens.</summary>
    void Attend()
    {
        if (World.Current.Time.Frame % FRAMES_BETWEEN_LOOKS == 0) ReadAlong();
        if (GameUI.Objects == m_interface) return;
        m_interface = GameUI.Objects;
        if (m_interface is null) return;
        GameUI.OnScreenSwitchEnd += HandleScreen;
        GameUI.OnDialogOpened += HandleDialog;
    }

    void ReadAlong()
    {
        if (GameUI.Objects is not { } view) return;
        view.Node.GetAllDown(m_labels);
        foreach (var label in m_labels)
            if (m_bareKey.IsMatch(label.Text) && m_bareKeys.Add(label.Text)) Log.Error($"\"{GameUI.CurrentScreen}\" shows \"{label.Text}\" at \"{label.Node.Name}\".");
        m_labels.Clear();
    }

    void HandleScreen(string? _, string name)
    {
        if (!NOT_TWICE.Contains(name) && m_interface!.Current is { screen: { } screen, mainView: { } view } place) Look(name, view, () =>
        {
            screen.PassbyObject = place.passby;
            screen.OnVisibleWithoutTransition();
        });
        m_asked.Clear();
    }

    void HandleDialog(string? name, string _)
    {
        if (!NOT_TWICE.Contains(name!) && m_interface!.GetDialog(name!) is { dialog: { } dialog, frame: { } view } place) Look(name!, view, () => dialog.OnOpen(place.passby));
    }

    void Look(string name, Node view, Action draw)
    {
        if (ClientControl.Instance is not { CurrentState: > ClientControl.State.Postload }) return;
        var askedFirst = m_asked.ToList();
        m_asked.Clear();
        var player = new PlayerNumbers();
        var settings = SettingsNow();
        var texts = TextsOf(view);
        draw();
        settings.SymmetricExceptWith(SettingsNow());
        texts.SymmetricExceptWith(m_asked.Count == 0 ? TextsOf(view) : [.. texts]);       // if it asks again, it waits again
        List<string> changes = [.. player.DifferencesTo(new()), .. settings, .. texts, .. m_asked.Except(askedFirst).Select(static request => $"{request}")];
        m_asked.UnionWith(askedFirst);
        if (changes.Count > 0) Log.Error($"\"{name}\", drawn a second time, changes {string.Join(", ", changes)}.");
    }

    public static HashSet<string> SettingsNow()
    {
        var state = s_settings.GetValue(null)!;
        var values = (Dictionary<string, object>)state.GetType().GetField("Values")!.GetValue(state)!;
        return [.. values.Select(static entry => $"{entry.Key}: {entry.Value}")];
    }

    /// <summary>Whatever the figures: clocks run on, and the player's numbers are compared elsewhere.</summary>
    static HashSet<string> TextsOf(Node view) => [.. view.GetAllDown<Label>().Select(static label => s_figures.Replace(label.Text, "0"))];
}
