/*
 * Answers whether a unit is a favourite from lists of ids, one list for each kind, kept in
 * World.State. Set replaces them all with the server's data, and Add and Remove change single
 * entries in between. The other lookups, for number ids, runes and several units, all end in the
 * HasFavoriteUnit that takes a text id.
 */
namespace Quarnel;

/// <summary>What the player has marked with a heart. The server's list replaces this copy whenever it comes.</summary>
public static class FavoriteUnitMgr
{
    sealed class Shared { public readonly Dictionary<FavouriteUnitType, List<string>> m_favoriteData = []; }

    static Shared S => World.State<Shared>();

    public static bool HasFavoriteUnit(string? unitId, FavouriteUnitType type) =>
        !string.IsNullOrEmpty(unitId) && S.m_favoriteData.TryGetValue(type, out var ids) && ids.Contains(unitId);

    /// <summary>
    /// Ids are stored as text, so a number has to be turned into text to match.
    /// </summary>
    public static bool HasFavoriteUnit(int id, FavouriteUnitType type) => HasFavoriteUnit(id.ToString(), type);

    public static bool HasFavoriteRune(IEnumerable<UIRuneItemInfo>? runes) =>
        HasFavoriteUnits(runes?.Select(rune => rune.id), FavouriteUnitType.FU_RUNE);

    /// <summary>
    /// One favourite among them is enough; null or an empty sequence gives false.
    /// </summary>
    public static bool HasFavoriteUnits(IEnumerable<string>? units, FavouriteUnitType type) =>
        units is not null && units.Any(id => HasFavoriteUnit(id, type));

    public static void Set(List<FavoriteUnitData>? data)
    {
        // Null leaves the present lists alone, whereas an empty list clears them.
        if (data is null) return;
        Clear();
        // Each list is built anew, so a later Add or Remove does not change the server's message.
        // If a kind comes twice, the later entry replaces the earlier one.
        foreach (var entry in data)
            if (entry.favouriteType != FavouriteUnitType.FU_NONE) S.m_favoriteData[entry.favouriteType] = [.. entry.id];
    }

    public static void Add(string? unitId, FavouriteUnitType type)
    {
        if (type == FavouriteUnitType.FU_NONE || string.IsNullOrEmpty(unitId)) return;
        if (!S.m_favoriteData.TryGetValue(type, out var ids)) S.m_favoriteData.Add(type, ids = []);
        // The list does not look for duplicates, and Remove takes out one match at a time, so an
        // id is to be added only once.
        ids.Add(unitId);
    }

    public static void Remove(string? unitId, FavouriteUnitType type)
    {
        if (unitId is not null) S.m_favoriteData.GetValueOrDefault(type)?.Remove(unitId);
    }

    public static void Clear() => S.m_favoriteData.Clear();

    /// <summary>The picture of the heart.</summary>
    public static string GetFavoriteFrame(bool favorite) => favorite
        ? GameCore.Configuration.Get("FavoriteRune", "like_heart")
        : GameCore.Configuration.Get("NoFavoriteRune", "empty_heart");

    public static string GetFavoriteFrame(string? runeId, FavouriteUnitType type) =>
        GetFavoriteFrame(HasFavoriteUnit(runeId, type));
}
