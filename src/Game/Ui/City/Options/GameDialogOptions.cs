namespace Quarnel;

/// <summary>The player's settings. They take effect while the dialog is open and are saved when it closes.</summary>
public sealed partial class GameDialogOptions : Component, IGameDialog<IPlayerCenterInfoProvider>
{
    const string FAINT = "[8D8D8DFF]";

    public Button? btnSettingsClose, btnOkay;
    public Node? toggleRoot;
    public Slider? soundEffectBar, musicBar, qualityBar;
    public Label? musicPercent, soundEffectPercent, qualityLabel;

    IPlayerCenterInfoProvider? m_infoProvider;
    UIGameSettings? m_settings;
    bool m_dirty;

    static UserMgr User => GameCore.Instance!.UserMgr;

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
        m_settings = null;
        m_infoProvider = provider;
        HandleBtnSettingsClick();
    }

    protected override void OnDisabled()
    {
        timeZoneListPanel?.Active = false;
        languageListPanel?.Active = false;
    }

    protected override void OnCreated()
    {
        btnOkay?.OnClick.Add(HandleBtnOkayClick);
        btnSettingsClose?.OnClick.Add(HandleBtnSettingCloseClike);
        musicBar?.OnChange.Add(OnMusicBarChanged);
        soundEffectBar?.OnChange.Add(OnSoundEffectBarChanged);
        qualityBar?.OnChange.Add(OnQualityBarChanged);
        qualityBar?.OnDragFinished = OnQualityBarDragFinished;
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
        Fill(musicBar, settings.musicVolume);
        Fill(soundEffectBar, settings.soundEffectVolume);
        Fill(qualityBar, settings.qualityLevel / (float)QualitySteps);
        ShowTimeZone(settings.timeZone);
        ShowToggles(settings);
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
        User.GraphicQuality = (int)(qualityBar!.Value * QualitySteps + 0.001f);        // a third times three may fall short of one
        var level = User.GraphicQuality is >= 0 and <= 3 and var known ? (GameQualities.QualityLevel)known : GameQualities.QualityLevel.Unknown;
        GameQualities.Level = level;
        qualityLabel?.Text = $"{FAINT}({UIUtility.GetLocal($"GAMEQUALITY_{level}".ToUpperInvariant())})";
    }

    static void OnQualityBarDragFinished() => VornelMgr.OnPlayerSetQualityLevel();

    void ShowToggles(UIGameSettings settings)
    {
        foreach (var helper in toggleRoot.OrNone()?.GetAllDown<UIGameSettingHelper>(inactiveToo: true) ?? [])
            if (ValueOf(helper.gameSettingMsg, settings) is { } value) helper.Node.Get<Toggle>()?.Set(value, notify: false);
    }

    static bool? ValueOf(string setting, UIGameSettings settings) => setting switch
    {
        "building_name" => settings.buildingName,
        "enemy_deploy_target_lines" => settings.enemyDeployTargetLines,
        "hideHeroStatsFromPublic" => settings.hideHeroStatsFromPublic,
        "gyroEnabled" => settings.gyroEnabled,
        "animation_camera" => CombatMgr.Instance.UseEnemyAnimationCamera,
        _ => null,
    };

    /// <summary>A toggle was switched. The layout binds it.</summary>
    public void OnSorterChanged()
    {
        if (UiInput.CurrentToggle is not { } toggle || toggle.Node.Get<UIGameSettingHelper>() is not { gameSettingMsg: not "" } helper || m_settings is null) return;
        dirty = true;
        switch (helper.gameSettingMsg)
        {
            case "building_name": User.BuildingName = toggle.Value; break;
            case "enemy_deploy_target_lines": m_settings.enemyDeployTargetLines = toggle.Value; break;
            case "hideHeroStatsFromPublic": User.HideHeroStatsFromPublic = toggle.Value; break;
            case "gyroEnabled": User.UseGyro = toggle.Value; break;
            case "animation_camera": CombatMgr.Instance.UseEnemyAnimationCamera = toggle.Value; break;
        }
        if (ResolutionSelector.Instance is { IsSwitchRequired: true } selector) selector.StartSwitchProcess();
    }

    public void HandleBtnOkayClick()
    {
        if (!dirty || m_infoProvider is not { } provider || m_settings is not { } settings) return;
        settings.music = User.MusicEnabled;
        settings.soundsEffect = User.SoundsEffect;
        settings.musicVolume = User.MusicVolume;
        settings.soundEffectVolume = User.SoundEffectVolume;
        settings.buildingName = User.BuildingName;
        settings.hideHeroStatsFromPublic = User.HideHeroStatsFromPublic;
        settings.qualityLevel = User.GraphicQuality;
        settings.gyroEnabled = User.UseGyro;
        provider.SaveGameSettings(settings);
        dirty = false;
    }

    public void HandleBtnSettingCloseClike()
    {
        timeZoneListPanel?.Active = false;
        HandleBtnOkayClick();
        GameUI.CloseDialog("Options");
    }

    /// <summary>Takes back what was changed since the dialog opened, and closes it. The layout binds it.</summary>
    public void HandleBtnBackClick()
    {
        if (dirty && m_settings is { } before)
        {
            User.MusicEnabled = before.music;
            User.SoundsEffect = before.soundsEffect;
            User.MusicVolume = before.musicVolume;
            User.SoundEffectVolume = before.soundEffectVolume;
            User.BuildingName = before.buildingName;
            User.HideHeroStatsFromPublic = before.hideHeroStatsFromPublic;
            User.GraphicQuality = before.qualityLevel;
            User.UseGyro = before.gyroEnabled;
        }
        dirty = false;
        GameUI.CloseDialog("Options");
    }

    static void WritePercent(Label? label, float share) => label?.Text = $"{FAINT}({MathF.Round(share * 100)}%)";
}
