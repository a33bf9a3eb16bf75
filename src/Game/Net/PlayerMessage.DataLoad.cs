namespace Quarnel;

public static partial class PlayerMessage
{
    /// <summary>
    /// Takes over the player's whole state, at login and whenever the client asks for it anew. The order counts: settings come before the clocks, clocks
    /// before whatever the time ripens, and all that listeners of <see cref="PlayerDataChanged"/> read before they are told.
    /// </summary>
    public static void HandlePlayerDataRsp(MsgPlayerDataRsp? rsp)
    {
        ArgumentNullException.ThrowIfNull(rsp);
        if (PreCalcClient.Pending.Count > 0)
        {
            SendPlayerDataReq(PlayerMgr.DATA_ALL);      // what the player has done meanwhile is not in it, and would vanish from his screen
            return;
        }
        Log.Info("HandlePlayerDataRsp. Load Player from server!");
        var player = LocalPlayer;
        LoadSkippedTime(player, rsp);
        LoadSettingsAndClocks(rsp);
        LoadProfileAndGems(player, rsp);
        LoadProductionTimes(player, rsp);
        LoadMerchants(rsp.timeMerchant);
        LoadAlliance(player, rsp);
        LoadChannels(player, rsp);
        LoadQuests(rsp);
        ReportTeamPower(rsp);
        LoadResources(player, rsp);
        BuildingBehavior.Instance.InitPlayerRegister();
        LoadUnitsAndTeams(player, rsp);
        LoadArenaFortuneAndRoad(player, rsp);
        LoadBagAndDungeons(player, rsp);
        player.UpdateResProduct();
        LoadDailyRewards(player, rsp);
        LoadBuffsAndTriggers(player, rsp);
        LoadGroupAndSpending(player, rsp);
        LoadEventsAndTests(player, rsp);
        Guard.Call(TellAnalytics);
        QNetworkClient.Ask(MessageId.MSG_BI_SERVER_INFO_REQ);
        SendPlayerBehaviourInfoReq();
        LoadDailyChallenge(player, rsp);
        LoadFramesAndChestOffers(player, rsp);
        LoadPresetsAndRelations(player, rsp);
        LoadThemeAndWar(player, rsp);
        LoadOffersAndDropEvents(player, rsp);
        LoadBeginnersBuffAndChest(player, rsp);
        LoadLikesTreeAndRecords(player, rsp);
        S.PlayerDataChanged?.Invoke(player);
        QIap.UpdatePlayerCurrencyCode("", "HandlePlayerDataRsp");
        NotificationMgr.SyncNotificationSwitchTags();
    }

    static void LoadProfileAndGems(Player player, MsgPlayerDataRsp rsp)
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
        if (rsp.initialTimeZoneSpecified) player.initialTimeZone = rsp.initialTimeZone;
    }

    static void LoadProductionTimes(Player player, MsgPlayerDataRsp rsp)
    {
        player.foodProductTime = rsp.foodProductTime;
        player.pvpTicketProductTime = rsp.pvpTicketProductTime;
        player.warTokenProductTime = rsp.warTokenProductTime;
        player.tournamentTokenProductTime = rsp.tournamentTokenProductTime;
    }

    static void LoadMerchants(List<Store> merchants)
    {
        var known = StoreMgr.Instance.merchantList;
        var isReload = known.Count > 0;
        foreach (var store in merchants) known[store.name] = store;
        if (isReload) StoreMgr.Instance.DebugReViewMerchant();
    }

    static void LoadAlliance(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.allianceReputationSpecified) player.allianceReputation = rsp.allianceReputation;
        if (rsp.allianceIdSpecified) player.allianceId = rsp.allianceId;
        if (rsp.allianceNameSpecified) player.allianceName = rsp.allianceName;
        if (rsp.allianceLogoSpecified) player.allianceLogo = rsp.allianceLogo;
        AllianceMessage.LearnOfOwnHouse();
    }

    static void LoadChannels(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.tvChannelSpecified) player.tvChannel = rsp.tvChannel;
        if (rsp.worldChannelSpecified) player.worldChannel = player.worldChannelMax = rsp.worldChannel;
        if (rsp.worldChannelMaxSpecified) player.worldChannelMax = rsp.worldChannelMax;
    }

    static void LoadQuests(MsgPlayerDataRsp rsp)
    {
        QuestMgr.Instance.InitQuest(rsp.quests, rsp.questHistory, rsp.missions, rsp.lastMissionsRefreshTime);
        SeasonEventMgr.Instance.InitQuest(rsp.seasons, rsp.seasonHistory, rsp.seasonEvent);
    }

    static void ReportTeamPower(MsgPlayerDataRsp rsp)
    {
        var leaderboard = GameCore.Configuration["GameCenterLeaderboard_TeamPower"];
        if (rsp.teamPower > 0 && leaderboard != "") QAccount.ReportScore(rsp.teamPower, leaderboard);
    }

    static void LoadSkippedTime(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.gmPassTimeSpecified) player.passTime = QUtility.s_gmPassTime = rsp.gmPassTime;
    }

    static void LoadResources(Player player, MsgPlayerDataRsp rsp)
    {
        for (var i = 0; i < rsp.resources.Count; i++) player.UpdateResource((ResourceType)i, rsp.resources[i]);
    }

    static void LoadUnitsAndTeams(Player player, MsgPlayerDataRsp rsp)
    {
        HeroMessage.HandleBattleTeam(player.Teams, rsp.battleTeam);
        HeroMessage.HandleUnitFullUpdate(player.HeroMgr, rsp.unitLists);
        HeroMessage.HandleArtifactFullUpdate(player.HeroMgr, rsp.artifacts);
    }

    static void LoadArenaFortuneAndRoad(Player player, MsgPlayerDataRsp rsp)
    {
        foreach (var chapter in rsp.pvpChapters) player.UpdatePvpChapterInfo(chapter);
        player.fortuneTellerMgr.InitFortuneTeller(rsp.fortuneTellerCount, rsp.fortuneTellerLootStr);
        CampaignMgr.Instance.ReloadCampaignHistory(rsp.campaignHistory);
        ItemsSnapshot.Instance.ClearItemsFromsCache();
    }

    static void LoadSettingsAndClocks(MsgPlayerDataRsp rsp)
    {
        if (rsp.settings is not null) User.LoadUserSettings(rsp.settings);
        else User.Init();
        PlayerMgr.Instance.RealmsZone = User.TimeZone;
        QUtility.s_userTimeZoneOffset = User.TimeZone - (int)Clock.Date.ToLocalTime().Offset.TotalSeconds;
        if (rsp.serverTimeSpecified) QUtility.UpdateCSTimeDiff(rsp.serverTime, rsp.timeZoneOffset, rsp.timeZoneClientTOServer);
        DailyTimerMgr.Instance.Begin();
    }

    static void LoadBagAndDungeons(Player player, MsgPlayerDataRsp rsp)
    {
        player.SetItems(rsp.items);
        player.SetRunes(rsp.runes);
        player.SetTactics(rsp.tactics);
        if (rsp.dungeons.Count > 0) DungeonMgr.Instance.UpdateDungeons(rsp.dungeons);
    }

    static void LoadDailyRewards(Player player, MsgPlayerDataRsp rsp)
    {
        player.lastClaimDailyDate = rsp.lastDailyLoginClaimDate;
        player.monthClaimDailyRewardCount = rsp.lastDailyLoginClaimCount;
        if (rsp.dailyRewardTableIdSpecified) player.dailyRewardTableId = rsp.dailyRewardTableId;
    }

    static void LoadBuffsAndTriggers(Player player, MsgPlayerDataRsp rsp)
    {
        player.buffs = rsp.buffs;
        player.SetCampaignFinishTriggers(rsp.campaignFinishTriggers);
    }

    static void LoadGroupAndSpending(Player player, MsgPlayerDataRsp rsp)
    {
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
    }

    static void LoadEventsAndTests(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.holidayAbilitySpecified && rsp.holidayAbilityLevelSpecified && rsp.holidayRemainingTimeSpecified && rsp.holidayRace.Count > 0)
            HolidayMgr.Init(rsp.holidayAbility, rsp.holidayAbilityLevel, rsp.holidayRemainingTime, rsp.holidayRace);
        player.AbTestIds = rsp.abTestIds;
        GameEventMgr.Instance.InitEventList(rsp.eventList);
    }

    static void LoadDailyChallenge(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.dailyChallenge is { } challenge)
        {
            if (player.dailyChallengeMgr is { } manager) manager.Initial(challenge);
            else player.dailyChallengeMgr = new(challenge);
        }
    }

    static void LoadFramesAndChestOffers(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.frames is not null) player.SetUnlockedFrames(rsp.frames.unlockedFrames);
        if (rsp.heroPowerUpRecords.Count > 0) PremiumShopMgr.Instance.InitCheckChestPackages(rsp.heroPowerUpRecords);
    }

    static void LoadPresetsAndRelations(Player player, MsgPlayerDataRsp rsp)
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

    static void LoadThemeAndWar(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.playerCityData is not null) player.InitCityTheme(rsp.playerCityData);
        if (rsp.allainceWarStartSpecified) player.allianceWarStart = rsp.allainceWarStart;
    }

    static void LoadOffersAndDropEvents(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.firstPurchaseSpecified) player.firstPurchase = rsp.firstPurchase;
        player.levelPackages.AddRange(rsp.levelPackge);
        if (rsp.mysteryPointSpecified) player.mysteryPoint = rsp.mysteryPoint;
        if (rsp.doubleDrop.Count > 0) player.douleDrop = rsp.doubleDrop;
        if (rsp.legendaryHeroDropMod.Count > 0) player.legendaryHeroDropMod = rsp.legendaryHeroDropMod;
        if (rsp.syntheticEvents.Count > 0) PlayerMgr.Instance.InitSyntheticData(rsp.syntheticEvents);
    }

    static void LoadBeginnersBuffAndChest(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.beginnerBuffRemainingTimeSpecified) player.beginnerBuffRemainingTime = rsp.beginnerBuffRemainingTime;
        if (rsp.timeGradeSpecified) player.grade = rsp.timeGrade;
        if (rsp.mysteryChestData is not null) player.SetMysteryChest(rsp.mysteryChestData);
    }

    static void LoadLikesTreeAndRecords(Player player, MsgPlayerDataRsp rsp)
    {
        if (rsp.likedDisscussId.Count > 0) player.SetLikedDiscussId(rsp.likedDisscussId);
        if (rsp.heroArchetypeTree is not null) PlayerHeroElementMgr.Init(rsp.heroArchetypeTree, false);
        if (rsp.rankLastTimeSpecified) player.rankLastTime = rsp.rankLastTime;
        CampaignMgr.Instance.ReloadCampaignRaidRecord(rsp.campaignRaidRcord);
    }

    static void TellAnalytics()
    {
        QBi.LogUserInfoUpdate();
        QBi.TraceEvent("heroe_infos", new Dictionary<string, string>());
    }
}
