namespace Quarnel.Realm;

static class Names
{
    /// <summary>Names stand within labels, links and the parameters of letters, where these signs have a meaning.</summary>
    const string SIGNS = "[]<>:#${}";

    /// <summary>With it a notice names one of the game's texts.</summary>
    const string KEY = "LOC_";

    /// <summary>The one who cries out what is new.</summary>
    public const int CRIER = 0;

    /// <summary>How a player appears in lists, boards and the chat; null for an id that nobody has.</summary>
    public static IdNameMapping? Of(Turn turn, string id)
    {
        if (Robots.Card(turn, id) is { } card)
        {
            var known = new IdNameMapping
            {
                userId = card.Id, userName = card.Name, level = card.Level, portrait = card.Portrait, portraitFrame = card.Frame,
                beLikedTwice = Robots.LikesOf(turn, card), activetime = turn.Millisecond, tag = card.Index == CRIER ? """{"gmName":"Town Crier"}""" : "",
            };
            if (Houses.Glance(turn, Houses.NumberOf(turn, id)) is not { } house) return known;
            known.allianceName = house.Name;
            known.allianceFlag = house.Logo;
            return known;
        }
        if (turn.Find(id)?.Data is not { } data) return null;
        var name = new IdNameMapping
        {
            userId = id, userName = data.name, level = data.level, portrait = data.portrait, portraitFrame = data.portraitFrame,
            beLikedTwice = data.belikedTwice, userVip = data.userVipLevel, activetime = LastSeen(turn, id),
        };
        if (data.allianceId <= 0) return name;
        name.allianceName = data.allianceName;
        name.allianceFlag = data.allianceLogo;
        return name;
    }

    /// <summary>When the player's program has last been heard of.</summary>
    public static long LastSeen(Turn turn, string id) =>
        turn.Records.Row("SELECT seen FROM players WHERE id = $0", long.Parse(id)) is [long seen] ? seen * 1000 : 0;

    /// <summary>Until he chooses one himself.</summary>
    public static string OfNewcomer(long player) => $"Player {player}";

    /// <summary>Whether another player has this name, or one that looks like it, or will be called so when he comes.</summary>
    public static bool IsAnothers(Turn turn, string name)
    {
        var isNewcomers = long.TryParse(string.Concat(name.Where(char.IsAsciiDigit)), out var number) && HiddenLetters.LookAlike(name, OfNewcomer(number));
        if (isNewcomers) return number != turn.Player.Number;
        return turn.Records.Rows("SELECT id FROM players WHERE id <> $0", turn.Player.Number).Any(row => HiddenLetters.LookAlike(turn.Look((long)row[0]).name, name));
    }

    public static bool IsPlain(string name) =>
        !name.EnumerateRunes().Any(HiddenLetters.Has) && !name.Any(SIGNS.Contains) && !name.StartsWith(KEY, StringComparison.Ordinal);
}
