/*
 * Holds the table from which the board is made. Stops lists the road in order, and the land
 * follows from it: LINE draws the road through the spots, WAYS sorts them by chapter, and Sea and
 * Height measure distances from these. A Stop in turn asks Road.Height how high it stands, so the
 * static tables must be filled before At or NameAt is first read. Static initializers in a file
 * run from top to bottom, which is why LINE has to stay below Stops.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>A stop on the player's road: where it lies, and the small thing behind it by which it is known.</summary>
/// <param name="Turn">Degrees by which the mark is turned.</param>
/// <param name="Size">How much smaller the mark is than on its battlefield.</param>
public sealed record Stop(string Id, string Name, float X, float Z, float Turn, float Size, Action<Carver> Mark)
{
    /// <summary>
    /// Reads the one digit after the C, so "C3_E4" gives '3' - '0' = 3. Ids must keep this form,
    /// with a chapter from 1 to 5, since WAYS gathers just those five.
    /// </summary>
    public int Chapter => Id[1] - '0';
    /// <summary>
    /// A boss gets more room in MarkAt and NameAt. The last stop of each chapter would not do as a
    /// rule, for the fifth has two bosses; a changed id must be changed here as well.
    /// </summary>
    public bool Boss => Id is "C1_E7" or "C2_E8" or "C3_E8" or "C4_E8" or "C5_E5" or "C5_E9";
    /// <summary>
    /// The land is measured on a flat map: the Y of this vector is the Z of the world.
    /// </summary>
    public Vector2 Spot => new(X, Z);
    /// <summary>
    /// Worked out anew at each read, through Height, Sea and the distances to the roads, so keep
    /// the result when it is needed often. The .05 lifts the point just off the ground.
    /// </summary>
    public Vector3 At => new(X, Road.Height(Spot) + .05f, Z);

    /// <summary>Its mark stands behind it, its name has room in front.</summary>
    public Vector2 MarkAt => Spot - new Vector2(0, Boss ? 1.25f : .95f);
    /// <summary>
    /// Built on At, so the name keeps the height of its stop even where the ground in front
    /// differs. Thornback, at z 6.3, has its mark at 5.05 and its name at 7.22.
    /// </summary>
    public Vector3 NameAt => At + new Vector3(0, 0, Boss ? .92f : .74f);
}

/// <summary>The world as a board: five chapters round home, forty stops, one road.</summary>
public static partial class Road
{
    /// <summary>
    /// The order is the road: Along bends the line from each entry to the next, and LINE takes
    /// seven points to a stretch, 39 * 7 + 1 = 274 for forty stops. To move an entry is therefore
    /// to move the coast, the hills and the chapter borders near it. The drawings run only when
    /// Mark is called, so filling the table carves nothing.
    /// </summary>
    public static readonly Stop[] Stops =
    [
        new("C1_E1", "The Lower Gate", -3.0f, 8.3f, 0, .34f, k => Town.GateRoad(k, true)),
        new("C1_E2", "Mill Lane", -5.2f, 7.3f, 0, .40f, Fields.Mill),
        new("C1_E3", "Hazel Gap", -7.3f, 8.4f, 0, .34f, HazelGap),
        new("C1_E4", "The Beekeeper's Fence", -9.5f, 7.5f, 0, .46f, Fields.Hives),
        new("C1_E5", "Nettle Steps", -11.6f, 8.3f, 0, .42f, NettleSteps),
        new("C1_E6", "The Old Hedge", -13.2f, 7.2f, 0, .34f, k =>
            k.Hedge("#5C8A40", .9f, 1.1f, new Vector3(-2.2f, 0, 0), new Vector3(2.2f, 0, 0))),
        new("C1_E7", "Thornback", -15.3f, 6.3f, 12, .34f, Fields.HedgeBoar),

        new("C2_E1", "The Dry Riverbed", -13.1f, 3.7f, 0, .5f, k => k.Boat(default, 60, 1.6f, "#B5413F")),
        new("C2_E2", "Ferry Without a River", -15.8f, 2.9f, 0, .5f, Fields.Landing),
        new("C2_E3", "Reed Maze", -17.0f, 1.4f, 0, .6f, k => k.Reeds(default, .9f, 26, 1.0f, "#8AA052")),
        new("C2_E4", "The Toll Bridge", -14.9f, 0.5f, 0, .4f, TollBridge),
        new("C2_E5", "Mud Lane", -12.6f, -0.4f, 0, .5f, MudLane),
        new("C2_E6", "Under the Wheel", -14.2f, -2.0f, 0, .42f, k =>
            { using (k.At(0, 1.3f, 0)) Fields.GreatWheel(k); }),
        new("C2_E7", "The Lock Gates", -16.6f, -2.9f, 0, .5f, LockGates),
        new("C2_E8", "Dame Sluice", -14.5f, -5.1f, 8, .30f, SittingWater),

        new("C3_E1", "Red Heather", -10.9f, -6.3f, 0, .9f, HeatherPatch),
        new("C3_E2", "Broken Windows", -8.8f, -7.6f, 0, .36f, GlassHouse),
        new("C3_E3", "Bellows Row", -6.9f, -6.2f, 0, .42f, Fields.Bellows),
        new("C3_E4", "The Slag Stair", -4.8f, -7.5f, 0, .5f, Fields.Slag),
        new("C3_E5", "Charcoal Camp", -2.7f, -6.2f, 0, .5f, Fields.Charcoal),
        new("C3_E6", "Forty Chimneys", -.5f, -7.6f, 0, .34f, Chimneys),
        new("C3_E7", "The Cold Kiln", 1.7f, -6.3f, 0, .42f, k => Fields.Kiln(k, false)),
        new("C3_E8", "King Clinker", 4.0f, -7.3f, 0, .36f, Fields.OneThatLooks),

        new("C4_E1", "The First Dark Lamp", 6.5f, -6.2f, 0, .72f, k => k.Lantern(default, 1.3f, false)),
        new("C4_E2", "Somebody Else's Footsteps", 8.6f, -7.6f, 0, .4f, Footsteps),
        new("C4_E3", "The Last Lamplighter", 10.8f, -6.2f, 0, .72f, k =>
            { k.Lantern(default, 1.3f); k.Ladder(new(.5f, 0, .1f), new(.08f, 1.1f, 0)); }),
        new("C4_E4", "Mask Market", 12.9f, -7.3f, 0, .5f, MaskMarket),
        new("C4_E5", "Borrowed Shoes", 14.9f, -6.0f, 0, .5f, ShoeStairs),
        new("C4_E6", "Vesper's Window", 13.4f, -4.4f, 0, .36f, VespersTower),
        new("C4_E7", "Drawer Full of Faces", 15.6f, -3.3f, 0, .5f, FaceDrawer),
        new("C4_E8", "The Face-Lender", 13.9f, -1.5f, -8, .26f, Fields.DrawerTree),

        new("C5_E1", "Ice Landing", 15.6f, 1.6f, 0, .5f, k => k.Boat(default, 70, 1.5f, "#3E6A8A", true)),
        new("C5_E2", "Rib Gate", 13.5f, 2.8f, 0, .36f, Fields.Ribs),
        new("C5_E3", "Kite Hill", 15.5f, 4.2f, 0, .42f, Fields.Kite),
        new("C5_E4", "White Birches", 13.3f, 5.4f, 0, .45f, k =>
            { foreach (float x in new[] { -.7f, 0, .7f }) k.Birch(new(x, 0, Abs(x) * .5f), .9f, "#D9B45A"); }),
        new("C5_E5", "Captain Mallet", 14.6f, 7.3f, 0, .42f, Mallet),
        new("C5_E6", "The Fallen Tower", 12.1f, 8.0f, 0, .34f, FallenTower),
        new("C5_E7", "Sawdust Snow", 9.9f, 7.2f, 0, .7f, k =>
            { Fields.Shaving(k, .7f, "#E6CFA6"); using (k.At(-1.0f, 0, .2f, 30))
            Fields.Shaving(k, .45f, "#E6CFA6"); }),
        new("C5_E8", "Workshop Door", 7.8f, 8.3f, 0, .28f, Fields.WorkshopDoor),
        new("C5_E9", "Firstcut", 5.5f, 7.4f, 0, .42f, Firstcut)
    ];

    /// <summary>The road itself: a smooth line through all stops.</summary>
    static readonly Vector2[] LINE = [.. Enumerable.Range(0, (Stops.Length - 1) * 7 + 1).Select(i => Along(i / 7f))];

    /// <summary>Where the name of a chapter has room.</summary>
    public static readonly (int Chapter, string Name, float X, float Z)[] Titles =
    [
        (1, "The Wendle", -9.2f, 5.2f), (2, "The Long Weir", -9.7f, -1.6f), (3, "Kilnmoor", -3.4f, -4.3f),
        (4, "The Lampless Wood", 9.7f, -3.9f), (5, "Paleholt", 9.8f, 4.6f)
    ];

    /// <summary>Home, in the middle of everything.</summary>
    public static readonly Vector2 Home = new(0, .9f);
}
