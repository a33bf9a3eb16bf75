/*
 * Initialises the game's managers in four groups during the start. InitializeManagers is the
 * coroutine that runs them in order; RunGroup times a group and moves the progress on; InitAll
 * calls each manager under a guard. The order in the lists is the order of the calls, so moving an
 * entry changes what is ready before it.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    /// <summary>
    /// Only decides which log line shows the total. A fifth group needs this raised and one more
    /// entry in STEP_WEIGHTS.
    /// </summary>
    const int LAST_GROUP = 4;

    /// <summary>Four groups, a picture between them.</summary>
    IEnumerator<Wait> InitializeManagers()
    {
        // Sums the time spent inside the groups, without the frames between them.
        var totalTime = 0f;
        RunGroup(1, InitGroup1, ref totalTime);
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        // Not part of a group, so it counts for neither the step nor the measured time.
        RegisterPurchases();
        RunGroup(2, InitGroup2, ref totalTime);
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        RunGroup(3, InitGroup3, ref totalTime);
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        RunGroup(4, InitGroup4, ref totalTime);
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
    }

    void RunGroup(int number, Action init, ref float totalTime)
    {
        var startTime = QUtility.realtimeSinceStartup;
        init();
        // Moves the bar but not the text: the text set before the groups stays until InitGroup4
        // changes it.
        m_startStep++;
        var time = QUtility.realtimeSinceStartup - startTime;
        totalTime += time;
        Log.Info($"***** Initgroup{number} time: {time}{(number == LAST_GROUP ? $" total time: {totalTime}" : "")}");
    }

    /// <summary>A manager that fails is logged and left behind: the others, and the player, don't wait for it.</summary>
    static void InitAll(params ReadOnlySpan<Action> managers)
    {
        foreach (var init in managers) Guard.Call(init);
    }

    /// <summary>
    /// Managers reached through Instance are wrapped in lambdas, so that the property is read only
    /// when its turn comes, after the entries before it and under the guard. A plain method group
    /// would read it while the list is being built.
    /// </summary>
    void InitGroup1() => InitAll(
        ResourceMgr.LoadInfo,
        AbTestMgr.Init,
        PreCalcClient.Init,
        SoundMgr.Initialize,
        BackgroundMusicMgr.Initialize,
        UserMgr.Init,
        LootMgr.Init,
        CampaignMgr.Init,
        RankItemPackageMgr.Init,
        () => _ = Encounters.Instance,
        StoreMgr.Init,
        () => PremiumShopMgr.Instance.Init(),
        () => m_uiCombatSoundObject = UICombatSound ?? Node.Add<UICombatSoundObject>(),
        InitVip,
        PvpMgr.Init,
        CharacterDef.Init);

    static void InitGroup2() => InitAll(HeroMgr.Init);

    /// <summary>
    /// CampaignMgr comes twice: its Init runs in group 1, and InitItemLink only here at the end,
    /// after ItemMgr.Init.
    /// </summary>
    static void InitGroup3() => InitAll(
        PlayerMgr.Init,
        BuildingBehavior.Init,
        ManorMgr.Init,
        ItemMgr.Init,
        RuneMgr.Init,
        ArtifactMgr.Init,
        AbilityDataGrowthMod.Init,
        AbilityDataStatMod.Init,
        AbilityDataBehaviorFXPack.Init,
        AbilityDataPayloadSoundPack.Init,
        AbilityDataSounds.Init,
        AbilityDataBehavior.Init,
        AbilityDataPayload.Init,
        AbilityData.Init,
        EmoteFXPack.Init,
        DungeonMgr.Init,
        CombatMgr.Init,
        () => AllianceCampaignMgr.Instance.Init(),
        AllianceWarMgr.Init,
        PlayerBuffMgr.Init,
        TimelyTriggerMgr.Init,
        AbTestData.Init,
        SceneInfo.Init,
        CombatArmyHUD.Init,
        GameScreenCombatNew.Init,
        ArmyTexts.Init,
        PeekMgr.Init,
        GameScreenDeployNew.Init,
        TournamentResMgr.Init,
        TacticsMgr.Init,
        CampaignMgr.InitItemLink);

    void InitGroup4()
    {
        InitAll(
            () => QuestMgr.Instance.Initialize(),
            () => SeasonEventMgr.Instance.Initialize(),
            TutorialMgr.Initialize,
            () => GameEventMgr.Instance.Initialize(),
            () => ClientContext.Instance.Init(),
            () => DailyLoginMgr.Instance.Init(),
            () => LuckTreeMgr.Instance.Init(),
            () => QuestionnaireMgr.Instance.Initialize(),
            () => SocialServices.Initialize(Configuration.GetBool("SocialServicesEnabled", false)),
            () => UIChatMessage.Init(Configuration.GetInt("ChatTotalInfoLenMax", 16), Configuration.GetInt("ChatAllianceNameLenMin", 6),
                Configuration.GetBool("ChatVersionCheck", true), Configuration.GetBool("ChatHideUnknownType", true)),
            GamePanelChat.Init,
            () => UIHPBar.Init(Configuration.GetBool("UnifiedHPBarEnabled", true)));
        // Reached even if managers above have failed, since InitAll goes on past them.
        S.s_fxDestoryTime = Configuration.GetInt("FxDestoryTime", 10);
        m_stepDescription = UIUtility.GetLocal("STARTUP/READY");
    }

    static void InitVip()
    {
        // Set in both cases, so that other code can ask whether VIP is on; Init runs only if it
        // is.
        VIPManager.Enable = Configuration.GetBool("PlayerVipEnable", false);
        if (VIPManager.Enable) VIPManager.Init();
    }

    static void RegisterPurchases()
    {
        // The standalone provider is registered either way and is told whether it's enabled, while
        // the others are registered only when their condition holds.
        QIap.Register(new StandaloneIapServiceProvider(Configuration.GetBool("IapStandaloneEnabled", false)));
        if (Configuration.GetBool("EnginePaymentEnabled", false)) QIap.Register(new EngineIapServiceProvider());
        if (QMirevant.Instance is not null) QIap.Register(new WebIapServiceProvider());
        // Comes after the registrations, so that the providers are known by then.
        QIap.Init();
        if (Configuration["AndroidAdId"] != "") Log.Info("Video advertisements are not supported here.");
    }
}
