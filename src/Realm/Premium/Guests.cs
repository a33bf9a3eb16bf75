using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The ranks that spent acorns bring, and their privileges.</summary>
static class Guests
{
    /// <summary>A price factor of his rank, by its column; 1 where it grants none.</summary>
    public static float Factor(Player player, string column) => RowOf(player)?.Float(column) is > 0 and var factor ? factor : 1;

    /// <summary>Rounded as the client does it.</summary>
    public static int Price(Player player, string column, int price) => (int)MathF.Round(price * Factor(player, column));

    public static int ExtraFood(Player player) => RowOf(player)?.Int("Food Limit Added") ?? 0;

    public static bool HasHadGift(Player player, int rank) => (player.Data.activeGiftTag & 1 << rank) != 0;

    public static void NoteGift(Player player, int rank)
    {
        player.Data.activeGiftTag |= 1 << rank;
        player.News.Purse = true;
    }

    /// <summary>Raises him to the rank that his points are worth.</summary>
    public static void Promote(Player player)
    {
        var rank = Design.Rows("VIP").LastOrDefault(row => row.Int("TopUp") <= player.Data.gmPurchaseValue)?.Int("Level") ?? 0;
        if (rank <= player.Data.userVipLevel) return;
        Production.RestartIfFull(player, GameThing.GameFoodCurrency);       // a larger store has room again
        player.Data.userVipLevel = rank;
        Post.Send(player, "VIP/MAIL_TITLE", $"VIP/MAIL_TEXT#{rank}");
    }

    static SheetRow? RowOf(Player player) => player.Data.userVipLevel == 0 ? null : Design.Find("VIP", $"{player.Data.userVipLevel}");
}
