/*
 * Switches a row between its written text and a translation. PrepareTranslation sets up the button
 * for each new message, and ToggleTranslation compares the label with m_text to know which of the
 * two is showing. The answer arrives later through a callback, which m_filling guards against a
 * row that has been refilled.
 */
namespace Quarnel;

/// <summary>Says a foreign line in the player's language, and again as it was written.</summary>
public sealed partial class UIChatMessage
{
    public void SendRepositionActiveWindowUpwards() => Node.GetUp<GamePanelChat>(inactiveToo: true)?.RepositionActiveWindowNextFrame();

    void PrepareTranslation()
    {
        if (iconTranslate == null) return;
        iconTranslate.Node.Active = CanTranslate;
        // Rows are reused, so without this each filling would add another handler and one tap
        // would toggle several times.
        iconTranslate.OnClick.Clear();
        if (CanTranslate) iconTranslate.OnClick.Add(ToggleTranslation);
    }

    void ToggleTranslation()
    {
        Run(GoogleTranslationHelper.Turn(iconTranslate!.Node));
        if (labelMsg == null || MsgType is not (ChatMessageType.Normal or ChatMessageType.Recruit)) return;
        if (labelMsg.Text != m_text)
        {
            Say(m_text);
            return;
        }
        var filling = m_filling;
        var isRecruit = MsgType == ChatMessageType.Recruit;
        // A recruiting message sends only its middle: of the fields a:b:c:d:e:f it translates
        // b:c:d. The link text is then built anew around the answer.
        GoogleTranslationHelper.Trans(isRecruit ? string.Join(':', m_parameters![1..^2]) : m_text, translated =>
        {
            if (this == null || filling != m_filling) return;       // the row may show another message by now
            if (translated is not [var meaning, ..]) GameUI.Warn("CHAT/NO_TRANSLATION");
            else Say(isRecruit ? ConstructRecruitLinkText(m_parameters!, meaning) ?? "" : meaning);
        });
    }

    void Say(string text)
    {
        labelMsg.OrNone()?.Text = text;
        // The new text may take more or fewer lines, so the background and the window's layout
        // have to follow.
        RefreshBackground(isDeferred: true);
        Call(nameof(SendRepositionActiveWindowUpwards));
    }
}
