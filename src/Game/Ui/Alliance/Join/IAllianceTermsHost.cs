namespace Quarnel;

/// <summary>A screen with a form for an alliance's terms. The pickers of crest and country lie above the form, and answer by way of the screen.</summary>
public interface IAllianceTermsHost
{
    void HandlePopSelectCountryPanel(string country);
    void HandleCountrySelect(string country);
    void HandlePopSelectLogoPanel(int logoIndex);
    void HandleLogoTabChanged(string? filter);
    void HandleLogoSelect(int logoIndex);
}
