/*
 * Keeps the power-up offers of units: when each offer began and what has been bought of it, both
 * keyed by packageHeroId. LoadPlayer fills the two dictionaries through InitCheckChestPackages,
 * and UpdateBuyHeroPowerUpPackages later swaps in records whose purchases have changed and raises
 * PowerUpPackageBuyRsp. The static helpers work out how long an offer still runs and how a
 * package's things are shown for the unit in RankItemPackageMgr.s_heroId.
 */
namespace Quarnel;

/// <summary>How a thing of a power-up package looks for the unit that it is meant for.</summary>
public sealed class SpecialPackageDetial
{
    public string icon = "", itemId = "";
    public GameThing thingType;
    public int colorRank;
    public bool showNumber = true;
}

public sealed partial class PremiumShopMgr
{
    /// <summary>When each unit's offer began, in milliseconds.</summary>
    public readonly Dictionary<string, long> m_chestPackageTriggers = [];
    readonly Dictionary<string, HeroPowerUpPackageRecord> m_buyedChestPackages = [];

    public void InitCheckChestPackages(List<HeroPowerUpPackageRecord>? records)
    {
        foreach (var record in records ?? [])
        {
            // TryAdd keeps the first record of a unit, so neither a duplicate in the list nor a
            // second call replaces what is already known.
            m_chestPackageTriggers.TryAdd(record.packageHeroId, record.time);
            m_buyedChestPackages.TryAdd(record.packageHeroId, record);
        }
    }

    public void UpdateBuyHeroPowerUpPackages(ErrorCode err, MsgHeroPowerUpPackageRsp? rsp)
    {
        foreach (var record in rsp?.record ?? [])
        {
            // A unit without a stored record is passed over, so a reply can update an offer but
            // not add one.
            if (GetChestPackageRecord(record.packageHeroId) is not { } known) continue;
            // The number of purchases alone is compared: going from 1 to 2 replaces the record and
            // raises the event, while an equal count does neither.
            if (known.packagePurchased.Count == record.packagePurchased.Count) continue;
            m_buyedChestPackages[record.packageHeroId] = record;
            PowerUpPackageBuyRsp?.Invoke(err == ErrorCode.NONE, record.packageHeroId);
        }
    }

    public HeroPowerUpPackageRecord? GetChestPackageRecord(string recordId) => m_buyedChestPackages.GetValueOrDefault(recordId);

    /// <summary>Seconds left of an offer that began at that millisecond and lasts so many hours; below 0 afterwards.</summary>
    public static int GetChestPackageRecordLeftTime(long record, float resActivetime) =>
        QUtility.SecondsUntil(record + (long)Math.Round(resActivetime * 3600.0) * 1000);

    public static List<SpecialPackageDetial>? GetSpecialPackagesDetial(ResPremiumPackage? resPremiumPackage)
    {
        // Null stands for a missing package or unit, while a package with nothing to show gives an
        // empty list.
        if (resPremiumPackage is null || HeroMgr.GetDef(RankItemPackageMgr.s_heroId) is not { } unit) return null;
        var details = new List<SpecialPackageDetial>();
        foreach (var thing in resPremiumPackage.things)
        {
            if (thing is { thing: GameThing.GameHeroPromo, key: "Star" })
                details.Add(new() { icon = resPremiumPackage.icon, showNumber = false, thingType = thing.thing });
            else if (thing.thing == GameThing.GameSpecialExp && GetSpecialExpItem(unit.unitClass, thing.key) is { } item)
                details.Add(new() { icon = item.icon, itemId = item.id, thingType = thing.thing });
        }
        return details;
    }

    /// <summary>The item that special experience is for a class of units.</summary>
    public static ItemDef? GetSpecialExpItem(UnitClass unitClass, string key) => ItemMgr.GetInfo(key == "Ability"
        ? ItemMgr.GetSpecialExpAbilityItemByUintClass(unitClass)
        : ItemMgr.GetSpecialExpEXPItemByUintClass(unitClass, key));

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        if (data.heroPowerUpRecords.Count > 0) Instance.InitCheckChestPackages(data.heroPowerUpRecords);
        // A value that the message leaves out keeps what the player already has instead of falling
        // to a default.
        if (data.firstPurchaseSpecified) player.firstPurchase = data.firstPurchase;
        player.levelPackages.AddRange(data.levelPackge);
        if (data.mysteryPointSpecified) player.mysteryPoint = data.mysteryPoint;
    }
}
