/*
 * Turns analytics messages from the server into events. HandleServerBiLog passes ready-made logs
 * on, while HandleBiPurchaseItemPayload builds one event about a purchase, with Spent working out
 * the price and DescribeGoods the goods. The two handlers with empty bodies send nothing.
 */
namespace Quarnel;

public static partial class QBi
{
    /// <summary>What the server has seen and wants reported from here.</summary>
    public static void HandleServerBiLog(MsgBiLog? logMsg)
    {
        foreach (var log in logMsg?.logs ?? [])
        {
            var name = log.@event ?? "";
            // One log can lead to two events of the same name, one with this text and one with the
            // parameters.
            if (!string.IsNullOrEmpty(log.properties)) TraceEvent(name, log.properties);
            // The names within one log must differ, as ToDictionary throws on a repeated one.
            var values = log.parameters.ToDictionary(static parameter => parameter.name, static parameter => parameter.val);
            // Without parameters an event is sent only if its name begins with "CN_".
            if (values.Count > 0 || name.StartsWith("CN_", StringComparison.Ordinal)) TraceEvent(name, values);
        }
    }

    public static void HandleBiPurchaseItemPayload(MsgBIPurchaseItemPayloadRty? msg)
    {
        if (msg is null) return;
        TraceEvent("economy_transactions", new Dictionary<string, string>
        {
            ["type"] = msg.action,
            ["resources_summary"] = msg.action == "fortunetellReset" ? msg.action : $"{msg.itemId}+{msg.quantity}",
            ["hard_currency_change"] = Spent(msg.currency, GameThing.GameGemCurrency).ToString(),
            ["soft_currency_change"] = Spent(msg.currency, GameThing.GameGoldCurrency).ToString(),
            ["context_of_offer"] = msg.location,
            ["resources_change"] = string.IsNullOrEmpty(msg.itemId) ? "" : Json.Write(DescribeGoods(msg).ToList()),
        });
    }

    public static void HandleBiPvpAndPveInfo(int num_pve_played, int num_pve_won, int num_pvp_played, int num_pvp_won) { }

    public static void HandleBiServerInfo(MsgBIServerInfoRsp? msg) { }

    /// <summary>
    /// A price counts as a loss whatever its sign: 300 gems give -300 for gems and 0 for gold. No
    /// price gives 0 for both.
    /// </summary>
    static int Spent(GameThingInfo? price, GameThing currency) => price?.thing == currency ? -Math.Abs(price.count) : 0;

    /// <summary>
    /// The first match decides: item, then hero skin, then package, and last an id that contains
    /// "Rune". A package gives one entry for each thing in it, with that thing's own count instead
    /// of the message's quantity. An unknown id gives an empty list. The caller has already ruled
    /// out an empty id.
    /// </summary>
    static IEnumerable<object?> DescribeGoods(MsgBIPurchaseItemPayloadRty msg)
    {
        var id = msg.itemId;
        if (ItemMgr.GetInfo(id) is not null) return [Describe("GameItem", id, msg.quantity)];
        if (HeroMgr.GetSkinDef(id) is not null) return [Describe("GameHero", id, msg.quantity)];
        if (PremiumShopMgr.GetPremiumPackage(id) is { } package) return package.things.Select(thing => Describe(thing.thing.ToString(), thing.key, thing.count));
        return id.Contains("Rune", StringComparison.Ordinal) ? [Describe("GameRune", id, msg.quantity)] : [];

        object Describe(string type, string key, int count) => new Dictionary<string, object?>
        {
            ["resource_type"] = type, ["resource_subtype"] = key, ["resource_quantity"] = count.ToString(), ["source_type"] = msg.location,
        };
    }
}
