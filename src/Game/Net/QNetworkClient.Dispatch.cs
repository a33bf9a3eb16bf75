/*
 * Takes a message from the server and routes it by its id to the feature that books or shows it.
 * HandleServerResponse first sorts out errors, then passes on version and asset news from the
 * header, and last calls Dispatch, a single switch over the message ids. Each case picks the one
 * field of the body that belongs to its id. The cases differ in two ways that matter when one is
 * changed: whether the handler is given the error code, and whether a missing body is let through
 * as null or throws. Two small helpers at the end serve replies that have no handler elsewhere.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>Hands one message of the server to the feature it belongs to.</summary>
    public void HandleServerResponse(MsgProto response)
    {
        // The header is required. The exclamation mark only quiets the compiler, so a message
        // without a header throws on the next line, before anything has been handled.
        var header = response.header!;
        // An error normally ends here. Only ids that RspNeedHandleError accepts go on to their own
        // handler with the code, so a handler that is to see refusals needs its id accepted there
        // as well as a code argument in Dispatch.
        if (header.errSpecified && !RspNeedHandleError(header.id))
        {
            // This path returns before version and asset are looked at, and the feature's handler
            // in Dispatch does not run. The body may be null here.
            HandleErrorResponse(header.id, header.err, response.body);
            return;
        }
        // Version and asset news can ride on the header of any message that gets this far. They
        // are handled before the message itself, so the feature's handler runs after both.
        if (header.version is not null) HandleVersionMsg(header.version);
        if (header.asset is not null) HandleAssetMsg(header.asset);
        if (m_logEnabled) Log.Info($"Executing message: {header.id}");
        // Without a specified error the code is NONE, whatever err holds. The body may really be
        // null in spite of the exclamation mark; each case in Dispatch decides whether it can live
        // with that.
        Dispatch(header.id, header.errSpecified ? header.err : ErrorCode.NONE, response.body!);
    }

    // A message without a body is a fault, and ends as one, except where ?. stands.
    void Dispatch(MessageId id, ErrorCode code, MessageBody body)
    {
        // A body that is there but lacks the expected field is another matter than a missing body:
        // body.x then passes null to the handler without throwing here. With body?.x both end as
        // null, and the handler can't tell them apart. An id may stand in one case only, or the
        // switch does not compile.
        switch (id)
        {
            // Battles
            case MSG_COMBAT_INIT_RSP: CombatMgr.Instance.HandleLoadBattle(body.combatInitRsp); break;
            // A refusal may come without a body. The handler then gets null and the code, so it
            // has to look at the code before it reads the record. The result of a battle below
            // works the same way.
            case MSG_COMBAT_START_RSP: CombatMgr.Instance.HandleCombatStartRsp(body?.combatStartRsp, code); break;
            case MSG_COMBAT_END_RSP: CombatMgr.Instance.HandleCombatResult(body?.combatEndRsp, code); break;
            case MSG_COMBAT_OPPONENT_LIST_RSP: PvpMgr.HanldeCombatOpponentListRsp(body.combatOpponentListRsp); break;
            case MSG_COMBAT_PVP_CHALLENGE_OPPONENT_RSP: ManorMgr.Instance.HanldeCombatPvpChallengeOpponentRsp(body.combatPvpChallengeOpponentRsp); break;
            // Unlike its neighbours this answer goes to a dialog's static handler, not to one of
            // the battle managers.
            case MSG_COMBAT_PVP_TEST_RSP: GameDialogRemoteAllianceUserMenu.HandleOnReceiveUserInfo(body.combatPvpTestRsp); break;
            case MSG_CAMPAIGN_RAID_RSP: CampaignMgr.HandleCampaignRaidRsp(body.campaignRaidRsp); break;
            case MSG_COMBAT_BATTLE_LIST_RSP: BattleHistoryMgr.Instance.HandleCombatBattleListRsp(body.combatBattleListRsp); break;
            case MSG_COMBAT_REPLAY_SUMMARY_RSP: BattleHistoryMgr.Instance.HandleCombatReplaySummaryRsp(body.combatReplaySummaryRsp); break;
            // Null is let through and no code is passed, so a missing record is the only sign of
            // failure this handler can see.
            case MSG_TV_CHANNEL_MATCH_RSP: TVMgr.Instance.HandleRequestResponse(body?.tvMatchRsp); break;
            case MSG_TV_CHANNEL_HEART_STREAMER_RSP: TVMgr.Instance.HandleHeartStreamerRsp(body?.tvHeartStreamerRsp); break;
            case MSG_TV_STREAMER_PERSPECTIVE_RSP: ShowStreamerPerspective(body.tvStreamerPerspectiveRsp); break;

            // Analytics
            case MSG_BI_LOG: Guard.Call(() => QBi.HandleServerBiLog(body.biLog)); break;
            // Known, but nothing is done with it. Without this case it would fall to the default
            // and be logged as unhandled.
            case MSG_BI_SERVER_INFO_RSP: break;
            // The body is read inside the lambda, not before the call. A missing body therefore
            // throws within Guard.Call and not out here in the switch.
            case MSG_BI_PURCHASE_ITEM_PAYLOAD_RTY: Guard.Call(() => QBi.HandleBiPurchaseItemPayload(body.biPurchaseItemPayloadRty)); break;

            // Accounts
            case MSG_BIND_ACCOUNT_RSP: QAccount.HandleBindAccountRsp(body.bindAccountRsp); break;
            // Only the code is passed on, here and for the rebind below. The body is not read, so
            // these two may come without one.
            case MSG_UNBIND_ACCOUNT_RSP: QAccount.HandleUnbindAccountRsp(code); break;
            case MSG_REBIND_ACCOUNT_RSP: QAccount.HandleOnRebind(code); break;

            // City and encounters
            case MSG_DUNGEON_NTY: DungeonMessage.HandleDungeonNty(body.dungeonNty); break;
            case MSG_RANDOM_DUNGEON_UPDATE_RSP: RandomDungeonMgr.Instance.HandleRandomDungeonUpdate(body.randomDungeonUpdateRsp); break;
            case MSG_MANOR_ENTER_RSP: ManorMgr.Instance.HandleManorEnterRsp(body.manorEnterRsp); break;
            case MSG_MANOR_GATHER_RSP: ManorMgr.Instance.HandleManorGatherRsp(body.manorGatherRsp); break;
            case MSG_MANOR_BUILD_CANCEL_RSP: ManorMgr.Instance.HandleManorBuildCancelRsp(body.manorBuildCancelRsp); break;
            case MSG_CHANGE_THEME_RSP: ManorMgr.Instance.HandleChanegeThemeRsp(body.changeThemeRsp); break;
            // A missing body means here that there are no events, and is no fault. The guarded
            // case has to stand before the plain one: the other way round the plain case would
            // take the id first, and the compiler would reject this one.
            case MSG_SPECIAL_EVENT_RSP when body is null: Log.Warn("[SpecialEvent] no special events on server"); break;
            case MSG_SPECIAL_EVENT_RSP: SpecialEventMgr.Instance.HandleOnUpdateSpecialEventRsp(body.specialEventRsp); break;

            // The player
            case MSG_PLAYER_DATA_RSP: PlayerMessage.HandlePlayerDataRsp(body.playerDataRsp); break;
            case MSG_GAME_DATA_UPDATE_NTY: PlayerMessage.HanldeGameDataChangedNty(body.gameDataUpdateNty); break;
            case MSG_PLAYER_SET_NAME_RSP: PlayerMessage.HandlePlayerSetNameRsp(body.playerSetNameRsp); break;
            case MSG_PLAYER_PUSH_EVENT_NTY: PlayerMessage.HandlePlayerPushEventNty(body.playerPushEventNty); break;
            case MSG_PLAYER_UPDATE_ICON_RSP: PlayerMessage.HandlePlayerUpdateIconRsp(body.playerUpdateIconRsp); break;
            case MSG_PLAYER_UPDATE_TIME_ZONE_RSP: PlayerMessage.HandlePlayerUpdateTimeZoneRsp(body.playerUpdateTimeZoneRsp); break;
            case MSG_PLAYER_BEHAVIOUR_INFO_RSP: PlayerMessage.HandlePlayerBehaviourInfoRsp(body.playerBehaviourInfoRsp); break;
            case MSG_PLAYER_BUFFS_NTY: PlayerMessage.HandleBuffsNty(body.playerBuffsNotify); break;
            case MSG_PLAYER_UPDATE_INITIAL_TIME_ZONE_RSP: PlayerMessage.HandlePlayerUpdateInitialTimeZoneRsp(body.playerUpdateInitialTimeZoneRsp); break;
            case MSG_PVP_LEADER_BOARD_RSP: PlayerMessage.HandlePvpLeaderBoardRsp(body.pvpLeaderBoardRsp); break;
            case MSG_PVP_REFILL_RSP: PlayerMessage.HandlePvpRefillRsp(body.pvpRefillRsp); break;
            case MSG_PVP_CHANGED_NTY: PlayerMessage.HandlePvpChangedNty(body.pvpChangedNty); break;
            case MSG_PVP_NODE_RETREAT_RSP: PlayerMessage.HandlePvpNodeRetreatRsp(body.pvpNodeRetreatRsp); break;
            case MSG_SAVE_PRESET_TEAM_RSP: PlayerMessage.HandleSavePresetTeamRsp(body.savePresetTeamRsp); break;
            // Store update and refresh take a missing body and get the code, so their handlers can
            // deal with a refusal themselves. The store's buy reply below gets neither; its asker
            // learns of a refusal through answered.
            case MSG_STORE_UPDATE_RSP: PlayerMessage.HandleStoreUpdateRsp(body?.storeUpdateRsp, code); break;
            case MSG_STORE_REFRESH_RSP: PlayerMessage.HandleStoreRefreshRsp(body?.storeRefreshRsp, code); break;
            case MSG_STORE_BUY_RSP: PlayerMessage.HandleStoreBuyRsp(body.storeBuyRsp); break;
            case MSG_PREMIUM_SHOP_UPDATE_RSP: PlayerMessage.HandlePremiumShopUpdateRsp(body?.premiumShopUpdateRsp, code); break;
            case MSG_WATCH_AD_RSP: PlayerMessage.HandleWatchAdRsp(body.watchAdRsp, code); break;
            case MSG_SPECIAL_ITEM_BUY_RSP: PlayerMessage.HandleOnSpecialItemBuyRsp(body.specialItemBuyRsp); break;
            case MSG_MAIL_LIST_RSP: PlayerMessage.HandleMailListRsp(body.mailListRsp); break;
            case MSG_MAIL_OP_RSP: PlayerMessage.HandleMailOpRsp(body.mailOpRsp); break;
            // The arrival alone is the news. The body is not read, so it may be missing.
            case MSG_MAIL_SEND_RSP: PlayerMessage.HandleMailSendRsp(); break;
            case MSG_FORTUNE_TELLER_INFO_RSP: PlayerMessage.HandleFortuneTellerInfoRsp(body.fortuneTellerInfoRsp); break;
            case MSG_FORTUNE_TELLER_DOREWARD_RSP: PlayerMessage.HandleFortuneTellerDoRewardRsp(body.fortuneTellerDoRewardRsp); break;
            case MSG_FORTUNE_TELLER_SPIN_RSP: PlayerMessage.HandleFortuneTellerSpinRsp(body.fortuneTellerSpinRsp); break;
            case MSG_DAILY_REWARD_RSP: PlayerMessage.HandleDailyRewardRsp(body.dailyRewardRsp); break;
            case MSG_ALLIANCE_REPUTATION_SYNC: PlayerMessage.HandleAllianceReputation(body.allianceReputationSync); break;
            case MSG_PVE_REFRESH_NTY: PlayerMessage.HandlePlayerPveRefresh(body.pveRefreshNty); break;
            case MSG_SAVE_PRESET_RUNE_RSP: PlayerMessage.HandleSavePresetRuneRsp(body.savePresetRuneRsp); break;
            case MSG_UPDATE_PRESET_RUNE_NAME_RSP: PlayerMessage.HandleUpdateRuneNameRsp(body.updatePresetRuneNameRsp); break;
            case MSG_UNLCOK_RUNE_PRESET_RSP: PlayerMessage.HandleUnlockRunePresetRsp(body.unlockPresetRuneRsp); break;
            case MSG_UNLCOK_TEAM_PRESET_RSP: PlayerMessage.HandleUnlockTeamPresetRsp(body.unlockPresetTeamRsp); break;
            case MSG_LOAD_PRESET_RUNE_RSP: PlayerMessage.HandleLoadRunePresetRsp(body.loadPresetRuneRsp); break;
            case MSG_PROMO_AWARD_RSP: PlayerMessage.HandlePromoAwardRsp(code, body.promoAwardRsp); break;
            case MSG_ID_NAME_MAPPING_RSP: PlayerMessage.HandleIdNameMappingRsp(body.idNameMappingRsp); break;
            case MSG_UPDATE_REAL_TIME_RSP: PlayerMessage.HandleUpdateRealTimeRsp(body.updateRealTimeRsp); break;
            // Needs a local player. GetLocalPlayer may give null and the exclamation mark does not
            // check it, so this message and the friend list below count on the player having been
            // loaded.
            case MSG_EVENT_CAMPAIGN_TRIGGER: PlayerMgr.GetLocalPlayer()!.TriggerCampaignFinish(body.eventCampaignTrigger!); break;
            // Reads userList right here, so a missing addRemoveFriendList throws in this line and
            // never reaches the player.
            case MSG_ADD_REMOVE_FRIEND_RSP: PlayerMgr.GetLocalPlayer()!.UpdateFriendList(body.addRemoveFriendList!.userList); break;
            case MSG_SYSTEM_MSG_RSP: PlayerMgr.HandleSystemMessageRsp(body.systemMessageRsp); break;
            case MSG_RATE_APP_RSP: PlayerMgr.HandleRateAppRsp(body?.rateAppRsp); break;
            case MSG_PLAYER_RANK_RSP: PowerRankMgr.Instance.HandleLeaderBorardRsp(body.playerRankRsp); break;
            case MSG_USE_PROMO_CODE_RSP: PromoCodeMgr.HandlePromoCodeClaimRewardsRsp(code, body.usePromoCodeRsp); break;
            case MSG_GENERATE_PROMO_CODE_RSP: PromoCodeMgr.HandleGeneratePromoCodeRsp(body.generateCodeRsp); break;
            case MSG_QUERY_USER_INFO_BY_SNS_RSP: UserMgr.HandleQueryUserInfoBySnsRsp(body.queryUserInfoBySnsRsp); break;

            // Items, runes, tactics
            case MSG_ITEM_UPDATE: ItemMessage.HandleItemUpdate(body.itemUpdate); break;
            case MSG_OPEN_CHEST_RSP: ItemMessage.HandleChestOpen(body.openChestRsp); break;
            case MSG_MYSTERY_CHEST_REWARD_RSP:
                // A body without this record is passed over quietly, and only the rewards are
                // handed on. A missing body still throws, as the pattern tests the record and not
                // the body.
                if (body.mysteryChestRsp is { } chest) MysteryChestSnapshot.HandleMysteryChestReceived(chest.rewards);
                break;
            case MSG_RANDOM_CHEST_RSP: ShowRandomChest(body.randomChestRsp); break;
            case MSG_RUNE_POWER_UP_RSP: RuneMessage.HandleRunePowerUp(body.runePowerUpRsp); break;
            // This update and the cost update below read the same field, runeUpdateNty. The id
            // alone decides which of the two handlers gets it.
            case MSG_RUNE_UPDATE: RuneMessage.HandleRuneUpdate(body.runeUpdateNty); break;
            case MSG_COST_RUNE_UPDATE: RuneMessage.HandleRuneCostUpdate(body.runeUpdateNty); break;
            case MSG_RUNE_SOUL_BIND_RSP: RuneMessage.HandleRuneSoulBindRsp(body.soulBindRsp); break;
            case MSG_RUNE_SOUL_UNBIND_RSP: RuneMessage.HandleRuneSoulUnbindRsp(body.soulUnbindRsp); break;
            case MSG_TACTICS_SELECT_TYPE_RSP: TacticsMessage.HandleSelectTacticsRsp(body.selectTacticsTypeRsp); break;
            case MSG_TACTICS_POWERUP_RSP: TacticsMessage.HandleTacticPowerUpRsp(body.tacticsPowerUpRsp); break;
            case MSG_TACTICS_UPDATE: TacticsMessage.HandleTacticsDataUpdate(body.tacticsUpdateNty); break;
            // The record is opened here and only its data is passed on, so a missing
            // favoriteUnitRsp throws before Set is called.
            case MSG_FAVORITE_UNIT_RSP: FavoriteUnitMgr.Set(body.favoriteUnitRsp!.favouriteData); break;

            // Heroes
            case MSG_ARTIFACT_CHANGE_NTY: HeroMessage.HandleArtifactChangeNty(body.artifactChangeNty); break;
            case MSG_HERO_SUMMON_RSP: HeroMessage.HandleHeroSummonRsp(body.heroSummonRsp); break;
            case MSG_HERO_POWER_UP_RSP: HeroMessage.HandleHeroPowerUpRsp(body.heroPowerUpRsp); break;
            case MSG_HERO_CHANGE_ARTIFACT_RSP: HeroMessage.HandleHeroChangeArtifactRsp(body.heroChangeArtifactRsp); break;
            case MSG_HERO_POWER_CHANGED_NTY: HeroMessage.HandleHeroPowerChangeNty(body.heroPowerChangedNty); break;
            case MSG_GET_UNIT_ONUSE_INFO_RSP: HeroMessage.HandleGetUnitOnUseInfoRsp(body.getUnitOnUseInfoRsp); break;
            // Start and update share one field and one handler. The id is not passed on, so the
            // handler can't tell which of the two has come.
            case MSG_HERO_AWAKENING_START_RSP or MSG_HERO_AWAKENING_UPDATE_RSP: AwakeningMgr.HandleOnAwakeningTrialRsp(body.heroAwakeningUpdateRsp); break;
            case MSG_HERO_AWAKENING_SUCCESS_RSP: AwakeningMgr.HandleAwakeningSuccess(body.heroAwakeningSuccessRsp); break;
            // The field is called Nty although the message is a Rsp. Go by the field when looking
            // for the record.
            case MSG_HERO_AWAKENING_SELECT_RSP: AwakeningMgr.HandleHeroAwakeningSelect(body.heroAwakeningSelectNty); break;
            case MSG_SHARD_UNLOCK_SCROLL_RSP: AwakeningMgr.AwakeningShardUnlocRsp(body.unlockShardRsp); break;
            // The first message goes to Init with its data, the upgrade below to Update with its
            // info. Both records are opened here, so a missing one throws in the switch and not in
            // the manager.
            case MSG_UPDATE_PLAYER_ARCHETYPE_TREE_RSP: PlayerHeroElementMgr.Init(body.updatePlayerArchetypeTreeRsp!.data, true); break;
            case MSG_UPGRADE_PLAYER_ARCHETYPE_TREE_RSP: PlayerHeroElementMgr.Update(body.upgradePlayerArchetypeTreeRsp!.info); break;

            // Alliances
            case MSG_ALLIANCE_LIST_RSP: AllianceMessage.HandleAllianceListRsp(body?.allianceListRsp, code); break;
            case MSG_ALLIANCE_FIND_RSP: AllianceMessage.HandleAllianceFindRsp(body.allianceFindRsp); break;
            case MSG_ALLIANCE_CREATE_RSP: AllianceMessage.HandleAllianceCreateRsp(body.allianceCreateRsp); break;
            case MSG_ALLIANCE_JOIN_RSP: AllianceMessage.HandleAllianceJoinRsp(body.allianceJoinRsp); break;
            // Quitting and dismissing carry nothing the handlers need: no record and no code is
            // passed, and the body may be missing. The reply to a group mail further down is
            // treated alike.
            case MSG_ALLIANCE_QUIT_RSP: AllianceMessage.HandleAllianceQuitRsp(); break;
            case MSG_ALLIANCE_DISMISS_RSP: AllianceMessage.HandleAllianceDismissRsp(); break;
            // The field allianceDetailRsp serves two ids, this one and MSG_ALLIANCE_INFO_RSP
            // below. They end in different handlers, so a change to the record touches both.
            case MSG_ALLIANCE_DETAIL_RSP: AllianceMessage.HandleAllianceDetailRsp(body?.allianceDetailRsp, code); break;
            case MSG_ALLIANCE_KICK_RSP: AllianceMessage.HandleAllianceKickRsp(body.allianceKickRsp); break;
            case MSG_ALLIANCE_REPOSITION_RSP: AllianceMessage.HanldeAllianceRepositionRsp(body.allianceRepositionRsp); break;
            case MSG_ALLIANCE_APPLICATIONS_RSP: AllianceMessage.HandleAllianceApplicationsRsp(body.allianceApplicationsRsp); break;
            case MSG_ALLIANCE_APPLICATION_OP_RSP: AllianceMessage.HandleAllianceApplicationOpRsp(body.allianceApplicationOpRsp); break;
            case MSG_ALLIANCE_CHANGE_SETTING_RSP: AllianceMessage.HandleAllianceChangeSettingRsp(body.allianceChangeSettingRsp); break;
            case MSG_ALLIANCE_GROUP_MAIL_RSP: AllianceMessage.HandleAllianceGroupMailRsp(); break;
            case MSG_ALLIANCE_GUARDIANS_RSP: AllianceMessage.HandleAllianceGuardiansRsp(body.allianceGuardiansRsp); break;
            case MSG_ALLIANCE_GUARDIAN_DISPATCH_RSP: AllianceMessage.HandleAllianceGuardianDispatchRsp(body.allianceGuardianDispatchRsp); break;
            case MSG_ALLIANCE_GUARDIAN_RECALL_RSP: AllianceMessage.HandleAllianceGuardianRecallRsp(body.allianceGuardianRecallRsp); break;
            case MSG_ALLIANCE_GUARDIANS_HIREABLE_RSP: AllianceMessage.HandleAllianceGuardiansHireableRsp(body.allianceGuardiansHireableRsp); break;
            case MSG_ALLIANCE_RAIDS_BRIEF_RSP: AllianceMessage.HandleAllianceRaidsBriefRsp(body.allianceRaidsBriefRsp); break;
            case MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_RSP: AllianceMessage.HandleAllianceRaidsChapterDetailRsp(body.allianceRaidsChapterDetailRsp); break;
            case MSG_ALLIANCE_RAIDS_CHAPTER_RESET_RSP: AllianceMessage.HandleAllianceRaidsChapterResetRsp(body.allianceRaidsChapterResetRsp); break;
            case MSG_ALLIANCE_WITHDRAW_RSP: AllianceMessage.HandleAllianceWithdrawRsp(body.allianceWithdrawRsp); break;
            case MSG_ALLIANCE_DONATE_RSP: AllianceMessage.HandleAllianceDonateRsp(body.allianceDonateRsp); break;
            case MSG_ALLIANCE_GET_BUFF_RSP: AllianceMessage.HandleAllianceGetBuffRsp(body.allianceGetBuffRsp); break;
            case MSG_ALLIANCE_BUFF_NTY: AllianceMessage.HandleAllianceBuffNty(body.allianceBuffNty); break;
            case MSG_ALLIANCE_WAR_DETAIL_RSP: AllianceMessage.HandleAllianceWarDetailRsp(body.allianceWarDetailRsp); break;
            case MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_RSP: AllianceMessage.HandleAllianceWarSaveDefenseTeamRsp(body.allianceWarSaveDefenseTeamRsp); break;
            case MSG_ALLIANCE_WAR_START_RSP: AllianceMessage.HandleAllianceWarStartRsp(body.allianceWarStartRsp); break;
            case MSG_ALLIANCE_WAR_NODE_DETAIL_RSP: AllianceMessage.HandleAllianceWarNodeDetailRsp(body.allianceWarNodeDetailRsp); break;
            case MSG_ALLIANCE_LEADER_BOARD_RSP: AllianceMgr.Instance.HandleAllianceLeaderBoardRsp(body.allianceLeaderBoardRsp); break;
            case MSG_ALLIANCE_COMMUNITY_RSP: AllianceMessage.HandleAllianceCommunityRsp(body.alliaceCommunityRsp, code); break;
            case MSG_ALLIANCE_WAR_INFO_RSP: AllianceMessage.HandleAllianceWarInfoRsp(body.allianceWarInfoRsp); break;
            case MSG_ALLIANCE_WAR_LEADER_BOARD_RSP: AllianceMessage.HandleAllianceWarLeaderBoardRsp(body.allianceWarLeaderBoardRsp); break;
            case MSG_ALLIANCE_WAR_RETREAT_NODE_RSP: AllianceMessage.HandleAllianceWarNodeRetreatRsp(body.allianceWarNodeRetreatRsp); break;
            case MSG_ALLIANCE_INFO_RSP: AllianceMessage.HandleAllianceInfoRsp(body?.allianceDetailRsp, code); break;
            // Takes a missing body but passes no code, so the handler sees null and not the reason
            // for it.
            case MSG_ALLIANCE_TRANSACTION_RECORD_RSP: AllianceMessage.HandleAllianceTransactionRsp(body?.allianceTransactionRsp); break;
            case MSG_ALLIANCE_LEVEL_UP_RSP: AllianceMessage.HandleAllianceLevelUpRsp(body.allianceLevelUpRsp); break;

            // Campaign, challenges, bosses, tournaments
            case MSG_WORLDBOSS_UPDATE_RSP: WorldBossMgr.Instance.HandleWorldBossCampaignRsp(body?.worldBossUpdateRsp); break;
            // The three world boss replies let a missing body through as null, and none of them
            // passes the code.
            case MSG_WORLDBOSS_HISTORY_RSP: WorldBossMgr.Instance.HandleWorldBossRankingRsp(body?.worldBossHistoryRsp); break;
            case MSG_WORLDBOSS_RECORD_RSP: WorldBossMgr.Instance.HandleWorldBossRecordRsp(body?.worldBossRecordRsp); break;
            case MSG_DAILY_CHALLENGE_RSP: DailyChallengeMgr.HandleDailyChallengeRsp(code, body?.dailyChallengeRsp); break;
            // The challenge and its refresh share the field specialChallengeRsp, but each has its
            // own handler. Both must accept null.
            case MSG_SPECIAL_CHALLENGE_RSP: SpecialChallengeMgr.OnSpecialChallengeRsp(body?.specialChallengeRsp); break;
            case MSG_SPECIAL_CHALLENGE_REFRESH_RSP: SpecialChallengeMgr.OnSpecialRefreshRsp(body?.specialChallengeRsp); break;
            // The full reply and the refresh below share one field and one handler. The flag, true
            // here and false there, is all that tells the handler which of them has come.
            case MSG_MAP_TREASURE_RSP: MapTreasureMgr.Instance.HandleMapTreasureUpdate(body.mapTreasureRsp, true); break;
            case MSG_MAP_TREASURE_BUY_RSP: MapTreasureMgr.Instance.HandleMapTreasureBuyRsp(body.mapTreasureBuyRsp); break;
            case MSG_MAP_TREASURE_REFRESH_RSP: MapTreasureMgr.Instance.HandleMapTreasureUpdate(body.mapTreasureRsp, false); break;
            case MSG_MINI_EVENT_RSP: MiniBossMgr.Instance.HandleMiniBossRsp(code, body.miniEventRsp); break;
            case MSG_MINI_EVENT_UPDATE_RSP: MiniBossMgr.Instance.HandelMiniEventDataRsp(code, body.miniEventDataRsp); break;
            case MSG_MINI_EVENT_POINT_RSP: MiniBossMgr.Instance.HandleMiniEventAllianceMemberInfo(body.miniEventPointRsp); break;
            // The setup reply may lack its body, while the record and update replies below need
            // theirs.
            case MSG_ALLIANCE_MINI_BOSS_SETUP_RSP: AllianceMiniBossMgr.Instance.HandleSetupRsp(body?.allianceMiniBossSetupRsp); break;
            case MSG_ALLIANCE_MINI_RECORD_RSP: AllianceMiniBossMgr.Instance.HandleRecordRsp(body.allianceMiniBossRecordRsp); break;
            case MSG_ALLIANCE_MINI_UPDATE_RSP: AllianceMiniBossMgr.Instance.HandleUpdateRsp(body.allianceMiniBossUpdateRsp); break;
            // The tournament replies pass the code first and then the record, except for the
            // rewards at the end, which pass the record alone. The code does not excuse a missing
            // body: it is read without ?. in this group.
            case MSG_TOURNAMENT_UPDATE_RSP: TournamentMessage.HandleTournamentUpdateRsp(code, body.tournamentUpdateRsp); break;
            case MSG_TOURNAMENT_APPLY_RSP: TournamentMessage.HandleTournamentApplyRsp(code, body.tournamentApplyRsp); break;
            case MSG_TOURNAMENT_FIELD_DETAIL_RSP: TournamentMessage.HandleTournamentFieldDetailRsp(code, body.tournamentFieldDetailRsp); break;
            case MSG_TOURNAMENT_BAN_RSP: TournamentMessage.HandleTournamentBanRsp(code, body.tournamentBanRsp); break;
            case MSG_TOURNAMENT_DEPLOY_RSP: TournamentMessage.HandleTournamentDeployRsp(code, body.tournamentDeployRsp); break;
            case MSG_TOURNAMENT_DEFENDER_TEAM_RSP: TournamentMessage.HandleTournamentDefenderTeamRsp(code, body.tournamentDefenderTeamRsp); break;
            case MSG_TOURNAMENT_REWARD_RSP: TournamentMessage.HandleTournamentRewardsRsp(body.tournamentRewardRsp); break;

            // Quests and events
            case MSG_QUEST_UPDATE_RSP: QuestMgr.HandleQuestUpdateRsp(body.questUpdateRsp); break;
            case MSG_MISSION_OPERATION_RSP: QuestMgr.Instance.HandleMissionOpRsp(body.missionOperationRsp); break;
            // Four ids share one handler, which gets the id and the whole body and picks the
            // record itself. The body is not opened here, so a missing one is passed on as null.
            case MSG_TUTORIAL_LESSON_UPDATE or MSG_TUTORIAL_LESSON_COMPLETE or MSG_TUTORIAL_RESET or MSG_TUTORIAL_BI_STEP_COMPLETE:
                TutorialMessage.HandleTutorialResponse(id, body);
                break;
            // The exclamation mark is no check: a body without eventDataRsp passes null to the
            // handler.
            case MSG_EVENT_DATA_RSP: GameEventMgr.HandleEventDataRsq(body.eventDataRsp!); break;
            // Only the id of the new sheet is handed on. It is read here, so a missing record
            // throws before the manager is called.
            case MSG_DAILY_REWARD_RESET_RSP: DailyLoginMgr.Instance.HandleOnResetDaily(body.dailyRewardResetRsp!.newDailyRewardSheetId); break;
            case MSG_DAILY_BUFF_RSP: DailyBuffMgr.HandleDailyBuffRsp(body.dailyBuffRsp); break;
            case MSG_UPDATE_SEASON_RSP: SeasonEventMgr.Instance.HandleUpdateSeasonEventRsp(body.updateSeasonRsp); break;
            case MSG_CLAIM_DAILY_ACTIVENESS_REWARD_RSP: SeasonEventMgr.Instance.HandleClaimDailyActivenessRewardRsp(body.claimDailyActivenessRewardRsp); break;
            case MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_RSP: SeasonEventMgr.Instance.HandleOnClaimTotalPackageRsp(body.claimTotalActivenessRewardRsp); break;
            case MSG_CLAIM_FINAL_REWARD_RSP: SeasonEventMgr.Instance.HandleOnClaimFinalRewardRsp(body.claimFinalRewardRsp); break;

            // Shop
            case MSG_PREMIUM_SHOP_BUY_RSP: PremiumShopMgr.Instance.HandlePremiumShopBuyRsp(code, body?.premiumShopBuyRsp); break;
            // The code comes along and null is let through, as for the other purchase replies
            // around it, so that a refused purchase can reach the shop without a body.
            case MSG_PREMIUM_SHOP_PREBUY_RSP: PremiumShopMgr.Instance.HandlePremiumShopPreBuyRsp(code, body?.premiumShopPreBuyRsp); break;
            case MSG_MSG_PREMIUM_SHOP_FREE_BUY_RSP: PremiumShopMgr.Instance.HandlePremiumShopFreeBuyRsp(code, body?.premiumFreeBuyRsp); break;
            // Ends in the same handler as MSG_PREMIUM_SHOP_BUY_RSP, only from another field. The
            // handler is not told which way the purchase was made, so a change to it affects both.
            case MSG_WEBGL_BUY_RSP: PremiumShopMgr.Instance.HandlePremiumShopBuyRsp(code, body?.webglBuyRsp); break;
            case MSG_EVENT_HERO_POWER_UP_TRIGGER:
                // Both calls use the same package. This one takes it whole together with the code;
                // the next takes only its record, and runs once this one has returned.
                PremiumShopMgr.Instance.UpdateBuyHeroPowerUpPackages(code, body.eventHeroPowerUpPackage);
                PremiumShopMgr.Instance.InitCheckChestPackages(body.eventHeroPowerUpPackage!.record);
                break;
            // SendIapUpdatePlayerCurrencyCodeReq keeps no question open, so no callback follows
            // and this handler is the one place where its answer is used.
            case MSG_IAP_UPDATE_PLAYER_CURRENCY_CODE_RSP: PremiumShopMgr.Instance.HandleIapUpdatePlayerCurrencyCodeRsp(body.iapUpdatePlayerCurrencyCodeRsp); break;
            case MSG_SALE_PROMOTION_UPDATE_RSP: SalePromotionMgr.HandleSalePromotionRsp(body.salePromotionRsp); break;
            // Answers SendSalePromotionClaimReq, which keeps its question open until then. The
            // reward is booked from here, as that request passes no callback of its own.
            case MSG_SALE_PROMOTION_CLAIM_RSP: SalePromotionMgr.HandleSalePromotionReward(body.salePromotionClaimRsp); break;

            // The program itself
            case MSG_CHAT_INFO_RSP: SystemMessage.HandleChatInfoRsp(body.chatInfoRsp); break;
            case MSG_CHANGE_WORLD_CHANNEL_RSP: SystemMessage.HandleChangeWorldChannelRsp(body.changeWorldChannelRsp); break;
            case MSG_CHEAT_REPORT_RSP: SystemMessage.HanldeCheatReportRsp(); break;
            case MSG_CHANGE_WORLD_CHANNEL_PLAYERNUM_RSP: SystemMessage.HandleOnChannelStatesRsp(body.changeWorldChannelPlayerNumRsp); break;
            case MSG_CHANGE_TV_CHANNEL_RSP: SystemMessage.HandleChangeTVChannelRsp(body.changeTVChannelRsp); break;
            // Tells LogReflector that its message is done. Neither body nor code is read.
            case MSG_CLIENT_ERROR: LogReflector.Instance.MessageComplete(); break;
            case MSG_RESTART_REQUIRED_RSP: HandleRestartRequired(body.restartRequiredRsp); break;
            // The server's description only goes to the log. The record is opened here, so a
            // message without it throws.
            case MSG_EXCEPTION_RSP: Log.Warn(body.exceptionRsp!.description); break;
            // Has to run before the asker is told. HandlePreCalcRsp looks for the id among the
            // names still pending, and the asker's callback takes that name out. With one request
            // pending, the other order would find an empty list and warn about a valid
            // confirmation.
            case MSG_PRE_CALC_RSP: PreCalcClient.HandlePreCalcRsp(body.preCalcRsp!); break;
            case MSG_ONE_SIGNAL_TAG_NTY: HandleOneSignalTagNty(body.oneSignalTagNty); break;
            case TEST_MSG_PVP_ROBOT_RSP: DebugConsoleMgr.HandleCmdPvpRobotRsp(body.pvpRobotRsp); break;

            // Only whoever has asked needs these
            case MSG_TRANSFER_ACCOUNT_CODE_RSP or MSG_TRANSFER_ACCOUNT_INFO_RSP or MSG_TRANSFER_ACCOUNT_CONFIRM_RSP or MSG_RECOVER_ACCOUNT_RSP
                or MSG_OPEN_HERO_DISCUSS_RSP or MSG_PEEK_PLAYER_RSP or MSG_COMBAT_REPLAY_RSP or MSG_TACTICS_OPTIMIZE_RSP: break;

            // Confirmations that change nothing
            case MSG_QUEST_COMPLETE_REQ or MSG_USER_OPTION_SETTINGS_CHANGE_RSP or MSG_LIKE_BLOCK_RSP or MSG_IAP_CANCEL_ORDER_RSP
                or MSG_IAP_CONFIRM_PENDING_ORDER_RSP or MSG_SYSTEM_MSG_CONFIRM_RSP: break;
            // A new message id ends here until it gets a case: it is logged, its body is ignored
            // and nothing is thrown. An id that needs no handling belongs in one of the empty
            // cases above, which keep the log quiet.
            default: Log.Warn($"Unhandled server response: {id}"); break;
        }
    }

    /// <summary>
    /// Keeps the streamer's perspective for later use by putting it into TVMgr; nothing is shown
    /// from here.
    /// </summary>
    static void ShowStreamerPerspective(MsgTVStreamerPerspectiveRsp? rsp)
    {
        // The pattern covers two cases at once, a missing record and one whose state is false.
        // Either way, or with TV notifications enabled, what TVMgr holds stays as it was.
        if (rsp is not { state: true } || TVMgr.EnableTVNotification) return;      // he does not know of channels yet
        // The former info is replaced as a whole. Channel and time come from the reply, but the
        // battle id is the one CombatMgr has when the reply arrives, so it belongs to the battle
        // of that moment.
        TVMgr.Instance.StreamerPerspectiveinfo = new() { channelId = rsp.channel, willLived = true, time = rsp.time, battleId = CombatMgr.Instance.BattleId };
    }

    /// <summary>
    /// Shows what came out of a random chest, the answer to HandleBtnOpenRandomChest. It books
    /// nothing itself.
    /// </summary>
    static void ShowRandomChest(MsgRandomChestRsp? rsp)
    {
        // Without a record no window opens. The two texts are passed as keys, and playerIsUpdated
        // is fixed at true for these rewards.
        if (rsp is not null) GameThingGains.Open("CHEST/GET_RANDOM_CHEST_TITLE", "CHEST/GET_RANDOM_CHEST_CONTENT", rsp.rewards, playerIsUpdated: true);
    }
}
