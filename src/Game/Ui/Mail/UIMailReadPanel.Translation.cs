namespace Quarnel;

/// <summary>One button turns the letter into the player's language and back, and itself once round.</summary>
public sealed partial class UIMailReadPanel
{
    const int FULL_TURN = 360, TURN_STEP = 45;
    const float TURN_STEP_SECONDS = 0.1f;

    void HandleBtnTranslateClick()
    {
        Run(Spin(btnTranslate!.Node));
        Translate(title, titleSource);
        Translate(bodyWithAttachments, textSource);
        Translate(bodyWithoutAttachments, textSource);
    }

    static IEnumerator<Wait> Spin(Node button)
    {
        for (var angle = 0; angle <= FULL_TURN; angle += TURN_STEP)
        {
            button.LocalAngles = new(0, 0, -angle);
            yield return Wait.Seconds(TURN_STEP_SECONDS);
        }
    }

    /// <summary>The answer may come when another letter is open.</summary>
    static void Translate(Label? label, string source)
    {
        if (label is not { Node.ActiveInScene: true }) return;
        if (label.Text != source) label.Text = source;
        else GoogleTranslationHelper.Trans(source, texts =>
        {
            if (texts is [var translation, ..] && label.OrNone()?.Text == source) label.Text = translation;
        });
    }
}
