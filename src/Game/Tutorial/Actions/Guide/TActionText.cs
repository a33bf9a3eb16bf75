/*
 * Drives a text by asking SendText every frame until it answers. A text that does not exist
 * completes the action at once. One that waits for a tap completes in OnTypingComplete, and a
 * timed one completes as soon as it shows, while a TipTextObject on a node of its own closes it
 * later.
 */
namespace Quarnel;

/// <summary>Says something. It waits for the player's tap, or closes the text by itself while the lesson goes on.</summary>
public sealed class TActionText : TActionBasicText
{
    bool m_waitTap = true;
    float m_tipTime = -1;
    Node? tipObj;

    public TActionText() { }

    public TActionText(string message, float tipTime, string portrait, UITutorialText.Position position)
    {
        m_message = message;
        m_tipTime = tipTime;
        m_portrait = portrait;
        m_position = position;
        m_style = UITutorialText.Style.TextWithPortrait;
        // A negative time means waiting for a tap, so a time above 0 makes a text that closes by
        // itself.
        m_waitTap = m_tapToContinue = tipTime < 0;
    }

    /// <summary>
    /// A timed text outlives its action, so an aborted lesson has to close it even after
    /// completion.
    /// </summary>
    public override bool CancelableAfterEffect => m_tipTime > 0;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        base.LoadFrom(sheet, tabName, row);
        // Any N in the cell, large or small, turns the waiting off: "No" does, "Yes" does not.
        m_waitTap = m_tapToContinue = !sheet.GetString(tabName, "Wait Tap", row, "Yes").Contains('N', StringComparison.OrdinalIgnoreCase);
        m_tipTime = sheet.GetFloat(tabName, "Tip Time", row, -1);
    }

    /// <summary>Until the words can be shown he shall not run away from them.</summary>
    public override void Execute()
    {
        m_portrait = TutorialUtility.RebuildFormat(m_portrait);
        if (m_waitTap) GameUI.FullScreenOpMask(null);
    }

    public override void UpdateAction()
    {
        switch (SendText())
        {
            case TutorialBasicTextResult.TextNoExist:
                if (m_waitTap) GameUI.DisableOpMask(true);
                ActionComplete();
                break;
            case TutorialBasicTextResult.Success when m_waitTap:
                // The mask and the text get the same handler, so a tap on either one counts.
                GameUI.FullScreenOpMask(OnTypingComplete);
                GameUI.ClearTextHandler();
                GameUI.SetTextHandler(OnTypingComplete);
                break;
            case TutorialBasicTextResult.Success when m_tipTime > 0:
                tipObj = new("TipTimeController");
                tipObj.Add<TipTextObject>().TickStart(this, m_tipTime);
                ActionComplete();
                break;
        }
    }

    public override void Abort()
    {
        // The timer goes first, or it would run on after its text has been closed here.
        if (m_tipTime > 0) Node.DestroyNow(tipObj.OrNone());
        else GameUI.DisableOpMask(true);
        CloseText();
    }

    /// <summary>Shows the text although nobody runs the action.</summary>
    public void ActiveTipSelf()
    {
        Initialize();
        // SendText is asked just once here, as no step repeats the update.
        UpdateAction();
    }

    void OnTypingComplete()
    {
        // The first tap while the words are still being typed only fills them in; the next one
        // closes the text.
        if (!IsFullText)
        {
            FullText();
            return;
        }
        GameUI.DisableOpMask(true);
        CloseText();
        ActionComplete();
    }

    /// <summary>Closes a text when its time is over, whatever the lesson does meanwhile.</summary>
    public sealed class TipTextObject : Component
    {
        TActionText? m_owner;

        public void TickStart(TActionText owner, float time)
        {
            m_owner = owner;
            Run(TimeTick(time));
        }

        protected override void OnCreated() => Node.Keep();

        IEnumerator<Wait> TimeTick(float time)
        {
            yield return Wait.Seconds(time);
            m_owner?.CloseText();
            Node.Destroy(Node);
        }
    }
}
