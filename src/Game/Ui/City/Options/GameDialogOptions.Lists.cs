/*
 * Opens the time zone and language lists inside the options window and takes the choice from them.
 * SetUpLists wires the two buttons, and at an opening ShowTimeZone and ShowLanguage write the
 * current values. A button toggles its list, and a chosen row reports to HandleTimeZoneSelect or
 * HandleLanguageSelect. A time zone only goes into m_settings and waits to be saved, while a
 * language is applied at once and restarts the game if it is a new one.
 */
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

    /// <summary>The back key closes an open list before the window.</summary>
    static void ShowList(Node? list, Button? button, bool shows)
    {
        list.Show(shows);
        if (button != null) button.Node.GetOrAdd<UIBackButton>().Enabled = shows;
    }

    void ShowTimeZone(int timeZone)
    {
        Log.Info($"TimeZone: Offset={timeZone} DST={QUtility.IsUseDST()}");
        // The settings hold the offset with summer time, the list without it. If SummerTime is
        // 3600, a setting of 7200 finds the zone with 3600; if no zone fits, the label reads UTC
        // 2.0.
        var zone = m_infoProvider!.GetTimeZoneList().Find(zone => zone.timeZoneOffset == timeZone - QUtility.SummerTime);
        timeZoneValue?.Text = zone is null ? $"UTC {timeZone / (float)HOUR:f1}" : UIUtility.GetLocal(zone.locTagName);
    }

    void HandleBtnTimeZoneClick()
    {
        if (timeZoneListPanel.OrNone() is not { } panel) return;
        ShowList(panel, btnTimeZone, !panel.Active);
        // The rows are made at the first click that finds a provider and are kept from then on.
        if (m_timeZoneListInit || m_infoProvider is not { } provider) return;
        m_timeZoneListInit = true;
        RowList.Fill(timeZoneGrid, timeZoneItemPrefab, provider.GetTimeZoneList(),
            static (UITimeZoneItem row, UITimeZoneIteminfo zone) => row.SetInfo(zone), scrollViewTimeZone);
    }

    /// <summary>Saved when the dialog closes.</summary>
    public void HandleTimeZoneSelect(UITimeZoneIteminfo timeZoneInfo)
    {
        timeZoneValue?.Text = UIUtility.GetLocal(timeZoneInfo.locTagName);
        // Adds the summer time that ShowTimeZone takes off again, so that the same zone is found
        // at the next opening.
        if (m_settings is not null) (m_settings.timeZone, m_dirty) = (timeZoneInfo.timeZoneOffset + QUtility.SummerTime, true);
        ShowList(timeZoneListPanel, btnTimeZone, shows: false);
    }

    void ShowLanguage()
    {
        var languages = m_infoProvider!.GetLanguageDic();
        // The section shows only where there is a second language to change to and no
        // LocalOverride is configured.
        languageSectionRoot?.Active = languages.Count > 1 && GameCore.Configuration["LocalOverride"] == "";
        languageValue?.Text = languages.GetValueOrDefault(Locale.Language, Locale.Language);
    }

    void HandleOnLanguageClick()
    {
        if (m_infoProvider?.GetLanguageDic() is not { } languages || languageListPanel.OrNone() is not { } panel) return;
        ShowList(panel, btnLanguage, !panel.Active);
        // Leaves out languages without a key or a name and those Locale does not have. Unlike the
        // time zones, the rows are filled anew at each click.
        var known = languages.Where(static language => language.Key != "" && language.Value != "" && Locale.Languages.Contains(language.Key));
        RowList.Fill(languageGrid, languageItemPrefab, known,
            static (UILanguageItem row, KeyValuePair<string, string> language) => row.SetInfo(language.Key, language.Value), scrollViewlanguage);
    }

    public void HandleLanguageSelect(string languageKey)
    {
        // A key the provider does not know changes nothing, and the list stays open.
        if (m_infoProvider?.GetLanguageDic().GetValueOrDefault(languageKey) is not { } name) return;
        // Must be read before Select changes it; picking the language already in use then closes
        // the list without a restart.
        var before = Locale.Language;
        Locale.Select(languageKey, remember: true);
        ShowList(languageListPanel, btnLanguage, shows: false);
        languageValue?.Text = name;
        if (languageKey != before) GameCore.Restart();
    }
}
