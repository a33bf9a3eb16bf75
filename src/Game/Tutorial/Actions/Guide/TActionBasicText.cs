/*
 * Loads a lesson's message from its row, shows it with an optional portrait and sound, and takes
 * it away again. A subclass calls SendText until it returns something other than Wait; that call
 * replaces the text on the screen and hooks the tap handler and the typewriter. The flag fullText
 * turns true when the typing ends or is cut short, and SimpleTapFlow reads it to choose between
 * completing the text and closing it. CloseText undoes what SendText has hooked up.
 */
namespace Quarnel;

/// <summary>
/// Only Wait leaves the text unsent and worth another try. TextNoExist counts as sent too, so an
/// empty text is not tried again.
/// </summary>
public enum TutorialBasicTextResult { Wait, Sent, Success, TextNoExist }

/// <summary>An action that says something while it guides the player.</summary>
public abstract class TActionBasicText : TutorialAction
{
    const float PORTRAIT_TURN = 15;
    const string DEFAULT_PORTRAIT = "RIG_HC002_PortraitTorso", VOICE = "TutorialDialogue";

    protected string m_textActionName = "", m_message = "", m_portrait = "", m_soundAction = "";
    protected UITutorialText.Position m_position;
    protected UITutorialText.Style m_style;
    /// <summary>
    /// SendText sets sent and nothing in this class clears it, so an action that can run twice must
    /// do so itself, as TActionDrag.Execute does.
    /// </summary>
    protected bool m_showBg, m_showBgGrandian, m_tapToContinue, sent;

    bool fullText;
    Typewriter? typewriterEffect;
    TutorialAction? m_soundIns;

    /// <summary>The message is a text's key.</summary>
    public bool UseLocal { get; set; } = true;

    public bool IsFullText => fullText;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_textActionName = sheet.GetString(tabName, "Name", row, "");
        m_message = sheet.GetString(tabName, "LocTagText", row, "");
        m_showBgGrandian = sheet.GetBool(tabName, "Show BgGrandian", row, false);
        m_showBg = sheet.GetBool(tabName, "Show Background", row, false);
        m_portrait = sheet.GetString(tabName, "Text Portrait", row, "");
        // The word "Default" stands for a fixed portrait, while a blank cell means none. It must
        // be replaced before Preload and Show use the name.
        if (m_portrait == "Default") m_portrait = DEFAULT_PORTRAIT;
        m_position = PositionOf(sheet.GetString(tabName, "Text Position", row, "Mid").ToUpperInvariant());
        m_soundAction = sheet.GetString(tabName, "Sound Action", row, "");
        m_style = m_portrait != "" ? UITutorialText.Style.TextWithPortrait : UITutorialText.Style.Text;
    }

    /// <summary>A placeholder is known only when the text shows.</summary>
    public override void Preload()
    {
        if (m_portrait != "" && m_portrait.AsSpan().IndexOfAny('<', '>') < 0) CharacterPreloader.Instance.PreLoad(m_portrait, CharacterDef.LoadType.TOC);
    }

    /// <summary>The player sees the screen of which is spoken.</summary>
    protected static bool IsStageSet =>
        GameUI.Common?.panelMessage.OrNone() is not null && GameUI.CurrentScreen is not (null or "Loading") && GameUI.Objects is not { IsFadingIn: true };

    /// <summary>Where the text stands.</summary>
    protected virtual UITutorialText.Position Place => m_position;

    /// <summary>Shows the text, once. While the interface is not ready it can be tried again.</summary>
    public TutorialBasicTextResult SendText()
    {
        if (sent) return TutorialBasicTextResult.Sent;
        if (!IsStageSet) return TutorialBasicTextResult.Wait;
        var content = m_message != "" && UseLocal ? UIUtility.GetLocal(m_message) : m_message;
        // The old text goes first, with its tap handler, so two texts never compete for the taps.
        // This happens even if the new content turns out to be empty.
        CloseText();
        sent = true;
        if (content == "") return TutorialBasicTextResult.TextNoExist;
        Show(content);
        // Must be false before the first tap can arrive; a true left by an earlier text would make
        // that tap close this one unread.
        fullText = false;
        GameUI.SetTextHandler(SimpleTapFlow);
        typewriterEffect = GameUI.GetCurrentTextTypewriter();
        typewriterEffect?.OnFinished.Add(OnEndOfTypeWriterEffect);
        Speak();
        return TutorialBasicTextResult.Success;
    }

    public void CloseText()
    {
        GameUI.HideText();
        GameUI.ClearTextHandler();
        // Without this a typewriter that is used again would still report to this action and mark
        // its text as complete. It may be gone by now, hence OrNone.
        typewriterEffect.OrNone()?.OnFinished.Remove(OnEndOfTypeWriterEffect);
        m_soundIns?.ActionComplete();
        m_soundIns = null;
    }

    public void FullText()
    {
        if (fullText) return;
        // Finishing may already set the flag through OnFinished; the next line sets it as well for
        // a text that has no typewriter.
        typewriterEffect.OrNone()?.Finish();
        fullText = true;
    }

    /// <summary>The first tap completes a text that is being typed, the next closes it.</summary>
    public void SimpleTapFlow()
    {
        if (fullText) CloseText();
        else FullText();
    }

    /// <summary>Whoever taps another button through the mask is told why nothing happens.</summary>
    protected static void CheckForBlockedButton()
    {
        if (UiInput.HitAll(UiInput.TouchPosition).Exists(static node => node.Get<Button>() is not null)) GameUI.Message(UIUtility.GetLocal("TUTORIAL/ACTION_DISABLED"));
    }

    /// <summary>The sheets spell the bottom with "But".</summary>
    static UITutorialText.Position PositionOf(string word)
    {
        // The order decides, since the words overlap: "BUTTOMLEFT" also contains "BUT" and "LEFT",
        // so it is tested first. "MID" matches nothing and ends as Center.
        if (word.Contains("BUTTOMLEFT")) return UITutorialText.Position.BottomLeft;
        if (word.Contains("TOP")) return UITutorialText.Position.Top;
        if (word.Contains("BUT")) return UITutorialText.Position.Bottom;
        if (word.Contains("LEFT")) return UITutorialText.Position.Left;
        return word.Contains("RIGHT") ? UITutorialText.Position.Right : UITutorialText.Position.Center;
    }

    void Show(string content)
    {
        var tip = m_tapToContinue ? UIUtility.GetLocal("TUTORIAL/TAP_CONTINUE") : null;
        var hasPortrait = m_style == UITutorialText.Style.TextWithPortrait;
        // The portrait turns by +15 for a text on the right and by -15 for any other place. This
        // goes by m_position, so a subclass that overrides Place does not change the turn.
        var turn = m_position == UITutorialText.Position.Right ? PORTRAIT_TURN : -PORTRAIT_TURN;
        GameUI.ShowText(content, Place, m_style, tip, hasPortrait ? m_portrait : null, hasPortrait ? turn : 0, m_showBg, m_showBgGrandian);
    }

    void Speak()
    {
        if (m_soundAction == "") return;
        // The name is tried as a tutorial action first and only then as a sound. The action is
        // kept so that CloseText can complete it along with the text.
        if (TutorialMgr.Instance.IsActionExist(m_soundAction))
        {
            m_soundIns = TutorialMgr.Instance.CreateAction(m_soundAction);
            m_soundIns?.Execute();
        }
        else SoundMgr.PlayRandom(m_soundAction, SoundMgr.GetAudioSource(VOICE), loop: false);
    }

    void OnEndOfTypeWriterEffect() => fullText = true;
}
