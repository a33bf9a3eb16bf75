/*
 * Holds a teleport's duration bounds and a list of locations, empty until callers fill it.
 * GetTeleportInfo gives null for each id, and the other two methods only call Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class RealmTeleportInfo
{
    public int DurationMin { get; set; }
    public int DurationMax { get; set; }
}

public sealed partial class RealmTeleport
{
    public List<Vector3> TeleportLocations { get; } = [];

    public RealmTeleportInfo? GetTeleportInfo(string? realmId) => null;

    public void SetCurrentLocationIndex(int locationId) => Unbuilt.Note("RealmTeleport.SetCurrentLocationIndex");

    public void TeleportComplete() => Unbuilt.Note("RealmTeleport.TeleportComplete");
}
