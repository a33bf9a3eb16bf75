/*
 * Keeps the standing places of the city by tag, along with who holds each one. Points enter
 * themselves on their first frame; the behaviour tree tasks then look for a free one through
 * GetFilterFreePoint and claim it through SetOccupy in a separate step. Reset frees the registered
 * points but keeps them, while InitMgr starts an empty registry.
 */
namespace Quarnel;

/// <summary>A place where one of the city's people can stand.</summary>
public class CityTroopVisualPoint : Component
{
    sealed class Shared { public Dictionary<string, List<CityTroopVisualPoint>>? s_list; }

    static Shared S => World.State<Shared>();

    public string point_tag = "";

    /// <summary>Where one can go from here.</summary>
    public CityTroopVisualPoint[]? neighbors;

    Node? m_occupy;

    /// <summary>
    /// An occupant that no longer exists counts as none, so its place becomes free without being
    /// given back.
    /// </summary>
    public bool Occupy => m_occupy.OrNone() is not null;

    public static void InitMgr() => S.s_list = [];

    public static void Regisiter(string? tag, CityTroopVisualPoint point)
    {
        var points = S.s_list ??= [];
        if (!points.TryGetValue(tag ?? "", out var same)) points[tag ?? ""] = same = [];
        same.Add(point);
    }

    /// <summary>
    /// Takes the first free point in order of registration, and gives null if the tag is unknown or
    /// all its points are held.
    /// </summary>
    public static Node? GetFilterFreePoint(string? tag) => S.s_list?.GetValueOrDefault(tag ?? "")?.Find(static point => !point.Occupy)?.Node;

    /// <summary>Marks the place of a challenger.</summary>
    public static IFXInstance? PlayHint(string tag) =>
        S.s_list?.GetValueOrDefault(tag) is [var point, ..] ? FXMgr.PlayFX("fx_enemy_challenge", point.Node.Position, Quaternion.Identity) : null;

    public static void Reset()
    {
        if (S.s_list is not { } points) return;
        foreach (var same in points.Values) foreach (var point in same) point.SetOccupy(null);
    }

    public virtual void SetOccupy(Node? owner) => m_occupy = owner;

    protected override void OnFirstFrame() => Regisiter(point_tag, this);
}
