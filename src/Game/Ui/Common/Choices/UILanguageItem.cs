/*
 * Shows one language by its name and, when clicked, passes its key to the GameDialogOptions found
 * upwards in the tree.
 */
namespace Quarnel;

/// <summary>A language that the player can choose.</summary>
public sealed class UILanguageItem : Component
{
    public Label? labelName;
    public Button? btnTarget;

    string m_language = "";

    public bool SetInfo(string? languageKey, string? localisedName)
    {
        // Without a key or a name the earlier language stays as it was, and false tells the caller
        // so.
        if (string.IsNullOrEmpty(languageKey) || string.IsNullOrEmpty(localisedName)) return false;
        m_language = languageKey;
        labelName.Write(localisedName);
        return true;
    }

    protected override void OnCreated() => btnTarget.OrNone()?.OnClick.Add(Choose);

    void Choose()
    {
        if (m_language != "") Node.GetUp<GameDialogOptions>()?.HandleLanguageSelect(m_language);
    }
}
