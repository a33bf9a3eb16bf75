/*
 * Applies a partial update of the player's data that the server sends unasked.
 * HanldeGameDataChangedNty is the way in and hands the message to one helper for each group of
 * values; optional values are guarded by their Specified flags, and the old value is logged before
 * it is overwritten. PlayerDataChanged is raised after the groups are applied, so listeners see
 * the finished state, and analytics come last.
 */
namespace Quarnel;

public static partial class PlayerMessage
{
    /// <summary>Takes over what the server has changed outside of an answer. What the message leaves out stays as it is.</summary>
    public static void HanldeGameDataChangedNty(MsgGameDataUpdateNty? nty)
    {
        // Without data or a local player the whole message is dropped, mail flag and broadcasts
        // included.
        if (nty?.data is not { } data || PlayerMgr.GetLocalPlayer() is not { } player) return;
        if (data.levelSpecified) ChangeLevel(player, data.level);
        if (VIPManager.Enable) ChangeVip(player, data);
        // The place in the list is the resource's type: element 2 goes to (ResourceType)2. The
        // list must therefore follow the enum's order, and a shorter one leaves the later types as
        // they are.
        for (var i = 0; i < data.resource.Count; i++) player.UpdateResource((ResourceType)i, data.resource[i]);
        ChangeGemsHeartsAndExp(player, data);
        ChangeProductionTimesAndSpending(player, data);
        if (data.dailyBuffRemainingTimeSpecified) ChangeDailyBuff(data.dailyBuffRemainingTime);
        // Only raises the flag; a message without new mail does not clear it.
        if (data.newMail) MailMgr.Instance.NewMailReceive = true;
        foreach (var broadcast in data.broadcasts) player.AddBroadcast(broadcast);
        ChangeLifetimeTotals(player, data);
        S.PlayerDataChanged?.Invoke(player);
        Guard.Call(QBi.LogUserInfoUpdate);
    }

    static void ChangeLevel(Player player, int level)
    {
        // Reads the old level from the player, so it has to stand before the assignment.
        LogChange("Level changed from ", player.level, level);
        player.level = level;
        Guard.Call(static () => QBi.TraceEvent("player_level_ups", new Dictionary<string, string>()));
    }

    static void ChangeVip(Player player, GameDataSync data)
    {
        if (data.userVipLevelSpecified)
        {
            // Kept because the property is overwritten before the comparison. Going from 2 to 3
            // shows the notice; staying at 3 or falling to 2 does not.
            var before = player.UserVipLevel;
            LogChange("userVipLevel changed from ", before, data.userVipLevel);
            player.UserVipLevel = data.userVipLevel;
            if (before < data.userVipLevel)
                GameUI.CenterMessage(UIUtility.Format(UIUtility.GetLocal("VIP/VIPLEVELUP_DESC"), player.UserVipLevel), UIUtility.GetLocal("VIP/VIPLEVELUP_TITLE"),
                    "icon_vip_head", 3, useLoc: false);
        }
        if (data.activeGiftTagSpecified)
        {
            LogChange("ActiveVipGiftTag changed from ", player.ActiveVipGiftTag, data.activeGiftTag);
            player.ActiveVipGiftTag = data.activeGiftTag;
        }
        // Ends the method, so a further value handled below this line would be skipped whenever
        // gmPurchaseValue is absent. Put new ones above it.
        if (!data.gmPurchaseValueSpecified) return;
        LogChange("GmPurchaseValue changed from ", player.GmPurchaseValue, data.gmPurchaseValue);
        player.GmPurchaseValue = data.gmPurchaseValue;
    }

    static void ChangeGemsHeartsAndExp(Player player, GameDataSync data)
    {
        if (data.gemCurrencySpecified)
        {
            LogChange("Gem currency changed from ", player.gemCurrency, data.gemCurrency);
            player.gemCurrency = data.gemCurrency;
        }
        if (data.heartsSpecified)
        {
            LogChange("Hearts changed from ", player.hearts, data.hearts);
            player.hearts = data.hearts;
        }
        // Leaves early like the last check in ChangeVip: whatever is added below would depend on
        // exp being sent.
        if (!data.expSpecified) return;
        LogChange("Exp changed from ", player.exp, data.exp);
        player.exp = data.exp;
    }

    /// <summary>
    /// Change writes through a reference, which works because these are fields of the player; an
    /// ordinary property could not be passed that way.
    /// </summary>
    static void ChangeProductionTimesAndSpending(Player player, GameDataSync data)
    {
        if (data.foodProductTimeSpecified) Change("FoodProductTime changed from ", ref player.foodProductTime, data.foodProductTime);
        if (data.pvpTicketProductTimeSpecified) Change("PvpTicketProductTime Changed from ", ref player.pvpTicketProductTime, data.pvpTicketProductTime);
        if (data.cashSpentSpecified) Change("CashSpent changed from ", ref player.m_cashSpent, data.cashSpent);
        if (data.warTokenProductTimeSpecified) Change("warTokenProductTime Changed from ", ref player.warTokenProductTime, data.warTokenProductTime);
        if (data.tournamentTokenProductTimeSpecified)
            Change("tournamentTokenProductTime Changed from ", ref player.tournamentTokenProductTime, data.tournamentTokenProductTime);
    }

    static void ChangeDailyBuff(long remainingTime)
    {
        // Asks for the old remaining time before endTime is replaced; afterwards it could no
        // longer be logged.
        LogChange("Daily Buff Remaining Time Changed from ", DailyBuffMgr.GetRemainingTime(), remainingTime);
        DailyBuffMgr.endTime = remainingTime;
        DailyBuffMgr.SetInitialTime();
        DailyBuffMgr.HandleDailyBuffRemainingChanged();
    }

    /// <summary>
    /// The totals replace the player's own and are not added to them, so taking the same message
    /// twice gives the same result.
    /// </summary>
    static void ChangeLifetimeTotals(Player player, GameDataSync data)
    {
        player.gem_currency_bought = data.gem_currency_bought;
        player.gem_currency_spent = data.gem_currency_spent;
        player.gem_currency_earned = data.gem_currency_earned;
        player.gold_currency_bought = data.gold_currency_bought;
        player.gold_currency_spent = data.gold_currency_spent;
        player.gold_currency_earned = data.gold_currency_earned;
    }

    /// <summary>
    /// Logs first, since the assignment overwrites the caller's field through the reference.
    /// </summary>
    static void Change(string label, ref int value, int newValue)
    {
        LogChange(label, value, newValue);
        value = newValue;
    }

    /// <summary>
    /// Puts nothing between label and value, so the label must end with its own space: "Level
    /// changed from " with 4 and 5 gives "Level changed from 4 to 5".
    /// </summary>
    static void LogChange<T1, T2>(string label, T1 before, T2 after) => Log.Info($"{label}{before} to {after}");
}
