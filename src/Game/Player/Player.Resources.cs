namespace Quarnel;

public sealed partial class Player
{
    const int INVALID_RESOURCE_VALUE = -1;

    readonly int[] m_resources = new int[(int)ResourceType.ResEnd];

    /// <summary>The second at which the present period of production began; 0 while nothing is produced.</summary>
    public int foodProductTime, pvpTicketProductTime, warTokenProductTime, tournamentTokenProductTime;

    public int GetResource(ResourceType resType) => IsResource(resType) ? m_resources[(int)resType] : INVALID_RESOURCE_VALUE;

    /// <returns>Null: this is no currency.</returns>
    public int? GetAmount(GameThing currency) =>
        currency == GameThing.GameGemCurrency ? gemCurrency : Currency.Of(currency) is { } known ? GetResource(known.Place) : null;

    public int GetFood() => GetResource(ResourceType.ResFoodCurrency);

    /// <summary>Changes an amount ahead of the server, and answers by how much.</summary>
    /// <param name="overLimit">The gain may pass the cap, as food always may.</param>
    public int AddResource(ResourceType resType, int val, bool overLimit)
    {
        if (!IsResource(resType)) return 0;
        if (val > 0 && resType != ResourceType.ResFoodCurrency && !overLimit) val = GetModResource(resType, val);
        if (val < 0) BeginProduction(resType, val);
        ref var amount = ref m_resources[(int)resType];
        amount = (int)Math.Clamp((long)amount + val, 0, int.MaxValue);
        if (val != 0) TellChanged();
        return val;
    }

    /// <summary>How much of a change is possible.</summary>
    public int GetModResource(ResourceType resType, int value)
    {
        var current = GetResource(resType);
        if (value <= 0) return Math.Max(value, -current);
        var limit = PlayerMgr.GetResourceLimit(resType);
        return limit == 0 ? 0 : (int)Math.Clamp((long)limit - current, 0, value);
    }

    /// <summary>The server's amount counts as it is.</summary>
    public void UpdateResource(ResourceType resType, int resCount)
    {
        if (!IsResource(resType) || resType == ResourceType.ResNone) return;
        ref var amount = ref m_resources[(int)resType];
        m_isPurseOld |= amount != resCount;
#if DEBUG
        if (amount != resCount) Log.Info($"Resource {resType} changed from {amount} to {resCount}");
#endif
        amount = resCount;
    }

    /// <summary>Who falls below the cap begins to produce at this moment.</summary>
    void BeginProduction(ResourceType resType, int loss)
    {
        var (current, limit) = (GetResource(resType), PlayerMgr.GetResourceLimit(resType));
        if (current < limit || current + loss >= limit) return;
        switch (resType)
        {
            case ResourceType.ResFoodCurrency: foodProductTime = QUtility.NowSecond; break;
            case ResourceType.ResPvpTicket: pvpTicketProductTime = QUtility.NowSecond; break;
            case ResourceType.ResWarToken: warTokenProductTime = QUtility.NowSecond; break;
            case ResourceType.ResTournamentToken: tournamentTokenProductTime = QUtility.NowSecond; break;
        }
    }

    static bool IsResource(ResourceType resType)
    {
        if (resType is >= 0 and < ResourceType.ResEnd) return true;
        Log.Error($"Invalid resouce type: {resType}");
        return false;
    }
}
