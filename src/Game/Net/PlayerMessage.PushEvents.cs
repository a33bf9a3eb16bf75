/*
 * Spreads the events of one pushed message over the managers and handlers concerned. Handle
 * chooses by the event's type and acts only if the payload belonging to it is there; several
 * payloads are repacked into the message that the handler of an ordinary answer takes, so both
 * ways share one path. A changed alliance is worked out here: ChangeAlliance sets the new id, then
 * EnterAlliance or LeaveAlliance brings chat and alliance data in line.
 */
namespace Quarnel;

public static partial class PlayerMessage
{
    /// <summary>Hands what the server tells by itself to whoever handles the same as an answer.</summary>
    public static void HandlePlayerPushEventNty(MsgPlayerPushEventNty? nty)
    {
        // A missing message throws, while one with an empty list does nothing.
        ArgumentNullException.ThrowIfNull(nty);
        // Goes in the order of the list, so a later event finds the state that the earlier ones
        // left.
        foreach (var pushed in nty.pushEvents) Handle(pushed);
    }

    static void Handle(PushEvent pushed)
    {
        // A known type without its payload passes unnoticed; only an unknown type is logged. A new
        // type needs its own case here.
        switch (pushed.type)
        {
            case PushEventType.PET_ALLIANCE_CHANGED:
                // Tests the flag and not the value, because an id of 0 has a meaning: the player
                // has left his alliance.
                if (pushed.allianceIdSpecified) ChangeAlliance(pushed.allianceId, pushed.allianceEvent);
                break;
            case PushEventType.PET_PREMIUM_BUYED:
                // A purchase that is pushed carries no error code, so it goes in as a successful
                // answer.
                if (pushed.premiumBuy is { } purchase) PremiumShopMgr.Instance.HandlePremiumShopBuyRsp(ErrorCode.NONE, new MsgPremiumShopBuyRsp { info = purchase });
                break;
            case PushEventType.PET_ITEM_CHANGED:
                if (pushed.itemUpdate is { } item) ItemMessage.HandleItemUpdate(new() { id = item.id, count = item.count });
                break;
            case PushEventType.PET_RUNE_CHANGED:
                if (pushed.runeUpdate is { } rune) RuneMessage.HandleRuneUpdate(new() { id = rune.id, rune = rune.rune });
                break;
            case PushEventType.PET_PLAYER_BUFF_CHANGED:
                if (pushed.buffNty is { } buffs) HandleBuffsNty(new() { buffs = buffs });
                break;
            case PushEventType.PET_BI_LOG:
                if (pushed.biLog is { } log) Guard.Call(() => QBi.HandleServerBiLog(log));
                break;
            case PushEventType.PET_PORTRAIT_FRAME_CHANGED:
                if (pushed.portraitFrameDataUpdate is { } frames) PlayerMgr.GetLocalPlayer()?.SetUnlockedFrames(frames.unlockedFrames);
                break;
            case PushEventType.PET_OFFERWALL_REWARDED:
                if (pushed.offerwallRewarded is { } reward) ShowOfferReward(reward);
                break;
            case PushEventType.PET_HERO_POWER_CHANGED:
                if (pushed.heroPowerUpdate is { } powers) ChangePowers(powers.infos);
                break;
            case PushEventType.PET_HERO_POWER_UP_TRIGGER:
                if (pushed.heroPowerUpPackage is { } package) OfferPackages(package.record);
                break;
            case PushEventType.PET_SEASON_EVENT:
                // Changes nothing by itself but sets off a request, and only for a season whose id
                // is not empty.
                if (pushed.seasonEventUpdatePush is { id: { Length: > 0 } season }) SeasonEventMgr.SendClaimDailyActivenessRewardReq(season, 0);
                break;
            case PushEventType.PET_CONTINUOUS_PURCHASE:
                if (pushed.continuousPurchasePush is { } purchases) ContinuousPurchaseDetailMgr.HandleContinuousPurchaseRewardRsp(purchases);
                break;
            case PushEventType.PET_TACTICS_CHANGED:
                if (pushed.tacticUpdate is { } tactics) TacticsMessage.HandleTacticsDataUpdate(new() { id = tactics.id, tactics = tactics.tactics });
                break;
            default: Log.Error($"Unknown push event {pushed.type}"); break;
        }
    }

    static void ChangeAlliance(long allianceId, AllianceEvent what)
    {
        var report = QBi.CreatBIEvent();
        // Must be read before the next line, or the report would carry the new alliance in place
        // of the one before.
        report.AddValue("d_c1", "alliance_id", LocalPlayer.allianceId);
        LocalPlayer.allianceId = allianceId;
        if (allianceId <= 0) NotificationMgr.SendOneSignalTags(new() { ["alliance"] = "-1" });
        // The new id decides: 0 sets the tag to "-1" above and leaves, while 42, say, sends no tag
        // and enters.
        if (allianceId != 0) EnterAlliance(what);
        else LeaveAlliance(what);
        Guard.Call(() => QBi.TraceEvent(allianceId != 0 ? "player_alliance_joined" : "player_alliance_quit", report));
    }

    /// <summary>
    /// Only AE_JOIN greets the player. With another event the chat room is still entered and the
    /// list renewed, only without the message.
    /// </summary>
    static void EnterAlliance(AllianceEvent what)
    {
        if (what == AllianceEvent.AE_JOIN) GameUI.Message(UIUtility.GetLocal("ALLIANCE/ALLIANCE_JOINED"));
        ChatMgr.Instance.EnterAllianceRoom();
        AllianceMessage.LearnOfOwnHouse();
        AllianceMessage.RenewList();
    }

    static void LeaveAlliance(AllianceEvent what)
    {
        // Only AE_KICK speaks of being kicked out; other events show the text for a disbanded
        // alliance.
        GameUI.Warn(what == AllianceEvent.AE_KICK ? "ALLIANCE/ALLIANCE_KICKED_OUT" : "ALLIANCE/ALLIANCE_DISBANDED");
        // Comes before the notification, so that whoever is notified looks only after the alliance
        // has been given up.
        AllianceMgr.BelongToNone();
        AllianceMgr.Instance.NotifyAllianceUpdate();
        ChatMgr.Instance.ExitAllianceRoom(false);
        ChatMgr.Instance.ClearMessagesBySource(MessageSource.Alliance);
    }

    /// <summary>
    /// Title and description fall back separately, so a title sent alone is shown with the default
    /// description. The player's count does not hold the reward yet, hence no old count is filled
    /// in by GameThingGains.
    /// </summary>
    static void ShowOfferReward(OfferwallRewarded reward) =>
        GameThingGains.Open(reward.titleLocKeySpecified ? reward.titleLocKey : "STORE/FREE_GEM_REWARDED_TITLE",
            reward.descLocKeySpecified ? reward.descLocKey : "STORE/FREE_GEM_REWARDED_DESC", reward.things, playerIsUpdated: false);

    /// <summary>
    /// Wraps the list in the notification that HeroMessage handles, so pushed powers take the same
    /// way as that message.
    /// </summary>
    static void ChangePowers(List<HeroPowerInfo> infos)
    {
        var nty = new MsgHeroPowerChangedNty();
        nty.infos.AddRange(infos);
        HeroMessage.HandleHeroPowerChangeNty(nty);
    }

    static void OfferPackages(List<HeroPowerUpPackageRecord> records)
    {
        var rsp = new MsgHeroPowerUpPackageRsp();
        rsp.record.AddRange(records);
        // The packages are updated first; the check that follows gets the same list of records.
        PremiumShopMgr.Instance.UpdateBuyHeroPowerUpPackages(ErrorCode.NONE, rsp);
        PremiumShopMgr.Instance.InitCheckChestPackages(rsp.record);
    }
}
