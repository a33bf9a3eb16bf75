/*
 * SetInfo picks the frame that fits the style and position, remembers it in lastFrame, starts its
 * Typewriter and sets it at the anchor of the position. OnLateFrame then keeps it at that anchor,
 * and HandleTypewriterEndWork turns the tap sign once the typing is done. Hiding goes through a
 * short delayed call, held in m_hiding, which StopTween can bring forward.
 */
namespace Quarnel;

/// <summary>What a lesson says, typed letter by letter, with or without whoever says it.</summary>
public sealed class UITutorialText : Component
{
    public enum Style { Text, TextWithPortrait }

    public enum Position { Top, Center, Bottom, Left, Right, BottomLeft }

    public enum CombineStyle { Text, TextWithPortrait, TextWithProtraitRight }

    const int LETTERS_A_SECOND = 30;
    const float HIDE_DELAY = 0.1f, TYPING_TURN = 90;

    public FrameCfg[] frames = [];
    public PositionCfg[] positions = [];

    public FrameCfg? lastFrame;
    public Typewriter? lastTypewriter;

    InvokerEntry? m_hiding;
    Node? m_place;

    /// <summary>
    /// The first arm that fits wins, so Text ignores the position: Text at Right stays Text.
    /// TextWithPortrait at Right gives TextWithProtraitRight, and at Left or Top it gives
    /// TextWithPortrait.
    /// </summary>
    public static CombineStyle GetCombineStyle(Style style, Position pos) => (style, pos) switch
    {
        (Style.Text, _) => CombineStyle.Text,
        (_, Position.Right) => CombineStyle.TextWithProtraitRight,
        _ => CombineStyle.TextWithPortrait,
    };

    public PositionCfg? GetPosition(Position pos) => Array.Find(positions, place => place.pos == pos);

    /// <param name="tip">With one, even an empty one, a sign tells when a tap goes on.</param>
    public void SetInfo(string content, Position pos, Style style, string? tip, string? portrait, float rotateAngle, bool showBg, bool showBgGrandian)
    {
        var combined = GetCombineStyle(style, pos);
        foreach (var frame in frames) frame.root.Show(frame.style == combined);
        // If several frames share the style, all of them are shown but the last gets the text. If
        // none has it, all are hidden by now, and lastFrame and m_place keep their earlier values.
        if (Array.FindLast(frames, frame => frame.style == combined) is not { } chosen) return;
        lastFrame = chosen;
        Type(chosen, content, tip);
        // Null for a position that is not configured; StandInPlace then leaves the frame where it
        // is.
        m_place = GetPosition(pos)?.anchor;
        StandInPlace();
        chosen.labelTip.OrNone()?.Node.Active = false;
        chosen.bg.Show(showBg);
        chosen.bgGrandian.Show(showBgGrandian);
        if (chosen.tapTip != null)
        {
            chosen.tapTip.Active = tip is not null;
            // The sign lies at 90 degrees while letters appear, and goes back to 0 when the
            // typewriter finishes.
            chosen.tapTip.LocalAngles = new(0, 0, TYPING_TURN);
        }
        if (!string.IsNullOrEmpty(portrait)) ShowSpeaker(chosen, portrait, rotateAngle);
    }

    /// <summary>A text that follows at once finds the frame still there.</summary>
    public void HideByTween()
    {
        // A second call replaces the pending hide, so the delay of 0.1 seconds counts from the
        // latest one.
        Invoker.Instance.CancelInvoke(m_hiding);
        m_hiding = Invoker.Instance.Invoke(BeginPlayTween, HIDE_DELAY);
    }

    public void BeginPlayTween()
    {
        m_hiding = null;
        // The Invoker holds the delayed call, so it can arrive when this component is already
        // gone.
        if (this != null) Node.Active = false;
    }

    /// <summary>Hides it now, if it is about to.</summary>
    public void StopTween()
    {
        if (Invoker.Instance.CancelInvoke(m_hiding)) BeginPlayTween();
    }

    public void HandleTypewriterEndWork() => lastFrame?.tapTip.OrNone()?.LocalAngles = default;

    /// <summary>The window may change its shape while somebody speaks.</summary>
    protected override void OnLateFrame() => StandInPlace();

    void StandInPlace()
    {
        if (m_place.OrNone() is { } place) lastFrame?.frame.OrNone()?.Position = place.Position;
    }

    void Type(FrameCfg frame, string content, string? tip)
    {
        if (frame.labelContent == null) return;
        frame.labelContent.Text = content;
        lastTypewriter = frame.labelContent.Node.GetOrAdd<Typewriter>();
        lastTypewriter.CharsPerSecond = LETTERS_A_SECOND;
        lastTypewriter.Restart();
        // The typewriter is reused from text to text. Removing the handler first keeps it from
        // being added twice, and drops it for a text without a tip.
        lastTypewriter.OnFinished.Remove(HandleTypewriterEndWork);
        if (tip is not null) lastTypewriter.OnFinished.Add(HandleTypewriterEndWork);
    }

    static void ShowSpeaker(FrameCfg frame, string portrait, float rotateAngle)
    {
        // A frame with a UI3DCharacter on its root shows the speaker as a model, turned by
        // rotateAngle; otherwise the name is used as a picture and the angle has no effect.
        if (frame.root.OrNone()?.Get<UI3DCharacter>() is { } figure) figure.SetModel(portrait, null, rotateAngle);
        else if (frame.portrait != null) UIUtility.SetImage(frame.portrait, portrait, "missing_texture");
    }

    public sealed class FrameCfg
    {
        public CombineStyle style;
        public Node? root, frame;
        public Label? labelContent, labelTip;
        public Picture? portrait;
        public Node? tapTip, bg, bgGrandian;
    }

    public sealed class PositionCfg
    {
        public Position pos;
        public Node? anchor;
    }
}
