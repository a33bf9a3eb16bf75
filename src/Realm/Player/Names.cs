namespace Quarnel.Realm;

static class Names
{
    /// <summary>Names stand within labels, links and the parameters of letters, where these signs have a meaning.</summary>
    const string SIGNS = "[]<>:#${}";

    public static bool IsPlain(string name) => !name.Any(letter => char.IsControl(letter) || SIGNS.Contains(letter));
}
