namespace Quarnel;

/// <summary>Says a foreign line in the player's language, and again as it was written.</summary>
public sealed partial class UIChatMessage
{
    const int STEP = 45, FULL_TURN = 361;
    const float STEP_TIME = 0.1f;

    /// <summary>Turns the button once round.</summary>
    public IEnumerator<Wait> WaitForSecondToRotate(int val)
    {
        for (; val < FULL_TURN; val += STEP)
        {
            if (iconTranslate == null) yield break;
            iconTranslate.Node.LocalRotation = Turn.By(new(0, 0, -val));
            yield return Wait.Seconds(STEP_TIME);
        }
    }

    public void SendRepositionActiveWindowUpwards() => Node.GetUp<GamePanelChat>(inactiveToo: true)?.RepositionActiveWindowNextFrame();

    void PrepareTranslation()
    {
        if (iconTranslate == null) return;
        iconTranslate.Node.Active = CanTranslate;
        iconTranslate.OnClick.Clear();
        if (CanTranslate) iconTranslate.OnClick.Add(ToggleTranslation);
    }

    void ToggleTranslation()
    {
        Run(WaitForSecondToRotate(0));
        if (labelMsg == null || MsgType is not (ChatMessageType.Normal or ChatMessageType.Recruit)) return;
        if (labelMsg.Text != m_text)
        {
            Say(m_text);
            return;
        }
        var filling = m_filling;
        var isRecruit = MsgType == ChatMessageType.Recruit;
        GoogleTranslationHelper.Trans(isRecruit ? string.Join(':', m_parameters![1..^2]) : m_text, translated =>
        {
            if (translated is not { Count: > 0 } || this == null || filling != m_filling) return;       // the row may show another message by now
            Say(isRecruit ? ConstructRecruitLinkText(m_parameters!, translated[0]) ?? "" : translated[0]);
        });
    }

    void Say(string text)
    {
        labelMsg.OrNone()?.Text = text;
        RefreshBackground(isDeferred: true);
        Call(nameof(SendRepositionActiveWindowUpwards));
    }
}
