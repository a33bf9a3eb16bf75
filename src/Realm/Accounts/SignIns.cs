namespace Quarnel.Realm;

/// <summary>
/// The outside sign-ins by which an account is known. A computer's own is a secret in its vault, and its number is the secret's hash. It knows every town that was
/// ever played there.
/// </summary>
static class SignIns
{
    /// <summary>A town's number stands behind the sign-in's own. Earlier versions know one town for each, without it.</summary>
    const string IS_THIS = "id IN ($0, $0 || ' ' || player)";

    const string COMPUTER = "GOOGLE_PLAY";

    /// <summary>The protocol's word in questions about players.</summary>
    const string COMPUTER_PLATFORM = "googleplay";

    /// <summary>No company's sign-in is known here: nobody could check its proof.</summary>
    public static bool IsProven(string provider, string proof, string id) => provider == COMPUTER && proof != "" && Secret.Hash(proof) == id;

    public static bool IsKnown(string provider) => provider == COMPUTER;

    public static bool BelongsTo(Records records, string platform, string id, long player) =>
        platform == COMPUTER_PLATFORM && records.Row($"SELECT 1 FROM signins WHERE {IS_THIS} AND player = $1", id, player) is not null;

    /// <summary>Earlier versions find the last one, as they did before.</summary>
    public static void Bind(Records records, string id, long player)
    {
        records.Write("INSERT OR REPLACE INTO signins SELECT id || ' ' || player, player FROM signins WHERE id = $0", id);
        records.Write("INSERT OR REPLACE INTO signins VALUES($0 || ' ' || $1, $1), ($0, $1)", id, player);
    }

    /// <summary>The other towns that it knows. Whoever always goes on to the first comes to each of them: from a new one to the newest before it, and round.</summary>
    public static List<long> OthersThan(Records records, string id, long player) =>
        records.Rows($"SELECT DISTINCT player FROM signins WHERE {IS_THIS} AND player != $1 ORDER BY player > $1, player DESC", id, player).ConvertAll(static row => (long)row[0]);

    /// <summary>A new one learns of every town that those of this player know.</summary>
    public static void Inherit(Records records, string id, long player)
    {
        foreach (var known in records.Rows("SELECT id FROM signins WHERE player = $0", player))
            foreach (var town in OthersThan(records, NumberOf((string)known[0]), player)) Bind(records, id, town);
    }

    public static void Unbind(Records records, long player) => records.Write("DELETE FROM signins WHERE player = $0", player);

    /// <summary>This computer's, if it is one of the player's; else any of them.</summary>
    public static string Named(Records records, long player, string id) =>
        BelongsTo(records, COMPUTER_PLATFORM, id, player) ? id
        : records.Row("SELECT id FROM signins WHERE player = $0 LIMIT 1", player) is [string known] ? NumberOf(known) : "";

    static string NumberOf(string known) => known.Split(' ')[0];
}
