namespace Quarnel;

public sealed partial class Player
{
    public string mysteryMerchantId = "";

    /// <summary>Produces what is due since the last time, as the server does, and answers whether anything grew.</summary>
    public bool UpdateResProduct()
    {
        var config = GameCore.Configuration;
        var level = PlayerMgr.GetLevelStaticInfo(m_level);
        var hasGrown = Produce(ResourceType.ResFoodCurrency, level.foodRate, level.foodAmount, ref foodProductTime)
            | Produce(ResourceType.ResPvpTicket, config.GetInt("PvpTicketProductRate", 0), 1, ref pvpTicketProductTime)
            | Produce(ResourceType.ResWarToken, config.GetInt("AllianceWarTokenProductRate", 0), config.GetInt("AllianceWarTokenProductCount", 0), ref warTokenProductTime)
            | Produce(ResourceType.ResTournamentToken, config.GetInt("TournamentTokenProductRate", 0), config.GetInt("TournamentTokenProductCount", 0),
                ref tournamentTokenProductTime);
        if (hasGrown) TellChanged();
        return hasGrown;
    }

    /// <summary>What whole periods have produced; -1 when there is no room. The part of the running period carries over.</summary>
    /// <param name="rate">Seconds of a period.</param>
    public static int ModProductRes(int cur, int max, int rate, int amount, int nowTime, ref int productTime)
    {
        if (cur >= max) return -1;
        if (rate <= 0 || productTime <= 0 || nowTime - productTime < rate) return 0;
        var periods = (nowTime - productTime) / rate;
        if (cur + (long)amount * periods > max) return max - cur;
        productTime += rate * periods;
        return amount * periods;
    }

    /// <summary>The store of the first merchant who is content with the player's points. The choice stays.</summary>
    public string GetMysteryMerchant()
    {
        if (mysteryMerchantId != "") return mysteryMerchantId;
        var config = GameCore.Configuration;
        for (var (k, count) = (1, config.GetInt("MysteryMerchantCount", 0)); k <= count; k++)
        {
            mysteryMerchantId = $"MysteryMerchant{k}";
            if (config.GetInt(mysteryMerchantId, 0) >= mysteryPoint) break;
        }
        return mysteryMerchantId;
    }

    bool Produce(ResourceType resType, int rate, int amount, ref int productTime)
    {
        var produced = ModProductRes(GetResource(resType), PlayerMgr.GetResourceLimit(resType), rate, amount, QUtility.NowSecond, ref productTime);
        if (produced <= 0) return false;
        AddResource(resType, produced, false);
        return true;
    }
}
