/*
 * Holds one row of the VIP sheet and answers what its rank grants. LoadFrom fills the fields;
 * CanClaim and GetVIPPackage then go by level, and GetSpecialDesc turns the other fields into
 * text. The defaults passed to the sheet match the field initialisers, so a default and a fresh
 * object both mean no privilege.
 */
namespace Quarnel;

/// <summary>A guest's rank: what it takes and what it grants.</summary>
public sealed class ResVIPItem
{
    public int level, topUp;
    public List<string> descKeys = [];
    public float dailyBoostTimes;
    public int foodLimitAdded, loginRewardTimes, missionRewardTimes, treasureFreshTimes;
    public bool raidElite, raidHell;
    /// <summary>
    /// -1 grants nothing, 0 has the gold ship's own text, and 1 or more has the text with the
    /// number of refreshes.
    /// </summary>
    public int goldShipFreshTimes = -1;
    public int fontColor, tocFreeTime, rolFreeTime;
    public float resourcesDiscount, propsDiscount;      // factors of the price; 0 is none
    /// <summary>
    /// A price factor where 1 is no discount, unlike the two above, where 0 is none.
    /// </summary>
    public float runeUnbindDiscount = 1;
    public int portriatFrame;
    /// <summary>
    /// One empty name stands for no portraits, the same shape that Split gives for an empty text.
    /// </summary>
    public string[] portriats = [""];
    public bool vipTag;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        level = sheet.GetInt(tab, "Level", row, 0);
        topUp = sheet.GetInt(tab, "TopUp", row, 0);
        // The column name ends in a space; without it the lookup would ask for another column.
        dailyBoostTimes = sheet.GetFloat(tab, "Daily Boost Times ", row, 0);
        foodLimitAdded = sheet.GetInt(tab, "Food Limit Added", row, 0);
        loginRewardTimes = sheet.GetInt(tab, "Login Reward Times", row, 0);
        missionRewardTimes = sheet.GetInt(tab, "Mission Reward Times", row, 0);
        treasureFreshTimes = sheet.GetInt(tab, "Treasure Fresh Times", row, 0);
        raidElite = sheet.GetBool(tab, "Raid Elite", row, false);
        raidHell = sheet.GetBool(tab, "Raid Hell", row, false);
        goldShipFreshTimes = sheet.GetInt(tab, "Gold Ship Fresh Times", row, -1);
        fontColor = sheet.GetInt(tab, "Font Color", row, 0);
        tocFreeTime = sheet.GetInt(tab, "Toc Raid Times", row, 0);
        rolFreeTime = sheet.GetInt(tab, "ROL Raid Times", row, 0);
        resourcesDiscount = sheet.GetFloat(tab, "Resource Shop Discount", row, 0);
        propsDiscount = sheet.GetFloat(tab, "Props Shop Discount", row, 0);
        runeUnbindDiscount = sheet.GetFloat(tab, "Rune Unbind", row, 1);
        portriatFrame = sheet.GetInt(tab, "Portriat Frame", row, 0);
        portriats = sheet.GetString(tab, "Portriat", row, "").Split(';');
        vipTag = sheet.GetBool(tab, "vip tag", row, false);
    }

    /// <summary>
    /// False without a local player. A higher rank may claim lower ones: at VIP 5 the gift of level
    /// 3 can be taken until its tag is set.
    /// </summary>
    public bool CanClaim() => PlayerMgr.GetLocalPlayer() is { } player && player.UserVipLevel >= level && !player.CheckVipGiftTag(level);

    public ResPremiumPackage? GetVIPPackage() => PremiumShopMgr.GetPremiumPackageByVip(level);

    /// <summary>
    /// Null when no package is found for this level.
    /// </summary>
    public List<GameThingInfo>? GetVIPRewards() => GetVIPPackage()?.things;

    /// <summary>Its privileges in words.</summary>
    public List<string> GetSpecialDesc()
    {
        (bool IsGranted, string Key, object? Value)[] privileges =
        [
            (runeUnbindDiscount is > 0 and < 1, "VIP/VIP1_PRIVILEGE_RUNEUNBINDDICOUNT", Tenths(runeUnbindDiscount)),
            (propsDiscount > 0, "VIP/VIP1_PRIVILEGE_PROPSDICOUNT", Tenths(propsDiscount)),
            (resourcesDiscount > 0, "VIP/VIP1_PRIVILEGE_RESOURCESDICOUNT", Tenths(resourcesDiscount)),
            (tocFreeTime > 0, "VIP/VIP1_PRIVILEGE_RAIDTRIAL", tocFreeTime),
            (fontColor > 0, "VIP/VIP1_PRIVILEGE_FONTCOLOR", fontColor),
            (goldShipFreshTimes == 0, "VIP/VIP1_PRIVILEGE_GOLDSHIP", null),
            (goldShipFreshTimes >= 1, "VIP/VIP1_PRIVILEGE_GOLDSHIPREFRESH", goldShipFreshTimes),
            (raidHell, "VIP/VIP1_PRIVILEGE_RAIDHELL", null),
            (raidElite, "VIP/VIP1_PRIVILEGE_RAIDDIFFICULT", null),
            (treasureFreshTimes > 0, "VIP/VIP1_PRIVILEGE_HIDETREASUREREFRESH", treasureFreshTimes),
            (missionRewardTimes >= 2, "VIP/VIP1_PRIVILEGE_MISSIONREARD", missionRewardTimes),
            (portriatFrame > 0, "VIP/VIP1_PRIVILEGE_FRAME", portriatFrame),
            (portriats.Any(static name => name != ""), "VIP/VIP1_PRIVILEGE_AVATAR", null),
            (vipTag, "VIP/VIP1_PRIVILEGE_NAMESUFFIX", null),
            (dailyBoostTimes > 0, "VIP/VIP1_PRIVILEGE_DAILYBOOST", dailyBoostTimes),
            (foodLimitAdded > 0, "VIP/VIP1_PRIVILEGE_FOODLIMIT", foodLimitAdded),
            (loginRewardTimes > 0, "VIP/VIP1_PRIVILEGE_DAILYREWARD", loginRewardTimes),
        ];
        // Keeps the table's order and drops what is not granted, so missionRewardTimes 1 adds no
        // line while 2 does. Privileges without a number pass null as the value.
        return [.. privileges.Where(static one => one.IsGranted).Select(static one => UIUtility.Format(UIUtility.GetLocal(one.Key), one.Value))];
    }

    /// <summary>
    /// Rounding to two places removes float noise: 0.85 becomes 8.5, 0.875 becomes 8.75.
    /// </summary>
    static float Tenths(float factor) => MathF.Round(factor * 10, 2);
}
