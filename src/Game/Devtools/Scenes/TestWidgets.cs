/*
 * Puts many small interface parts on one board and reports what they do. The layout fills the
 * public fields; OnCreated ties the callbacks and key messages to this component, and OnFirstFrame
 * fills the texts and starts a part that comes and goes by itself. Reports run through Say, which
 * shows the newest word and keeps them all in m_words for the log lines. Enqueue sends words
 * through a Speaker, and m_lock keeps its button off meanwhile.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>A board of small parts, for whoever wants to use one of them.</summary>
public sealed class TestWidgets : Component
{
    const float SHOWN = 3;
    const int LINE_WIDTH = 380, LINE_HEIGHT = 34;

    /// <summary>Says one word after the other, and takes new ones only when all are said.</summary>
    sealed class Speaker : AutoFlow<string>
    {
        const float PAUSE = 0.6f;

        public Action<string>? Say;

        protected override bool DoCurrentWork(string work, Action<object?> backToFlow, ref bool nextActionInNextUpdate)
        {
            Say?.Invoke(work);
            // The word is said at once and the wait comes after it, so the words follow each other
            // 0.6 apart and not in a single frame.
            nextUpdateFrameTimeWait = PAUSE;
            nextActionInNextUpdate = true;
            return true;
        }
    }

    public Label? said, fitted, inches, arrow;
    public UILogItem[] lines = [];
    public UIKeyBoardEventTrigger byArrows = null!;
    public UIButtonTirggerDetection byKey = null!;
    public UIFlyItemScale flying = null!;
    public UIAlphaItemHelper together = null!;
    public UIAutoPlayTweenHelper playing = null!;
    public UIAudioPlayAhead ahead = null!;
    public UITextBox note = null!;
    public Button queue = null!;

    Speaker m_speaker = null!;
    FlowLockCtrl m_lock = null!;
    readonly List<string> m_words = [];
    int m_arrow;

    [Sample]
    internal static void SmallParts(Node root) => Layouts.Make<TestWidgets>(root);

    /// <summary>For a start without a launcher. Here no level ever comes.</summary>
    [Sample]
    static void Splash(Node root) => Layouts.Make<SplashScreen>(root).mainLevel = "Nowhere";

    public void Tell() => Say("Heard");

    protected override void OnCreated()
    {
        playing.tweenFinishCallBackFuc = () => Say("The tweens are over");
        m_lock = new(isLocked => queue.Enabled = !isLocked);
        m_speaker = Node.Add<Speaker>();
        m_speaker.Say = Say;
        // The trigger finds these methods by name on this node. More and Less have no other
        // caller.
        byArrows.eventRight = new() { sendObject = Node, sendMessage = nameof(More) };
        byArrows.eventLeft = new() { sendObject = Node, sendMessage = nameof(Less) };
        byArrows.eventEnter = new() { sendObject = Node, sendMessage = nameof(Tell) };
        foreach (var line in lines) line.SetDimensions(LINE_WIDTH, LINE_HEIGHT);
    }

    protected override void OnFirstFrame()
    {
        fitted!.Text = "A text that has to do with the room that there is, however long it may have become.";
        UILabelSizeHelper.SetLabelFontSize(fitted, 130, 60);
        note.SetText("A note at the side");
        var letters = new PlatformFloat();
        foreach (var category in Node.GetAllDown<UIInventoryCategoryFilter>(inactiveToo: true)) category.OnCategoryFilterChanged = Say;
        letters.ConfigPlatform([new() { left = 0, right = 7 }, new() { left = 7, right = 13 }]);
        letters.ConfigValues(32, [48, 40]);
        inches.Write($"{letters.Value}");
        Appear();
    }

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.Enter)) byKey.ControllerButtonDetection();
    }

    void Say(string what)
    {
        said.Write(what);
        m_words.Add(what);
        // The lines are a window on the end of m_words. With 5 words and 3 lines first is 2, so
        // they show words 2, 3 and 4 and light up the last. With fewer words than lines first is 0
        // and the spare lines stay blank.
        var first = Math.Max(0, m_words.Count - lines.Length);
        foreach (var (i, line) in lines.Index())
        {
            line.ID = first + i;
            line.Text = m_words.ElementAtOrDefault(line.ID) ?? "";
            line.Highlight = line.ID == m_words.Count - 1;
        }
    }

    void More() => arrow.Write($"{++m_arrow}");

    void Less() => arrow.Write($"{--m_arrow}");

    void Appear()
    {
        // SHOWN is handed to the steps as an object and cast back to float, so it must stay a
        // float: a boxed int would throw here.
        FlowUnility.FlowAll(FlowUnility.Group(_ => flying.PlayFlyIn(), shown => together.ShowItems((float)shown!)), SHOWN);
        // Appear and Disappear call each other, so the parts show for 3, go back, and return after
        // 1 for as long as the board lives.
        Call(nameof(Disappear), SHOWN);
    }

    void Disappear()
    {
        flying.PlayToBack();
        Call(nameof(Appear), 1);
    }

    void PlayAhead()
    {
        // The sound plays on a source on ahead's own node, which later clicks use again.
        SoundMgr.PlayRandom("new_hero_summon_statue_break", ahead.Node.GetOrAdd<SoundSource>(), loop: false);
        ahead.Play();
    }

    void Enqueue()
    {
        m_lock.Lock("words");
        // The release is set before the first word goes in. The button thus stays off until the
        // third is said, as the speaker takes no new words before that.
        m_speaker.Reset(() => m_lock.Release("words"));
        foreach (var word in (ReadOnlySpan<string>)["One", "Two", "Three"]) m_speaker.Flow(word);
    }
}
