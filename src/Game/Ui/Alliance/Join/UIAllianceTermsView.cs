/*
 * Holds the part of the form that founding and changing an alliance share: crest, country, type
 * and required level. A derived form says where type and level are stored, which label shows the
 * level and which template draws an answer. The edit buttons open lists filled by Offer; a clicked
 * answer returns through CreateItemClick, which stores it and closes both lists. Crest and country
 * are picked by way of the host, and set through SetLogoIcon and SetCountryInfo.
 */
namespace Quarnel;

/// <summary>A form for what an alliance shows of itself, and whom it takes. Founding one and changing one need the same answers.</summary>
public abstract class UIAllianceTermsView : Component
{
    public Label? maxMessageTips, countryStr, allianceTypeValue;
    public Picture? iconCountry, iconAlliance;
    public Button? btnChangeCountry, btnChangeIcon, btnEditAllianceType, btnEditRequireLevel;
    public Node? allianceTypeBg, requireLevelTypeBg;
    public Grid? allianceTypeGrid, requireLevelGrid;
    public ScrollView? requireLevelScrollView;
    public string country = "";
    public int iconIndex;

    /// <summary>
    /// Empty until OnCreated has run, so a derived form that overrides it must call the base.
    /// </summary>
    protected List<int> Levels { get; private set; } = [];

    protected abstract int Type { get; set; }
    protected abstract int Level { get; set; }
    protected abstract Label? LevelLabel { get; }
    protected abstract Template? Answer { get; }

    /// <summary>Realms may know more kinds than this program.</summary>
    public static AllianceType GetTypeByUIType(int type) =>
        (AllianceType)type is AllianceType.AT_CLOSE or AllianceType.AT_APPLICATION ? (AllianceType)type : AllianceType.AT_OPEN;

    public void SetLogoIcon(int value)
    {
        iconIndex = value;
        AllianceScreens.ShowLogo(iconAlliance, value);
    }

    public void SetCountryInfo(string value)
    {
        country = value;
        AllianceScreens.ShowCountry(iconCountry, countryStr, value);
    }

    /// <summary>An answer that one of the two lists has offered.</summary>
    public void CreateItemClick(UIAllianceCreateItemInfo? info)
    {
        // The setters write into the derived form's own fields. A null answer or one of type None
        // stores nothing, but the lists still close.
        if (info?.createType == AllianceCreateType.LevelLimit) Level = info.value;
        else if (info?.createType == AllianceCreateType.AllianceType) Type = info.value;
        ShowAllianceType();
    }

    protected override void OnCreated()
    {
        Levels = AllianceScreens.ReadLevels();
        // The lambda reads country at the click, so the picker opens with the present choice.
        btnChangeCountry?.OnClick.Add(() => Node.GetUp<IAllianceTermsHost>()?.HandlePopSelectCountryPanel(country));
        btnChangeIcon?.OnClick.Add(() => Node.GetUp<IAllianceTermsHost>()?.HandlePopSelectLogoPanel(iconIndex));
        btnEditAllianceType?.OnClick.Add(HandleEditAllianceTypeClick);
        btnEditRequireLevel?.OnClick.Add(HandleEditRequireLevelClick);
    }

    protected void ShowAllianceType()
    {
        // Passed through GetTypeByUIType, so a number it does not know is shown as open.
        allianceTypeValue.Write(UIUtility.GetAllianceTypeStr(GetTypeByUIType(Type)));
        LevelLabel.Write(Level.ToString());
        AllianceScreens.ShowList(allianceTypeBg, btnEditAllianceType, false);
        AllianceScreens.ShowList(requireLevelTypeBg, btnEditRequireLevel, false);
    }

    void HandleEditAllianceTypeClick()
    {
        // Works as a switch: a hidden list is opened and a visible one closed. Without the node
        // the pattern gives false.
        AllianceScreens.ShowList(allianceTypeBg, btnEditAllianceType, allianceTypeBg is { Active: false });
        // Offers the one type to change to. From AT_APPLICATION that is AT_OPEN; from AT_OPEN or
        // AT_CLOSE it is AT_APPLICATION.
        var other = Type == (int)AllianceType.AT_APPLICATION ? AllianceType.AT_OPEN : AllianceType.AT_APPLICATION;
        Offer(allianceTypeGrid, null, AllianceCreateType.AllianceType, [(int)other]);
    }

    void HandleEditRequireLevelClick()
    {
        AllianceScreens.ShowList(requireLevelTypeBg, btnEditRequireLevel, requireLevelTypeBg is { Active: false });
        // The list is filled on closing too, since the same click handler serves both ways.
        Offer(requireLevelGrid, requireLevelScrollView, AllianceCreateType.LevelLimit, Levels);
    }

    /// <summary>
    /// Every row gets an info object of its own, as the button keeps it until the click.
    /// </summary>
    void Offer(Grid? grid, ScrollView? view, AllianceCreateType what, IEnumerable<int> answers) => RowList.Fill(grid, Answer, answers,
        (UIAllianceCreateItemButton row, int answer) => row.SetContent(new() { createType = what, value = answer }), view);
}
