/*
 * Lets the player type a name and hands it to the callback that came with the opening info.
 * CleanName filters the text at each change, and the OK button or a submit runs Confirm, while the
 * close button leaves without calling back.
 */
namespace Quarnel;

/// <summary>Asks for the name of a saved team.</summary>
public sealed class GameDialogPresetTeamSet : Component, IGameDialog<UIPresetTeamNameInfo>
{
    public const string NAME = "PresetTeamSet";

    const int MOST_LETTERS = 20;

    /// <summary>The realm takes none of these in a name.</summary>
    const string DROPPED = "\r\t\n []<>:#${}";

    public Button? btnClose, btnOK;
    public TextInput input = null!;
    public Label? popTitle;

    UIPresetTeamNameInfo? m_info;

    public void OnOpen(UIPresetTeamNameInfo info) => SetContent(info);

    public bool OnClose()
    {
        m_info = null;
        input.IsSelected = false;
        // Silent, so that emptying the field does not count as an edit.
        input.Set("", notify: false);
        return false;
    }

    public void SetContent(UIPresetTeamNameInfo info)
    {
        m_info = info;
        UIUtility.SetLocal(popTitle, "EDITTEAM/PRESET_POP_TITLE");
        input.Value = info.defaultText;
    }

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(Close);
        btnOK?.OnClick.Add(Confirm);
        input.CharacterLimit = MOST_LETTERS;
        input.Validate = CharacterValidator.OnInputValidateCommon;
        input.OnSubmit.Add(Confirm);
        input.OnChange.Add(CleanName);
    }

    static void Close() => GameUI.CloseDialog(NAME);

    void CleanName()
    {
        // Strips markup first, then single letters: "My Team" becomes "MyTeam".
        var clean = string.Concat(Markup.Strip(input.Value).Where(static letter => !DROPPED.Contains(letter)));
        if (clean != input.Value) input.Set(clean, notify: false);
    }

    void Confirm()
    {
        // Has to come before Close, since OnClose drops m_info and empties the input. An empty
        // name is passed on too.
        m_info?.callback?.Invoke(Markup.Strip(input.Value));
        Close();
    }
}
