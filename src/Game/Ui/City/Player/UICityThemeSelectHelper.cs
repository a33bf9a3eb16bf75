namespace Quarnel;

/// <summary>One look that the town can have.</summary>
public sealed class UICityThemeSelectHelper : Component
{
    public Node? cityThemeIcon;
    public Label? cityThemeName;
    public Toggle? btnTarget;

    /// <summary>The item that gives it.</summary>
    public string cityTheme = "";

    string m_usingCityTheme = "";

    public void SetContent(string usingCityTheme, string cityThemeId)
    {
        if (ItemMgr.GetInfo(cityThemeId) is not { } item) return;
        (cityTheme, m_usingCityTheme) = (cityThemeId, usingCityTheme);
        if (cityThemeIcon.OrNone() is { } icon) UIUtility.SetImage(icon, item.icon, "missing_texture");
        cityThemeName?.Text = UIUtility.GetLocal(item.name);
    }

    /// <summary>Ticks it if the town looks like this now, and moves it to the front.</summary>
    public void SetTarget()
    {
        if (btnTarget is not { } toggle) return;
        var isInUse = MgrResCityTheme.s_res.GetValueOrDefault(cityTheme) == m_usingCityTheme;
        toggle.Set(isInUse, notify: false);
        if (isInUse) Node.Name = "0";
    }
}
