namespace Quarnel.Realm;

static class Names
{
    /// <summary>Names stand within labels, links and the parameters of letters, where these signs have a meaning.</summary>
    const string SIGNS = "[]<>:#${}";

    /// <summary>How a player appears in lists and boards; null for an id that nobody has.</summary>
    public static IdNameMapping? Of(Turn turn, string id)
    {
        if (Robots.Card(turn, id) is { } card)
            return new() { userId = card.Id, userName = card.Name, level = card.Level, portrait = card.Portrait, portraitFrame = card.Frame };
        if (turn.Find(id)?.Data is not { } data) return null;
        return new() { userId = id, userName = data.name, level = data.level, portrait = data.portrait, portraitFrame = data.portraitFrame };
    }

    public static bool IsPlain(string name) => !name.Any(letter => char.IsControl(letter) || SIGNS.Contains(letter));
}
