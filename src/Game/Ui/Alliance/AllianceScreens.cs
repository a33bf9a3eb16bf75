namespace Quarnel;

/// <summary>What the two screens of the alliances share.</summary>
static class AllianceScreens
{
    /// <summary>The camera has arrived at the Guest House by then.</summary>
    public const float SECONDS_TO_BLUR = 0.5f;

    const int LONGEST_DECLARATION = 64;

    /// <summary>Bytes, as the realm counts them, and no pictures among them.</summary>
    public static void PrepareInput(TextInput? input, int limit)
    {
        if (input is null) return;
        input.Validate = CharacterValidator.OnInputValidateCommon;
        input.CharacterLimit = limit;
        input.Node.GetOrAdd<UIInputLimitHelper>();
    }

    public static void PrepareDeclaration(TextInput? input, Label? tip)
    {
        PrepareInput(input, LONGEST_DECLARATION);
        tip.Write(UIUtility.Format(UIUtility.GetLocal("INPUT/MAX_CHAR_TIPS"), LONGEST_DECLARATION));
    }

    /// <summary>What an alliance may ask of its members.</summary>
    public static List<int> ReadLevels()
    {
        var levels = new List<int>();
        foreach (var piece in GameCore.Configuration.Get("AlliancePlayerLevel", "").Split(','))
        {
            if (Numbers.Int(piece) is { } level)
            {
                levels.Add(level);
                continue;
            }
            Log.Error("try parse alliance player level failed.");
            break;
        }
        return levels;
    }

    public static void ShowLogo(Picture? picture, int logo) =>
        UIUtility.SetTexture(picture, UIUtility.GetAllianceIcon(logo)?.icon ?? "", "missing_texture");

    public static void ShowCountry(Picture? flag, Label? name, string country)
    {
        UIUtility.SetTexture(flag, UIUtility.GetCountryIcon(country), "missing_texture");
        name.Write(UIUtility.GetCountryStr(country));
    }

    /// <summary>Opens or closes the list of a button, whose arrow then points to where it goes.</summary>
    public static void ShowList(Node? list, Button? button, bool isOpen)
    {
        list.Show(isOpen);
        button?.Node.Find("icon")?.LocalAngles = new(0, 0, isOpen ? 180 : 0);
    }
}
