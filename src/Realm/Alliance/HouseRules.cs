using System.Text;

namespace Quarnel.Realm;

/// <summary>What a house may be called and who may found one.</summary>
static class HouseRules
{
    const int LEAST_BYTES = 4, LONGEST_NAME = (int)Limitations.MAX_ALLIANCE_NAME_LENGTH;

    /// <exception cref="Refusal">The Guest House is closed to him still, or he lives in one already.</exception>
    public static void DemandFree(Player player)
    {
        if (player.Data.level < Design.Row("BuildingInfo", "ALLIANCE", "Building Type").Int("PlayerLevel")) throw new Refusal(ErrorCode.ALLIANCE_LOCKED);
        if (Houses.Of(player) is not null) throw new Refusal(ErrorCode.ALLIANCE_ALREADY_IN);
    }

    /// <summary>It stands in links and letters, as players' names do.</summary>
    /// <exception cref="Refusal">It cannot.</exception>
    public static void DemandFitting(string name)
    {
        var isFitting = Encoding.UTF8.GetByteCount(name) >= LEAST_BYTES && name.Length <= LONGEST_NAME;
        if (!isFitting || HiddenLetters.IsBlank(name) || !Names.IsPlain(name)) throw new Refusal(ErrorCode.ALLIANCE_NAME_INVAILD);
    }

    /// <exception cref="Refusal">No sheet has such a crest or country.</exception>
    public static void DemandKnown(int logo, string country)
    {
        if (Design.Find("AllianceLogoInfo", logo.ToString(), "LogoIndex") is null || Design.Find("CountryInfo", country, "Country") is null)
            throw new Refusal(ErrorCode.ALLIANCE_CREATE_FAILED);
    }

    /// <exception cref="Refusal">The house is at war.</exception>
    public static void DemandPeace(Turn turn, House house)
    {
        if (HouseRoutine.IsAtWar(turn, house)) throw new Refusal(ErrorCode.ALLIANCE_WAR_INPROCESS);
    }
}
