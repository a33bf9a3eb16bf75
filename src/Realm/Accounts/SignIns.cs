namespace Quarnel.Realm;

/// <summary>The outside sign-ins by which an account is known. A computer's own is a secret in its vault, and its number is the secret's hash.</summary>
static class SignIns
{
    const string COMPUTER = "GOOGLE_PLAY";

    /// <summary>The protocol's word in questions about players.</summary>
    const string COMPUTER_PLATFORM = "googleplay";

    /// <summary>No company's sign-in is known here: nobody could check its proof.</summary>
    public static bool IsProven(string provider, string proof, string id) => provider == COMPUTER && proof != "" && Secret.Hash(proof) == id;

    public static bool IsKnown(string provider) => provider == COMPUTER;

    public static long? OwnerOf(Records records, string id) => records.Row("SELECT player FROM signins WHERE id = $0", id) is [long player] ? player : null;

    public static bool BelongsTo(Records records, string platform, string id, long player) => platform == COMPUTER_PLATFORM && OwnerOf(records, id) == player;

    public static void Bind(Records records, string id, long player) => records.Write("INSERT OR REPLACE INTO signins VALUES($0, $1)", id, player);

    /// <summary>How a key comes to somebody who goes from one town to the one that his sign-in knows.</summary>
    public static string WayBack(string id, long from) => $"{id} {from}";

    /// <summary>At the first login with a key: from now on the sign-in leads to the town that he has left.</summary>
    public static void TurnRound(Records records, string origin, long player)
    {
        if (origin.Split(' ') is [var id, var from]) records.Write("UPDATE signins SET player = $2 WHERE id = $0 AND player = $1", id, player, long.Parse(from));
    }

    public static void Unbind(Records records, long player) => records.Write("DELETE FROM signins WHERE player = $0", player);

    /// <summary>This computer's, if it is one of the player's; else any of them.</summary>
    public static string Named(Records records, long player, string id) =>
        records.Row("SELECT id FROM signins WHERE player = $0 ORDER BY id = $1 DESC LIMIT 1", player, id) is [string known] ? known : "";
}
