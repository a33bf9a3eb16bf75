namespace Quarnel;

public sealed partial class GameDialogOptions
{
    const int HOUR = 3600;

    public Node? timezoneSectionRoot, timeZoneListPanel, languageSectionRoot, languageListPanel;
    public Button? btnTimeZone, btnLanguage;
    public Label? timeZoneValue, languageValue;
    public ScrollView? scrollViewTimeZone, scrollViewlanguage;
    public Grid? timeZoneGrid, languageGrid;
    public Template? timeZoneItemPrefab, languageItemPrefab;

    bool m_timeZoneListInit;

    void SetUpLists()
    {
        timezoneSectionRoot?.Active = GameCore.Configuration.GetBool("TimezoneSwitchEnabled", true);
        btnTimeZone?.OnClick.Add(HandleBtnTimeZoneClick);
        btnLanguage?.OnClick.Add(HandleOnLanguageClick);
    }

    static int SummerTime => QUtility.IsUseDST() ? HOUR : 0;

    void ShowTimeZone(int timeZone)
    {
        Log.Info($"TimeZone: Offset={timeZone} DST={QUtility.IsUseDST()}");
        var zone = m_infoProvider!.GetTimeZoneList().Find(zone => zone.timeZoneOffset == timeZone - SummerTime);
        timeZoneValue?.Text = zone is null ? $"UTC {timeZone / (float)HOUR:f1}" : UIUtility.GetLocal(zone.locTagName);
    }

    void HandleBtnTimeZoneClick()
    {
        if (timeZoneListPanel.OrNone() is not { } panel) return;
        panel.Active = !panel.Active;
        if (m_timeZoneListInit || m_infoProvider is not { } provider || timeZoneGrid is not { } grid || timeZoneItemPrefab is not { } template) return;
        m_timeZoneListInit = true;
        QUtility.ClearChildren(grid.Node);
        foreach (var zone in provider.GetTimeZoneList()) template.Make<UITimeZoneItem>(grid.Node).SetInfo(zone);
        Call(nameof(LayOutTimeZones));
    }

    void LayOutTimeZones() => LayOut(timeZoneGrid, scrollViewTimeZone);
    void LayOutLanguages() => LayOut(languageGrid, scrollViewlanguage);

    static void LayOut(Grid? grid, ScrollView? view)
    {
        grid?.Reposition();
        view?.ResetPosition();
    }

    /// <summary>Saved when the dialog closes.</summary>
    public void HandleTimeZoneSelect(UITimeZoneIteminfo timeZoneInfo)
    {
        timeZoneValue?.Text = UIUtility.GetLocal(timeZoneInfo.locTagName);
        if (m_settings is not null) (m_settings.timeZone, m_dirty) = (timeZoneInfo.timeZoneOffset + SummerTime, true);
        timeZoneListPanel?.Active = false;
    }

    void ShowLanguage()
    {
        var languages = m_infoProvider!.GetLanguageDic();
        languageSectionRoot?.Active = languages.Count > 1 && GameCore.Configuration["LocalOverride"] == "";
        languageValue?.Text = languages.GetValueOrDefault(Locale.Language, Locale.Language);
    }

    void HandleOnLanguageClick()
    {
        if (m_infoProvider?.GetLanguageDic() is not { } languages || languageListPanel.OrNone() is not { } panel) return;
        panel.Active = !panel.Active;
        if (languageGrid is not { } grid || languageItemPrefab is not { } template) return;
        QUtility.ClearChildren(grid.Node);
        foreach (var (key, name) in languages)
            if (key != "" && name != "" && Locale.Languages.Contains(key)) template.Make<UILanguageItem>(grid.Node).SetInfo(key, name);
        Call(nameof(LayOutLanguages));
    }

    public void HandleLanguageSelect(string languageKey)
    {
        if (m_infoProvider?.GetLanguageDic().GetValueOrDefault(languageKey) is not { } name) return;
        var before = Locale.Language;
        Locale.Select(languageKey, remember: true);
        languageListPanel?.Active = false;
        languageValue?.Text = name;
        if (languageKey != before) GameCore.Restart();
    }
}
