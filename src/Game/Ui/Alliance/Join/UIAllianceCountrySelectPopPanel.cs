/*
 * Lets the player toggle a country in a list and hands it to the IAllianceTermsHost above on
 * closing. SetInfo takes the present country and fills the rows; a toggle changes m_country alone,
 * and the close button reports that before it hides the panel.
 */
namespace Quarnel;

/// <summary>Picks where an alliance comes from. Closing it takes the choice.</summary>
public sealed class UIAllianceCountrySelectPopPanel : Component
{
    public Grid? countryRoot;
    public ScrollView? scrollView;
    public Template? itemPrefab;
    public Button? btnClose;

    string m_country = "";

    public void SetInfo(string defaultValue, IReadOnlyCollection<string> countryList)
    {
        m_country = defaultValue;
        // Empty entries are left out, as they name no country to pick.
        RowList.Fill<UIAllianceCountrySelectHelper, string>(countryRoot, itemPrefab, countryList.Where(static country => country != ""), AddCountry, scrollView);
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(() =>
    {
        Node.GetUp<IAllianceTermsHost>()?.HandleCountrySelect(m_country);
        Node.Active = false;
    });

    bool AddCountry(UIAllianceCountrySelectHelper row, string country)
    {
        row.Node.Name += country;
        row.SetInfo(country);
        // Set before the listener is added, so that marking the present country does not count as
        // a choice.
        row.btnTarget?.Value = country == m_country;
        row.btnTarget?.OnChange.Add(HandleToggleChange);
        return true;
    }

    void HandleToggleChange()
    {
        // The toggle being switched off also reports a change; it is passed over.
        if (UiInput.CurrentToggle is not { Value: true } toggle || toggle.Node.GetUp<UIAllianceCountrySelectHelper>() is not { } row) return;
        // Kept in upper case: the row "de" is reported as "DE".
        if (row.country != "" && row.country != m_country) m_country = row.country.ToUpperInvariant();
    }
}

/// <summary>One of them.</summary>
public sealed class UIAllianceCountrySelectHelper : Component
{
    public string country = "";
    public Toggle? btnTarget;
    public Picture? iconCountry;
    public Label? countryStr;

    public void SetInfo(string value)
    {
        country = value;
        AllianceScreens.ShowCountry(iconCountry, countryStr, value);
    }
}
