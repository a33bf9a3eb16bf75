/*
 * Brings the city to life once its scene has loaded. OnManorLoaded resets the buildings in Manage
 * mode, then EntryLoadedIdle checks unlocks, informs the tutorial, starts the figures and
 * schedules the name plates, and music and ambience follow. Questions to the player run apart in
 * AskAtLeisure. m_cityTagForFx is raised here and lets the building notices appear until the game
 * mode changes.
 */
namespace Quarnel;

public sealed partial class ManorMgr
{
    bool m_cityTagForFx;
    TaskHandle? m_questions;

    void OnManorLoaded(bool error)
    {
        if (error) return;
        GameUI.s_manorInit = true;
        if (m_mode == ManorMode.Manage) BuildingBehavior.Instance.ResetBuildingScene();
        EntryLoadedIdle();
        // Questions left over from an earlier entry are stopped, or the player could be asked
        // twice.
        m_questions?.Stop();
        m_questions = Run(AskAtLeisure());
        m_cityTagForFx = true;
        if (ClientControl.Instance is { } client)
        {
            // Removing the handler first leaves a single subscription however often the city is
            // loaded.
            client.onGameModeChanged -= OnCityChangeMode;
            client.onGameModeChanged += OnCityChangeMode;
        }
        GameCore.CheckTimescale();
        ElementFXMgr.Instance.ClearAll();
    }

    /// <summary>The loading screen still covers the town, and he may only be passing through.</summary>
    IEnumerator<Wait> AskAtLeisure()
    {
        while (!IsAtLeisure) yield return Wait.Frame;
        if (m_mode == ManorMode.Manage) CheckNotificationEnable();
        while (!IsAtLeisure) yield return Wait.Frame;
        // The wait above is repeated because the first question may have ended the quiet moment.
        if (PlayerMgr.RateAppRequired) PlayerMgr.PromptRateApp();
    }

    static void CheckNotificationEnable()
    {
        // Asks only after the tutorial, while the stored answer is not the set mark and
        // notifications are off.
        if (TutorialMgr.Instance.IsLessonCompleted("TutorialComplete") && Settings.Int(NotificationMgr.kNotificationAskedKey, 0) != NotificationMgr.kNotificationPrefIsSet
            && !NotificationMgr.IsNotificationEnabled()) NotificationMgr.AskUserNotificationEnable(null);
    }

    void EntryLoadedIdle()
    {
        var buildings = BuildingBehavior.Instance;
        buildings.CheckDungeonBuildingUnlock(true);
        buildings.CheckTreasureBuildingUnlock(true);
        buildings.CheckFortressBuildingUnlock(true);
        buildings.CheckForgingBuildingUnlock(true);
        LuckTreeMgr.Instance.UpdateCitySprites();
        TellTutorial();
        CityTroopVisual.Instance?.NotifyManorEntry();
        // Set before Invoke, which schedules the call. InitBuildingsHUD cancels it if it is called
        // directly in the meantime.
        m_initBuildingsHUD.waitTime = BUILDINGS_HUD_DELAY;
        Invoker.Instance.Invoke(m_initBuildingsHUD);
        Run(buildings.PlayBuildingUnlock());
        PlayCityMusic();
        CityAmbienceMgr.SetEnabled(true, "");
    }

    static void TellTutorial()
    {
        var tutorial = TutorialMgr.Instance;
        // Read once before the trigger below, which may change the answer, because the second
        // trigger depends on the same value.
        var isFirstEntry = tutorial.CanTriggerManorEntry;
        if (isFirstEntry) tutorial.OnEventTrigger(TutorialEventTrigger.ManorEntry);
        tutorial.SetEventCondition(TutorialEventCondition.In_Manor);
        if (isFirstEntry && !TutorialMgr.Instance.IsLessonCompleted("PvpLessonDefenseB") && PvpMgr.Instance.HasPvpDefendNodeInChapter(2))
            tutorial.OnEventTrigger(TutorialEventTrigger.ManorEntry_Has_Pvp_C2_Node);
    }

    void OnCityChangeMode(GameMode from, GameMode to)
    {
        if (to == GameMode.GAMEMODE_MANOR) LuckTreeMgr.Instance.UpdateCitySprites();
        else m_cityTagForFx = false;
    }

    /// <summary>Also for screens that played music of their own.</summary>
    public void PlayCityMusic()
    {
        var music = GameCore.Configuration["MusicCity"];
        // The player's own theme wins only if he has turned the holiday look off and the theme has
        // music. Otherwise the configured piece plays.
        if (PlayerMgr.GetLocalPlayer()?.CityData is { useHoilday: false } city && MgrResCityTheme.GetCityMusic(city.myCurrentCity) is { Length: > 0 } own) music = own;
        BackgroundMusicMgr.Crossfade(music);
    }
}
