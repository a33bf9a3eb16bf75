/*
 * Fills a grid with the themes it is given and asks for confirmation when the player picks one
 * that is not in use. HandleSelectCityTheme opens the prompt; Yes sends the request for the theme,
 * and any other answer resets the choices through SetTarget.
 */
namespace Quarnel;

/// <summary>Lets the player choose how his town looks.</summary>
public sealed class DialogSelectCityTheme : Component, IGameDialog<List<string>>
{
    public Button btnClose = null!;
    public Template choiceTemplate = null!;
    public Grid? grid;

    string m_selectCityTheme = "", m_usingCityTheme = "";

    public void OnOpen(List<string> cityThemes) => SetContent(cityThemes);

    protected override void OnCreated() => btnClose.OnClick.Add(HandleCloseDialog);

    static void HandleCloseDialog() => GameUI.CloseDialog("CityTheme");

    void SetContent(List<string> cityThemes)
    {
        var city = PlayerMgr.GetLocalPlayer()?.CityData;
        // A promoted theme counts as the one in use only if the town has useHoilday set; otherwise
        // it is the town's own, or empty without a town.
        m_usingCityTheme = SalePromotionMgr.Theme is { Length: > 0 } promoted && city is { useHoilday: true } ? promoted : city?.myCurrentCity ?? "";
        RowList.Fill(grid, choiceTemplate, cityThemes, (UICityThemeSelectHelper choice, string theme) =>
        {
            choice.SetContent(m_usingCityTheme, theme);
            choice.SetTarget();
            choice.btnTarget?.OnChange.Add(HandleSelectCityTheme);
        });
    }

    void HandleSelectCityTheme()
    {
        // Switching a toggle off raises the event too; only the one switched on counts as a pick.
        if (UiInput.CurrentToggle is not { Value: true } toggle || toggle.Node.GetUp<UICityThemeSelectHelper>() is not { cityTheme: { Length: > 0 } item }) return;
        // The pick is looked up in s_res before it is compared; one that is missing there counts
        // as a different theme.
        if (MgrResCityTheme.s_res.GetValueOrDefault(item) == m_usingCityTheme) return;
        // Kept for the prompt's callback, which receives only the answer.
        m_selectCityTheme = item;
        GameUI.Prompt(UIUtility.GetLocal("THEME_USE_CONTENT"), UIUtility.GetLocal("THEME_USE_TITLE"), HandleConfirmApplyCityTheme);
    }

    void HandleConfirmApplyCityTheme(UIPromptInfo.CallbackDetail detail)
    {
        if (detail == UIPromptInfo.CallbackDetail.Yes) ManorMessage.SendChangeThemeReq(m_selectCityTheme);
        else ResetCityThemeTarget();
    }

    void ResetCityThemeTarget()
    {
        foreach (var choice in grid!.Node.GetAllDown<UICityThemeSelectHelper>()) choice.SetTarget();
    }
}
