namespace Quarnel;

/// <summary>One button turns the letter into the player's language and back, and itself once round.</summary>
public sealed partial class UIMailReadPanel
{
    void HandleBtnTranslateClick()
    {
        Run(GoogleTranslationHelper.Turn(btnTranslate!.Node));
        Translate(title, titleSource);
        Translate(bodyWithAttachments, textSource);
        Translate(bodyWithoutAttachments, textSource);
    }

    /// <summary>The answer may come when another letter is open.</summary>
    void Translate(Label? label, string source)
    {
        if (label is not { Node.ActiveInScene: true }) return;
        if (label.Text != source) label.Text = source;
        else GoogleTranslationHelper.Trans(source, texts =>
        {
            if (label.OrNone()?.Text != source) return;
            if (texts is [var translation, ..]) label.Text = translation;
            else if (label != title) GameUI.Warn("CHAT/NO_TRANSLATION");
        });
    }
}
