namespace Quarnel;

public sealed partial class PlayerMgr
{
    public static TitleStaticInfo? GetTitleStaticInfo(int title) => T.s_titleStaticInfos.ElementAtOrDefault(title);

    /// <summary>A level outside the table has nothing but zeros.</summary>
    public static LevelStaticInfo GetLevelStaticInfo(int level) => T.s_levelStaticInfos.ElementAtOrDefault(level - 1) ?? new();

    public static int GetSlotCap(int level, UnitClass unitClass) => GetLevelStaticInfo(level).GetSlotCap(unitClass);

    /// <summary>Tells at which level a team gets that many slots.</summary>
    public static string GetSlotLockTip(UnitClass unitClass, int slotCount) =>
        UIUtility.Format(UIUtility.GetLocal("UNIT/SLOT_LOCK_TIP"), GetSlotLevel(unitClass, slotCount));

    /// <summary>The first level that has so many slots; 0 if none has.</summary>
    public static int GetSlotLevel(UnitClass unitClass, int slotCount) =>
        Array.FindIndex(T.s_levelStaticInfos, info => info?.GetSlotCap(unitClass) == slotCount) + 1;

    /// <summary>The level that a total of experience leads to.</summary>
    public static int FindApproachLevel(int exp)
    {
        var needed = 0L;
        for (var level = 1; level < MAX_LEVEL; level++)
        {
            needed += GetLevelStaticInfo(level).exp;
            if (needed > exp) return level;
        }
        return MAX_LEVEL;
    }

    /// <summary>How much of a resource the player can have.</summary>
    public static int GetResourceLimit(ResourceType type)
    {
        var config = GameCore.Configuration;
        return type switch
        {
            ResourceType.ResFoodCurrency => GetLevelStaticInfo(LocalPlayerLevel).foodMax + VIPManager.GetFoodLimitTimes(GetLocalPlayer()?.UserVipLevel ?? 0),
            ResourceType.ResPvpTicket => config.GetInt("PvpTicketMax", 0),
            ResourceType.ResWarToken => config.GetInt("AllianceWarTokenMax", 5),
            ResourceType.ResTournamentToken => config.GetInt("TournamentTokenMax", 5),
            _ => int.MaxValue,
        };
    }

    /// <summary>The stars of a battle's score.</summary>
    public static int CalcScoreStar(int score) => score switch
    {
        < 1 or > 100 => 0,
        < 50 => 1,
        < 80 => 2,
        _ => 3,
    };

    /// <summary>What it costs to skip a time, or to pay for missing gold and food.</summary>
    public static int GetGemCurrencyCost(int time, int gold, int food) => (int)MathF.Ceiling(MathF.Sqrt(time) + time / 360f + (gold + food) / 100);
}
