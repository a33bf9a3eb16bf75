using Quarnel.Content;

namespace Quarnel.Realm;

static class Items
{
    /// <summary>Begins the name of the splinters from which a unit is summoned.</summary>
    public const string STONE = "Stone_";

    public static SheetRow Row(string item) => Design.Find("ItemDef", item) ?? throw new Refusal(ErrorCode.NOT_ENOUGH_ITEM);

    /// <summary>Splinters are worth marks of their unit's element, everything else gold.</summary>
    public static GameThing PaidIn(string item) => item.StartsWith(STONE) ? Growth.MarkOf(item[STONE.Length..]) : GameThing.GameGoldCurrency;
}
