namespace Quarnel;

/// <summary>The rules of every field in which the player writes his name.</summary>
static class PlayerNameField
{
    const int MOST = 16, LEAST = 4;

    public static void SetUp(TextInput input)
    {
        (input.CharacterLimit, input.Validate) = (MOST, CharacterValidator.OnInputValidateCommon);
        input.Node.Add<UIInputLimitHelper>();
    }

    /// <summary>Tells the player when it is too short.</summary>
    public static bool CheckLength(string name)
    {
        if (QUtility.GetCharactersCount(name) >= LEAST) return true;
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("ERROR/NAME_MIN_LENGTH"), LEAST), GameUI.MessageType.Warning);
        return false;
    }
}
