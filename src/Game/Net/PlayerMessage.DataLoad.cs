namespace Quarnel;

public static partial class PlayerMessage
{
    /// <summary>
    /// Takes over the player's whole state, at login and whenever the client asks for it anew. The order counts: settings come before the clocks, clocks
    /// before production, and all that listeners of <see cref="PlayerDataChanged"/> read before they are told.
    /// </summary>
    public static void HandlePlayerDataRsp(MsgPlayerDataRsp? rsp)
    {
        ArgumentNullException.ThrowIfNull(rsp);
        Log.Info("HandlePlayerDataRsp. Load Player from server!");
        var player = LocalPlayer;
        LoadIdentity(player, rsp);
        LoadTimers(player, rsp);
        LoadMerchants(rsp.timeMerchant);
        LoadChannels(player, rsp);
        LoadQuests(player, rsp);
        LoadUnits(player, rsp);
        LoadClocks(rsp);
        LoadCollections(player, rsp);
        LoadAccount(player, rsp);
        S.PlayerDataChanged?.Invoke(player);

        TellAnalytics();
        QNetworkClient.Ask(MessageId.MSG_BI_SERVER_INFO_REQ);
        SendPlayerBehaviourInfoReq();
        GameUI.HandleResourceUpdate();
        LoadProfile(player, rsp);
        LoadPresets(player, rsp);
        LoadOffers(player, rsp);
        LoadExtras(player, rsp);
        QIap.UpdatePlayerCurrencyCode("", "HandlePlayerDataRsp");
        NotificationMgr.SyncNotificationSwitchTags();
    }

    static void LoadIdentity(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.nameSpecified) player.name = rsp.name;
        if (rsp.hasSetNameSpecified) player.hasSetName = rsp.hasSetName;
        if (rsp.shouldSetNameCostSpecified) player.ShouldResetNameCost = rsp.shouldSetNameCost;
        player.exp = rsp.exp;
        player.title = rsp.title;
        player.level = rsp.level;
        player.portrait = rsp.portrait;
        if (rsp.portraitFrame != "") player.portraitFrame = rsp.portraitFrame;
        player.gemCurrency = rsp.gemCurrency;
        player.hearts = rsp.hearts;
    }

    static void LoadTimers(Player player, MsgPlayerDataRsp rsp)
    {
        player.foodProductTime = rsp.foodProductTime;
        player.pvpTicketProductTime = rsp.pvpTicketProductTime;
        player.warTokenProductTime = rsp.warTokenProductTime;
        player.tournamentTokenProductTime = rsp.tournamentTokenProductTime;
        if (rsp.allianceReputationSpecified) player.allianceReputation = rsp.allianceReputation;
    }

    static void LoadMerchants(List<Store> merchants)
    {
        var known = StoreMgr.Instance.merchantList;
        var isReload = known.Count > 0;
        foreach (var store in merchants) known[store.name] = store;
        if (isReload) StoreMgr.Instance.DebugReViewMerchant();
    }

    static void LoadChannels(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.initialTimeZoneSpecified) player.initialTimeZone = rsp.initialTimeZone;
        if (rsp.allianceIdSpecified) player.allianceId = rsp.allianceId;
        if (rsp.allianceNameSpecified) player.allianceName = rsp.allianceName;
        if (rsp.allianceLogoSpecified) player.allianceLogo = rsp.allianceLogo;
        if (rsp.tvChannelSpecified) player.tvChannel = rsp.tvChannel;
        if (rsp.worldChannelSpecified) player.worldChannel = player.worldChannelMax = rsp.worldChannel;
        if (rsp.worldChannelMaxSpecified) player.worldChannelMax = rsp.worldChannelMax;
    }

    static void LoadQuests(Player player, MsgPlayerDataRsp rsp)
    {
        QuestMgr.Instance.InitQuest(rsp.quests, rsp.questHistory, rsp.missions, rsp.lastMissionsRefreshTime);
        SeasonEventMgr.Instance.InitQuest(rsp.seasons, rsp.seasonHistory, rsp.seasonEvent);
        var leaderboard = GameCore.Configuration["GameCenterLeaderboard_TeamPower"];
        if (rsp.teamPower > 0 && leaderboard != "") QAccount.ReportScore(rsp.teamPower, leaderboard);
        if (rsp.gmPassTimeSpecified) player.passTime = QUtility.s_gmPassTime = rsp.gmPassTime;
    }

    static void LoadUnits(Player player, MsgPlayerDataRsp rsp)
    {
        for (var i = 0; i < rsp.resources.Count; i++) player.UpdateResource((ResourceType)i, rsp.resources[i]);
        BuildingBehavior.Instance.InitPlayerRegister();
        HeroMessage.HandleBattleTeam(player.HeroMgr, rsp.battleTeam);
        HeroMessage.HandleUnitFullUpdate(player.HeroMgr, rsp.unitLists);
        HeroMessage.HandleArtifactFullUpdate(player.HeroMgr, rsp.artifacts);
        foreach (var chapter in rsp.pvpChapters) player.UpdatePvpChapterInfo(chapter);
        player.fortuneTellerMgr.InitFortuneTeller(rsp.fortuneTellerCount, rsp.fortuneTellerRefreshedTime, rsp.fortuneTellerLootStr);
        CampaignMgr.Instance.ReloadCampaignHistory(rsp.campaignHistory);
    }

    static void LoadClocks(MsgPlayerDataRsp rsp)
    {
        if (rsp.settings is not null) User.LoadUserSettings(rsp.settings);
        QUtility.s_userTimeZoneOffset = User.TimeZone - (int)Clock.Date.ToLocalTime().Offset.TotalSeconds;
        if (rsp.serverTimeSpecified) QUtility.UpdateCSTimeDiff(rsp.serverTime, rsp.timeZoneOffset, rsp.timeZoneClientTOServer);
    }

    static void LoadCollections(Player player, MsgPlayerDataRsp rsp)
    {
        player.SetItems(rsp.items);
        player.SetRunes(rsp.runes);
        player.SetTactics(rsp.tactics);
        if (rsp.dungeons.Count > 0) DungeonMgr.Instance.UpdateDungeons(rsp.dungeons);
        player.UpdateResProduct();
    }

    static void LoadAccount(Player player, MsgPlayerDataRsp rsp)
    {
        player.lastClaimDailyDate = rsp.lastDailyLoginClaimDate;
        player.monthClaimDailyRewardCount = rsp.lastDailyLoginClaimCount;
        if (rsp.dailyRewardTableIdSpecified) player.dailyRewardTableId = rsp.dailyRewardTableId;
        player.buffs = rsp.buffs;
        player.SetCampaignFinishTriggers(rsp.campaignFinishTriggers);
        if (rsp.vipLevelSpecified) player.m_vipLevel = rsp.vipLevel;
        if (rsp.groupIdSpecified)
        {
            player.groupId = rsp.groupId;
            ServerGroupMgr.Instance.SaveSelectedGroupId(rsp.groupId);
        }
        if (VIPManager.Enable)
        {
            player.UserVipLevel = rsp.userVipLevel;
            player.GmPurchaseValue = rsp.gmPurchaseValue;
            player.ActiveVipGiftTag = rsp.activeGiftTag;
        }
        if (rsp.cashSpentSpecified) player.m_cashSpent = rsp.cashSpent;
        if (rsp.holidayAbilitySpecified && rsp.holidayAbilityLevelSpecified && rsp.holidayRemainingTimeSpecified && rsp.holidayRace.Count > 0)
            HolidayMgr.Init(rsp.holidayAbility, rsp.holidayAbilityLevel, rsp.holidayRemainingTime, rsp.holidayRace);
        player.AbTestIds = rsp.abTestIds;
        GameEventMgr.Instance.InitEventList(rsp.eventList);
    }

    static void LoadProfile(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.dailyChallenge is { } challenge)
        {
            if (player.dailyChallengeMgr is { } manager) manager.Initial(challenge);
            else player.dailyChallengeMgr = new(challenge);
        }
        if (rsp.frames is not null) player.SetUnlockedFrames(rsp.frames.unlockedFrames);
        if (rsp.heroPowerUpRecords.Count > 0) PremiumShopMgr.Instance.InitCheckChestPackages(rsp.heroPowerUpRecords);
    }

    static void LoadPresets(Player player, MsgPlayerDataRsp rsp)
    {
        var players = PlayerMgr.Instance;
        players.InitPresetTeam(rsp.presetTeam);
        players.UpdateServerBlackList(rsp.blackInfoList);
        if (rsp.belikedTwiceSpecified) player.beLikedTwice = rsp.belikedTwice;
        if (rsp.friendList.Count > 0) player.FriendList = rsp.friendList;
        if (rsp.runePresetData is { } runes)
        {
            players.InitRunePreset(runes.runePresets);
            if (runes.totalIndex > 0) players.InitRunePresetTotalIndex(runes.totalIndex);
            if (runes.loadTwice >= 0) players.InitRunePresetLoadIndex(runes.loadTwice);
        }
        if (rsp.teamUnlockTwiceSpecified) players.InitTeamPresetUnlockTwice(rsp.teamUnlockTwice);
    }

    static void LoadOffers(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.playerCityData is not null) player.InitCityTheme(rsp.playerCityData);
        if (rsp.allainceWarStartSpecified) player.allianceWarStart = rsp.allainceWarStart;
        if (rsp.firstPurchaseSpecified) player.firstPurchase = rsp.firstPurchase;
        player.levelPackages.AddRange(rsp.levelPackge);
        if (rsp.mysteryPointSpecified) player.mysteryPoint = rsp.mysteryPoint;
        if (rsp.doubleDrop.Count > 0) player.douleDrop = rsp.doubleDrop;
        if (rsp.legendaryHeroDropMod.Count > 0) player.legendaryHeroDropMod = rsp.legendaryHeroDropMod;
        if (rsp.syntheticEvents.Count > 0) PlayerMgr.Instance.InitSyntheticData(rsp.syntheticEvents);
    }

    static void LoadExtras(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.beginnerBuffRemainingTimeSpecified) player.beginnerBuffRemainingTime = rsp.beginnerBuffRemainingTime;
        if (rsp.timeGradeSpecified) player.grade = rsp.timeGrade;
        if (rsp.mysteryChestData is not null) player.SetMysteryChest(rsp.mysteryChestData);
        if (rsp.likedDisscussId.Count > 0) player.SetLikedDiscussId(rsp.likedDisscussId);
        if (rsp.heroArchetypeTree is not null) PlayerHeroElementMgr.Init(rsp.heroArchetypeTree, false);
        if (rsp.rankLastTimeSpecified) player.rankLastTime = rsp.rankLastTime;
        CampaignMgr.Instance.ReloadCampaignRaidRecord(rsp.campaignRaidRcord);
    }

    static void TellAnalytics()
    {
        try
        {
            QBi.LogUserInfoUpdate();
            QBi.TraceEvent("heroe_infos", new Dictionary<string, string>());
        }
        catch (Exception e) { Log.Exception(e); }
    }
}
