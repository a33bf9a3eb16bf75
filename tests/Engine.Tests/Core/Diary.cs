/*
 * Two components through which tests watch and steer the engine. Diary turns the engine's
 * callbacks, and messages sent to it by name, into words in a list; a test lets something happen
 * and compares what Take returns. Puppet hands its callbacks to delegates, so a test can act from
 * inside the engine's own calls.
 */
namespace Quarnel.Tests;

/// <summary>Notes what the engine calls, in its order.</summary>
public sealed class Diary : Component
{
    readonly List<string> m_lines = [];

    public void Note(string line) => m_lines.Add(line);

    /// <summary>What was noted since the last question.</summary>
    public string Take()
    {
        var all = string.Join(' ', m_lines);
        // Emptying the list lets a test check one stretch of time after another without the
        // earlier words.
        m_lines.Clear();
        return all;
    }

    protected override void OnCreated() => Note("created");
    protected override void OnEnabled() => Note("enabled");
    protected override void OnFirstFrame() => Note("first");
    protected override void OnFrame() => Note("frame");
    protected override void OnLateFrame() => Note("late");
    protected override void OnDisabled() => Note("disabled");
    protected override void OnDestroyed() => Note("destroyed");
    protected override void OnQuit() => Note("quit");

    void Ring() => Note("ring");
    void Ding() => Note("ding");
    bool Chain() { Call(nameof(Ring)); Note("chain"); return true; }
    /// <summary>
    /// The overloads note different words, which shows the one a message chose: 3 gives "number 3",
    /// while 2.5f fits neither parameter and gives "nothing".
    /// </summary>
    void OnItem() => Note("nothing");
    void OnItem(string text) => Note("text " + text);
    void OnItem(int number) => Note("number " + number);
    void OnText(string text) => Note("text " + text);
    void OnBroken() => throw new InvalidOperationException("broken on purpose");
}

/// <summary>Does in an operation what the test tells it.</summary>
public sealed class Puppet : Component
{
    /// <summary>
    /// A delegate left null is skipped, so a test sets just those it needs.
    /// </summary>
    public Action<Puppet>? Created { get; set; }
    public Action<Puppet>? Enabling { get; set; }
    public Action<Puppet>? Framed { get; set; }
    public Action<Puppet>? Ended { get; set; }

    protected override void OnCreated() => Created?.Invoke(this);
    protected override void OnEnabled() => Enabling?.Invoke(this);
    protected override void OnFrame() => Framed?.Invoke(this);
    protected override void OnDestroyed() => Ended?.Invoke(this);
}
