/*
 * Runs the options window: volumes, graphics quality and switches here, lists and account buttons
 * in the other parts of the class. OnCreated wires the controls and makes the toggle rows; OnOpen
 * stores the provider and fills the controls from its settings and from User. A change goes
 * straight into User or GameQualities and sets dirty. Closing or the okay button saves through the
 * provider and then calls Remember, while HandleBtnBackClick restores the remembered state
 * instead. The parts share m_infoProvider, m_settings and m_dirty.
 */
using System.Reflection;

namespace Quarnel;

/// <summary>The player's settings. They take effect while the dialog is open and are saved when it closes.</summary>
public sealed partial class GameDialogOptions : Component, IGameDialog<IPlayerCenterInfoProvider>
{
    const string FAINT = "[8D8D8DFF]";

    public Button? btnSettingsClose, btnOkay;
    public Grid? toggleRoot;
    public Template? toggleItemPrefab;
    public Slider? soundEffectBar, musicBar, qualityBar;
    public Label? musicPercent, soundEffectPercent, qualityLabel;

    IPlayerCenterInfoProvider? m_infoProvider;
    UIGameSettings? m_settings;
    bool m_dirty;

    static UserMgr User => GameCore.Instance!.UserMgr;

    /// <summary>
    /// The intervals of the quality bar: four steps make three. Without a bar it is -1, which does
    /// no harm, as Fill then has nothing to set.
    /// </summary>
    int QualitySteps => (qualityBar?.NumberOfSteps ?? 0) - 1;

    /// <summary>Something waits to be saved.</summary>
    bool dirty
    {
        get => m_dirty;
        set
        {
            m_dirty = value;
            btnOkay?.Enabled = value;
        }
    }

    public void OnOpen(IPlayerCenterInfoProvider provider)
    {
        // Keeps the settings of the last opening from being used or saved if this provider has
        // none to give.
        m_settings = null;
        m_infoProvider = provider;
        HandleBtnSettingsClick();
    }

    protected override void OnDisabled()
    {
        // Closing the lists also switches off their back buttons, which would otherwise still be
        // enabled at the next opening.
        ShowList(timeZoneListPanel, btnTimeZone, shows: false);
        ShowList(languageListPanel, btnLanguage, shows: false);
    }

    protected override void OnCreated()
    {
        btnOkay?.OnClick.Add(HandleBtnOkayClick);
        btnSettingsClose?.OnClick.Add(HandleBtnSettingCloseClike);
        musicBar?.OnChange.Add(OnMusicBarChanged);
        soundEffectBar?.OnChange.Add(OnSoundEffectBarChanged);
        qualityBar?.OnChange.Add(OnQualityBarChanged);
        qualityBar?.OnDragFinished = OnQualityBarDragFinished;
        MakeToggles();
        SetUpLists();
        SetUpAccount();
        UIScreenBlur.Init(Node);
        socialGrid?.Reposition();
    }

    void HandleBtnSettingsClick()
    {
        if (m_infoProvider?.GetCurGameSettings() is not { } settings) return;
        m_settings = settings;
        UpdateSocialNetworkSettings(settings);
        Fill(musicBar, User.MusicVolume);
        Fill(soundEffectBar, User.SoundEffectVolume);
        Fill(qualityBar, settings.qualityLevel / (float)QualitySteps);
        ShowTimeZone(settings.timeZone);
        ShowToggles();
        ShowLanguage();
        Call(nameof(DisableBtnOkay));       // filling the bars has marked it as changed
    }

    /// <summary>A bar that stands there already would say nothing, and its label would stay empty.</summary>
    static void Fill(Slider? bar, float value)
    {
        if (bar?.Value == value) bar.OnChange.Raise();
        else bar?.Value = value;
    }

    void DisableBtnOkay()
    {
        m_dirty = false;
        btnOkay?.Enabled = false;
    }

    void OnMusicBarChanged()
    {
        dirty = true;
        User.MusicVolume = musicBar!.Value;
        WritePercent(musicPercent, musicBar.Value);
    }

    void OnSoundEffectBarChanged()
    {
        dirty = true;
        User.SoundEffectVolume = soundEffectBar!.Value;
        WritePercent(soundEffectPercent, soundEffectBar.Value);
    }

    void OnQualityBarChanged()
    {
        dirty = true;
        // Reverses the division in HandleBtnSettingsClick: level 2 of 3 puts the bar at 0.667,
        // which gives 2.001 here and is cut to 2.
        User.GraphicQuality = (int)(qualityBar!.Value * QualitySteps + 0.001f);        // a third times three may fall short of one
        // Only 0 to 3 are cast to a level. A bar with five steps would give 4 at its end and so
        // Unknown.
        var level = User.GraphicQuality is >= 0 and <= 3 and var known ? (GameQualities.QualityLevel)known : GameQualities.QualityLevel.Unknown;
        GameQualities.Level = level;
        qualityLabel?.Text = $"{FAINT}({UIUtility.GetLocal($"GAMEQUALITY_{level}".ToUpperInvariant())})";
    }

    /// <summary>
    /// Waits for the end of the drag, while OnQualityBarChanged applies each step on the way.
    /// </summary>
    static void OnQualityBarDragFinished() => VornelMgr.OnPlayerSetQualityLevel();

    void MakeToggles() => RowList.Fill(toggleRoot, toggleItemPrefab, UserMgr.Switches, (UIOptionItem row, PropertyInfo option) =>
    {
        row.SetInfo(option);
        row.toggle.OnChange.Add(OnSorterChanged);
    });

    void ShowToggles()
    {
        // Set without notice, since OnSorterChanged would take it for a change by the player and
        // mark the dialog dirty. Without a grid there are no rows to go through.
        foreach (var row in toggleRoot.OrNone()?.Node.GetAllDown<UIOptionItem>(inactiveToo: true) ?? [])
            row.toggle.Set((bool)row.Option.GetValue(User)!, notify: false);
    }

    void OnSorterChanged()
    {
        // The event does not say which toggle it comes from, so the toggle is taken from UiInput
        // and its option from the row above it. Outside a player's input, or without settings,
        // nothing is written.
        if (UiInput.CurrentToggle is not { } toggle || toggle.Node.GetUp<UIOptionItem>() is not { } row || m_settings is null) return;
        dirty = true;
        row.Option.SetValue(User, toggle.Value);
        // Asked after the value is written, because the option just switched may be what requires
        // the change.
        if (ResolutionSelector.Instance is { IsSwitchRequired: true } selector) selector.StartSwitchProcess();
    }

    public void HandleBtnOkayClick()
    {
        // With nothing to save it returns, so closing can call it every time.
        if (!dirty || m_infoProvider is not { } provider || m_settings is not { } settings) return;
        provider.SaveGameSettings(settings);
        // From here on HandleBtnBackClick goes back to the state just saved, no longer to that of
        // the opening.
        Remember(settings);
        dirty = false;
    }

    /// <summary>What "Never mind" goes back to.</summary>
    static void Remember(UIGameSettings settings)
    {
        // A copy, because User itself goes on changing with every control.
        settings.options = User.Copy();
        settings.qualityLevel = (int)GameQualities.Level;
    }

    public void HandleBtnSettingCloseClike()
    {
        timeZoneListPanel?.Active = false;
        HandleBtnOkayClick();
        GameUI.CloseDialog("Options");
    }

    /// <summary>Takes back what was changed since the dialog opened or saved, and closes it. The layout binds it.</summary>
    public void HandleBtnBackClick()
    {
        // User and the quality level already carry the changes, so they have to be set back, not
        // just left unsaved. Clearing dirty afterwards keeps a later close from saving.
        if (dirty && m_settings is { } before)
        {
            User.Restore(before.options);
            GameQualities.Level = (GameQualities.QualityLevel)before.qualityLevel;
        }
        dirty = false;
        GameUI.CloseDialog("Options");
    }

    /// <summary>
    /// Takes a share from 0 to 1: 0.456 is written as (46%).
    /// </summary>
    static void WritePercent(Label? label, float share) => label?.Text = $"{FAINT}({MathF.Round(share * 100)}%)";
}
