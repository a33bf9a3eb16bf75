namespace Quarnel;

/// <summary>The entrances of battles that are open for a while, with the time that is left. They show while their battle is on.</summary>
public sealed partial class UIMainMenuTimerEntranceHelper : Component
{
    const float UPDATE_NOTIFICATION_INTERVAL = 3;

    public UITimerEntranceCfg?[] TimerEntranceCfgList = [];
    public Grid? entranceMainRoot;
    public Node? notificationWorldBoss, notificationAllianceMiniBoss, notificationTournament;

    float m_updateNotificationTime, m_nowTime;

    public void HandletTimerChangedWorldBoss() => HandleTimerChanged(UIEntranceType.WorldBoss);

    public void HandletTimeChangedAllianceMiniBoss() => HandleTimerChanged(UIEntranceType.AllianceMiniBoss);

    public void HandletTimerChangedTournament() => HandleTimerChanged(UIEntranceType.Tournament);

    public void HandleTimerChanged(UIEntranceType entranceType)
    {
        foreach (var entrance in TimerEntranceCfgList)
            if (entrance is not null && (entranceType == UIEntranceType.All || entranceType == entrance.type)) Renew(entrance);
        if (entranceMainRoot == null) return;
        entranceMainRoot.Enabled = true;
        entranceMainRoot.Reposition();
    }

    /// <summary>Asks the server how things stand.</summary>
    public void ReqUpdate(UIEntranceType entranceType)
    {
        var isAll = entranceType == UIEntranceType.All;
        if (isAll || entranceType == UIEntranceType.WorldBoss) WorldBossMgr.Instance.ReqUpdate();
        if (isAll || entranceType == UIEntranceType.AllianceMiniBoss) AllianceMiniBossMgr.Instance.ReqUpdate();
        if (isAll || entranceType == UIEntranceType.Tournament) TournamentMgr.Instance.ReqUpdate();
    }

    /// <summary>Seconds; 0 while the battle is closed.</summary>
    public float GetRemainTime(UIEntranceType entranceType) => entranceType switch
    {
        UIEntranceType.WorldBoss when WorldBossMgr.Instance.GetCampaignActive() => WorldBossMgr.Instance.GetRemainingTime(),
        UIEntranceType.AllianceMiniBoss when AllianceMiniBossMgr.Instance.GetMiniBossActive() => AllianceMiniBossMgr.Instance.GetRemainingTime(),
        UIEntranceType.Tournament when TournamentMgr.Instance.GetTournamentActive() => TournamentMgr.Instance.GetRemainingTime(),
        _ => 0,
    };

    /// <summary>Red marks where the player has something to do.</summary>
    public void UpdateNotification()
    {
        notificationWorldBoss.Show(WorldBossMgr.Instance.IsFristBattle);
        notificationAllianceMiniBoss.Show(AllianceMiniBossMgr.Instance.IsFristBattle);
        notificationTournament.Show(TournamentMgr.Instance.IsNotice);
        m_updateNotificationTime = QUtility.realtimeSinceStartup + UPDATE_NOTIFICATION_INTERVAL;
    }

    public void UpdateEntrance(int chapter) { }

    protected override void OnCreated()
    {
        foreach (var entrance in TimerEntranceCfgList)
        {
            if (entrance is null) continue;
            entrance.timeEndFunc += HandleTimeEndFunc;
            entrance.btn.OrNone()?.OnClick.Add(() => HandleEntranceBtnClick(entrance.type));
        }
    }

    protected override void OnEnabled()
    {
        ReqUpdate(UIEntranceType.All);
        WorldBossMgr.Instance.OnDataUpdate += HandletTimerChangedWorldBoss;
        AllianceMiniBossMgr.Instance.OnUpdate += HandletTimeChangedAllianceMiniBoss;
        TournamentMgr.Instance.OnUpdate += HandletTimerChangedTournament;
    }

    protected override void OnDisabled()
    {
        WorldBossMgr.Instance.OnDataUpdate -= HandletTimerChangedWorldBoss;
        AllianceMiniBossMgr.Instance.OnUpdate -= HandletTimeChangedAllianceMiniBoss;
        TournamentMgr.Instance.OnUpdate -= HandletTimerChangedTournament;
    }

    protected override void OnFrame()
    {
        foreach (var entrance in TimerEntranceCfgList) if (entrance?.root is { ActiveInScene: true }) entrance.Update();
        m_nowTime = QUtility.realtimeSinceStartup;
        if (m_nowTime >= m_updateNotificationTime) UpdateNotification();
    }

    void HandleTimeEndFunc(UIEntranceType entranceType) => ReqUpdate(entranceType);

    void Renew(UITimerEntranceCfg entrance)
    {
        var remain = GetRemainTime(entrance.type);
        if (entrance.type == UIEntranceType.Tournament && MustAskOften(remain)) entrance.SetUpdateTimer(GameCore.Configuration.GetFloat("TournamentUpdateInterval", 3));
        entrance.SetTimer(remain, remain > 0);
        SetEntranceContent(entrance);
    }

    /// <summary>The others decide when the next phase begins.</summary>
    static bool MustAskOften(float remain) =>
        TournamentMgr.Instance is var arena && (remain == 0 && arena.NeedIntervalUpdate() || arena.InBanReady() || arena.InDeployReady());

    static void SetEntranceContent(UITimerEntranceCfg entrance)
    {
        var isOpen = entrance.type switch
        {
            UIEntranceType.WorldBoss => WorldBossMgr.Instance.GetCampaignActive(),
            UIEntranceType.AllianceMiniBoss => AllianceMiniBossMgr.Instance.GetMiniBossActive(),
            UIEntranceType.Tournament => TournamentMgr.Instance.GetTournamentActive(),
            _ => false,
        };
        if (isOpen) ShowLook(entrance);
        entrance.root.Show(isOpen);
    }

    static void ShowLook(UITimerEntranceCfg entrance)
    {
        if (entrance.type == UIEntranceType.WorldBoss)
        {
            var boss = WorldBossMgr.Instance;
            entrance.SetContent(boss.GetCurrentWorldBossIcon(), boss.GetCurrentWorldBossIconFrame(), boss.GetCurrentWorldBossIconFrameColor());
        }
        else if (entrance.type == UIEntranceType.Tournament)
        {
            var arena = TournamentMgr.Instance;
            entrance.SetContent(arena.GetIcon(), arena.GetFrameIcon(), arena.GetFrameIconColor());
        }
        else if (AllianceMiniBossMgr.Instance.CampaignInfo is { } campaign) entrance.SetContent(campaign.icon, campaign.iconFrame, campaign.iconFrameColor);
        else entrance.SetContent("", "", UIUtility.GREY);
    }

    static void HandleEntranceBtnClick(UIEntranceType entranceType)
    {
        switch (entranceType)
        {
            case UIEntranceType.WorldBoss: WorldBossMgr.Instance.WorldBossCampaignSetup(); break;
            case UIEntranceType.AllianceMiniBoss: AllianceMiniBossMgr.Instance.OpenSetup(); break;
            case UIEntranceType.Tournament: TournamentMgr.Instance.OpenView(); break;
            case UIEntranceType.RandomDungeon:
                ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen, new()
                {
                    Snapshot = RandomDungeonSetupSnapshot.GetInstance(), BI = "tap_random_dungeon_node", DoTrans = false,
                });
                break;
            case UIEntranceType.HiddenTreasure: ClientContext.Instance.SwitchIn(ContextNodeType.MapTreasure, new() { BI = "tap_map_treasure_node" }); break;
        }
    }
}
