using Quarnel.Content;

namespace Quarnel.Realm;

static class Items
{
    /// <summary>Begins the name of the splinters from which a unit is summoned.</summary>
    public const string STONE = "Stone_";

    public static SheetRow Row(string item) => Design.Find("ItemDef", item) ?? throw new Refusal(ErrorCode.NOT_ENOUGH_ITEM);

    /// <summary>Whom these splinters summon; null for other items.</summary>
    public static string? UnitOf(string item) => item.StartsWith(STONE) ? item[STONE.Length..] : null;

    /// <summary>Splinters are worth marks of their unit's element, everything else gold.</summary>
    public static GameThing PaidIn(string item) => UnitOf(item) is { } unit ? Growth.MarkOf(unit) : GameThing.GameGoldCurrency;
}
