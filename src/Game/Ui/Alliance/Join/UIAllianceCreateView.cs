/*
 * Adds a name, a message and the cost to the shared terms form. SetContent readies the form when
 * the create tab is chosen and keeps earlier answers. The create button checks the name's length,
 * strips markup and sends the answers to GameScreenAllianceJoin, which checks them further before
 * the provider is asked.
 */
namespace Quarnel;

/// <summary>The form on which a player founds an alliance.</summary>
public sealed class UIAllianceCreateView : UIAllianceTermsView
{
    const int LONGEST_NAME = 16, LEAST_LETTERS = 4;

    public TextInput? inputNameValue, inputMessage;
    public Button? btnCreate;
    public Label? maxNameTips, costValue, alliancePlayerLimitValue;
    public Template? createItem;
    public int allianceTypeIndex, playerLevelLimit = 10;

    protected override int Type { get => allianceTypeIndex; set => allianceTypeIndex = value; }
    protected override int Level { get => playerLevelLimit; set => playerLevelLimit = value; }
    protected override Label? LevelLabel => alliancePlayerLimitValue;
    protected override Template? Answer => createItem;

    /// <param name="gem">What it costs.</param>
    public void SetContent(int gem, int logoCount)
    {
        // Index 0 counts as no crest yet, so one is drawn at random and kept on later visits.
        // Math.Max holds the upper bound at 2 even for a logoCount of 0, above the lower bound of
        // 1.
        if (iconIndex == 0) iconIndex = Whim.Int(1, Math.Max(2, logoCount));
        SetLogoIcon(iconIndex);
        SetCountryInfo(country);
        maxNameTips.Write(UIUtility.Format(UIUtility.GetLocal("INPUT/MAX_NAME_TIPS"), LONGEST_NAME));
        ShowAllianceType();
        UpdateCost(gem);
    }

    public void UpdateCost(int gem) =>
        costValue.Write(PlayerMgr.GetLocalPlayer() is { } player && player.gemCurrency < gem ? $"[ff0000]{gem}" : $"[E7AA5A]{gem}");

    protected override void OnCreated()
    {
        // The base reads the levels and connects the edit buttons; without this call they would
        // stay dead.
        base.OnCreated();
        btnCreate?.OnClick.Add(HandleBtnCreateClick);
        AllianceScreens.PrepareInput(inputNameValue, LONGEST_NAME);
        AllianceScreens.PrepareDeclaration(inputMessage, maxMessageTips);
        inputNameValue?.OnChange.Add(CleanName);
    }

    void CleanName()
    {
        // Turns "My Clan" into "MyClan". The input cannot be null here, since the listener is
        // added to an existing one.
        var name = string.Concat(Markup.Strip(inputNameValue!.Value).Where(static letter => letter is not ('\r' or '\t' or '\n' or ' ')));
        // Writing with a notice would raise OnChange and run this method again.
        inputNameValue.Set(name, notify: false);
    }

    void HandleBtnCreateClick()
    {
        if (inputNameValue is null || inputMessage is null) return;
        // Counts characters through QUtility, as the screen does in its own check.
        if (QUtility.GetCharactersCount(inputNameValue.Value) < LEAST_LETTERS)
        {
            GameUI.Message(UIUtility.Format(UIUtility.GetLocal("ERROR/ALLIANCE_NAME_MIN_LENGTH"), LEAST_LETTERS), GameUI.MessageType.Warning);
            return;
        }
        Node.GetUp<GameScreenAllianceJoin>()?.HandleAllianceCreateReq(new UIAllianceItemBaseInfo
        {
            nameValue = Markup.Strip(inputNameValue.Value), declaration = Markup.Strip(inputMessage.Value), requireLevel = playerLevelLimit,
            country = country.ToUpperInvariant(), iconIndex = iconIndex, allianceType = GetTypeByUIType(allianceTypeIndex),
        });
    }
}
