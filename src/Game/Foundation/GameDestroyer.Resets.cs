/*
 * Brings the static state of many classes back to its beginning by running one fixed list of reset
 * methods. The list holds parameterless static methods as delegates; building it runs none of
 * them, and ResetStaticParams calls them one after the other. Nothing searches for classes, so one
 * with static state of its own takes part only if its method is entered here by hand. The place of
 * an entry counts: sorting the list or dropping a repeated name, such as EnterCityHelper.Reset,
 * changes what is left in memory afterwards.
 */
using System.Collections.Immutable;

namespace Quarnel;

public static partial class GameDestroyer
{
    /// <summary>In their order; some come twice, because others fill them again.</summary>
    static readonly ImmutableArray<Action> s_resets =
    [
        PlayerMessage.Reset, GamePath.ResetWhenRestart, DungeonMgr.Reset, DungeonMessage.Reset, CombatMgr.ResetWhenRestart,
        CityTroopVisual.ResetWhenRestart, MapTreasureMgr.Reset, DailyChallengeMgr.Reset, SpecialChallengeMgr.Reset, BuildingBehavior.Reset,
        SpecialEventMgr.Reset, CampaignBaseMatMgr.Reset, CampaignGuideMgr.Reset, DungeonSetupSnapshot.Reset, CharacterDef.Reset,
        CharacterLoader.Reset, UIScreenBlur.Reset, PlayerMgr.Reset, CityTroopVisualCfg.ResetWhenRestart, CityTroopVisualPoint.ResetWhenRestart,
        ExpIndicator.Reset, MgrResEventBoss.Reset, RuneSetDef.Reset, TacticsSetDef.Reset, EnterCityHelper.Reset, UILoadingSlideMgr.Reset,
        UILoadingSlideCutScene.Reset, AllianceMessage.Reset, CampaignNodeBasicStatue.Reset, PrivateChatHistory.Reset, DailyChallengeProvider.Reset,
        GameAccountServiceProvider.Reset, NotificationMgr.Reset, MgrResSalePromotion.Reset, MgrResSalePromotionTask.Reset, MgrResUnitsInfo.Reset,
        RankItemPackageMgr.Reset, AwakeningMgr.Reset, DailyBuffMgr.Reset, MgrResDailyBuff.Reset, MgrLikeTwice.Reset, FavoriteUnitMgr.Reset,
        CampaignLootEvent.Reset, CampaignMgr.Reset, CampaignRegionBG.Reset,
        ClientControl.Reset, GameCoreLoader.Reset, GameLauncher.Reset, IdleDetector.Reset, ResolutionSelector.Reset, GameEventMgr.Reset,
        LootMgr.Reset, EnterCityHelper.Reset, ManorMgr.Reset, QNetworkClient.Reset, QuestMgr.Reset, CharacterLoader.Reset, ResourceMgr.Reset,
        SceneVisualMgr.Reset, TerrainConverter.Reset, BackgroundMusicMgr.Reset, BattleAmbienceMgr.Reset, CityAmbienceMgr.Reset, FadeinSound.Reset,
        FadeoutSound.Reset, StoreMgr.Reset, ButtonDebugHeroViewBackground.Reset, UI3DCharacter.Reset, UIBuildingHUD.Reset,
        UICombatBuffHUD.Reset, UIAllianceWarNodeHUD.Reset, UIButtonCooldown.Reset, SimpleStateMachine.Reset,
        CampaignNodeBaseMaterial.Reset, CombatLogger.Reset, AbilityDataBehaviorFXPack.Reset, TipMgr.Reset, HeroStatsEnum.Reset, RuneGetHelper.Reset,
        TacticsGetHelper.Reset,
        TActionRemindUI.Reset, TActionSwitchCtrl.Reset, CombatObjMgr.Reset, MgrResTroopCapacity.Reset, CampaignTriggerMgr.Reset,
        CampaignNodeBasicStatue.Reset, BattleMgr.Reset, TimelyTriggerMgr.Reset, DailyLoginMgr.Reset, DungeonListSnapshot.Reset, GameQualities.Reset,
        EventProviderMgr.Reset, FXMgr.Reset, QIap.Reset, ChestSnapshot.Reset, ItemsSnapshot.Reset, CityEventVisualMgr.Reset, PreCalcClient.Reset,
        PlayerBuffMgr.Reset, PlayerSnapshot.Reset, CombatArmyHUD.Reset, GameUIInterfaces.Reset, IdNameMappingDelegater.Reset,
        HeroTutorialViewer.Reset, GameUserDefineDebugMenu.Reset, ItemMgr.Reset, Encounters.Reset, SoldierInfo.Reset,
        AbilityData.Reset, AbilityDataBehavior.Reset, AbilityDataSounds.Reset, AbilityDataGrowthMod.Reset, AbilityDataPayload.Reset,
        AbilityDataPayloadSoundPack.Reset, AbilityDataSounds.Reset, AbilityDataStatMod.Reset, AttackFormationMgr.Reset,
        RealmMgr.Reset, BattleProgressContextLock.Reset, ContextNodeCampaign.Reset, DeviceMgr.Reset, DeviceProbe.Reset,
        EmtpyObjPool.Reset, QBi.Reset, BattleHistoryMgr.Reset, RuneMgr.Reset, ButtonMgr.Reset, TutorialMgr.Reset, TActionCityCtrl.Reset,
        TActionWaitHeroEnergy.Reset, GameUI.Reset, UIUtility.Reset, DebugUtility.Reset, QUtility.Reset, Testin.Reset, ResPremiumPackage.Reset,
        QAccount.Reset, QSm.Reset, QToolbox.Reset, SocialServices.Reset, RandomDungeonMgr.Reset, PvpMgr.Reset, AllianceWarMgr.Reset, AbTestMgr.Reset,
        AbTestData.Reset, GameScreenCombatNew.Reset, EveryplayMgr.Reset, GamePanelChat.Reset, GameScreenQuest.Reset, PeekMgr.Reset,
        GameScreenDeployNew.Reset, GameDialogRemoteAllianceUserMenu.Reset, GameDialogChatOptions.Reset, GameDialogRemoteUserMenu.Reset,
        GameScreenPlayer.ResetPool, UIBlackListItem.Reset, ChatChannel.Reset, HolidayController.Reset,
        UIIphoneXReplaceHelper.Reset, UIHPBar.Reset, MgrResMiniEvent.Reset, MgrResMiniBossInfo.Reset,
        AllianceMiniBossMgr.Reset, WorldBossMgr.Reset, MgrResContinuousPurchaseEvent.Reset, ContinuousPurchaseDetailMgr.Reset,
        GameDialogSyntheticalEvent.Reset, UISynthetiaclEventButton.Reset, GameDialogHeroDiscuss.Reset, HolidayMgr.Reset,
        MgrResHeroElement.Reset, TVMgr.Reset, TVChannelRes.Reset, UITroopTacticsPanel.Reset, ResSyntheticalEventMgr.Reset,
        HeroStatsRatingConfig.Reset, ElementFXMgr.Reset,
    ];

    /// <summary>Every class begins anew. One that fails must not keep the others from it.</summary>
    public static void ResetStaticParams()
    {
        // Runs in the order of the list on the caller's thread, and each reset ends before the
        // next begins. A method may therefore rely on those before it having run, but not on their
        // having succeeded, since a failure is caught by Guard.Call and the loop goes on. For
        // example, CharacterLoader.Reset runs once after CharacterDef.Reset and again just before
        // ResourceMgr.Reset. A method entered twice has to bear being called on state that is
        // already reset. Work that a reset merely starts, and that ends later, is not waited for
        // here.
        foreach (var reset in s_resets) Guard.Call(reset);
    }
}
