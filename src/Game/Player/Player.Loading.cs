/*
 * Copies one MsgPlayerDataRsp into the player, a group of fields per method. Fields with a
 * Specified flag, and parts that may be null, are taken only when the server sent them, so a
 * partial answer leaves the old values standing. The other fields are overwritten as they come.
 */
namespace Quarnel;

/// <summary>What the server's data tells of the player himself.</summary>
public sealed partial class Player
{
    internal static void LoadProfile(Player player, MsgPlayerDataRsp data)
    {
        if (data.nameSpecified) player.name = data.name;
        if (data.hasSetNameSpecified) player.hasSetName = data.hasSetName;
        if (data.shouldSetNameCostSpecified) player.ShouldResetNameCost = data.shouldSetNameCost;
        player.exp = data.exp;
        player.title = data.title;
        player.level = data.level;
        player.portrait = data.portrait;
        // An empty frame counts as not sent and keeps the present one.
        if (data.portraitFrame != "") player.portraitFrame = data.portraitFrame;
        player.gemCurrency = data.gemCurrency;
        player.hearts = data.hearts;
        if (data.initialTimeZoneSpecified) player.initialTimeZone = data.initialTimeZone;
    }

    internal static void LoadProduction(Player player, MsgPlayerDataRsp data)
    {
        player.foodProductTime = data.foodProductTime;
        player.pvpTicketProductTime = data.pvpTicketProductTime;
        player.warTokenProductTime = data.warTokenProductTime;
        player.tournamentTokenProductTime = data.tournamentTokenProductTime;
    }

    internal static void LoadPurse(Player player, MsgPlayerDataRsp data)
    {
        // The position in the list is the ResourceType, so the server's order must match the enum.
        // UpdateResource skips ResNone and refuses positions from ResEnd on.
        for (var i = 0; i < data.resources.Count; i++) player.UpdateResource((ResourceType)i, data.resources[i]);
    }

    internal static void LoadBag(Player player, MsgPlayerDataRsp data)
    {
        // Bag contents are replaced, not merged: SetItems and SetRunes clear what was there first.
        player.SetItems(data.items);
        player.SetRunes(data.runes);
        player.SetTactics(data.tactics);
    }

    internal static void LoadRank(Player player, MsgPlayerDataRsp data)
    {
        if (data.vipLevelSpecified) player.m_vipLevel = data.vipLevel;
        if (data.cashSpentSpecified) player.m_cashSpent = data.cashSpent;
        // Without VIPManager the three values below keep what they had, but level and cash above
        // are still taken.
        if (!VIPManager.Enable) return;
        player.UserVipLevel = data.userVipLevel;
        player.GmPurchaseValue = data.gmPurchaseValue;
        player.ActiveVipGiftTag = data.activeGiftTag;
    }

    internal static void LoadBuffs(Player player, MsgPlayerDataRsp data)
    {
        // Sets the field directly, so OnBuffNotify is not raised as it would be by UpdateBuffs.
        player.buffs = data.buffs;
        // The setter notes the present time as well, and the countdown runs from this moment.
        if (data.beginnerBuffRemainingTimeSpecified) player.beginnerBuffRemainingTime = data.beginnerBuffRemainingTime;
    }

    internal static void LoadMarks(Player player, MsgPlayerDataRsp data)
    {
        player.AbTestIds = data.abTestIds;
        // Adds to the known frames. The first list is silent; frames new in a later one may be
        // announced.
        if (data.frames is not null) player.SetUnlockedFrames(data.frames.unlockedFrames);
        if (data.playerCityData is not null) player.InitCityTheme(data.playerCityData);
        if (data.mysteryChestData is not null) player.SetMysteryChest(data.mysteryChestData);
        if (data.timeGradeSpecified) player.grade = data.timeGrade;
        if (data.rankLastTimeSpecified) player.rankLastTime = data.rankLastTime;
    }
}
