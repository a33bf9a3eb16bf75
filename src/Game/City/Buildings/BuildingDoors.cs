/*
 * Turns the door leaves of a building's model a little each frame. OnModelLoaded collects the
 * leaves with their resting rotation, and OnFrame moves a shared opening share between 0 and 1 and
 * derives the angle from it. It needs a BuildingCtrl on the same node, with at least one entry in
 * buildingLeveled.
 */
namespace Quarnel;

/// <summary>Swings a building's doors wide while it is active, or the player is on his way there.</summary>
public sealed class BuildingDoors : Component, IModelHost
{
    const string ACTIVE = "Active";
    const float OPENING_TIME = 0.5f, SWING = 58;

    readonly List<(Node Leaf, Quaternion Ajar, float Way)> m_leaves = [];
    BuildingCtrl m_building = null!;
    float m_share;

    /// <summary>Keeps the time for a building's animator: the opening tells when it is over.</summary>
    public static AnimatorAsset States() => new()
    {
        Layers =
        [
            new(new AnimatorState("Idle", "Idle", new AnimatorWay("Open", ACTIVE)),
                new AnimatorState("Open", "Open", new AnimatorWay("Idle", new AnimatorCondition(ACTIVE, AnimatorTest.NotSet)))),
        ],
        Clips =
        {
            ["Idle"] = new(1, loops: true),
            ["Open"] = new(OPENING_TIME) { Events = [new(OPENING_TIME, nameof(BuildingAnimatorHelper.BuildingActiveCB))] },
        },
    };

    protected override void OnCreated() => m_building = Node.Get<BuildingCtrl>()!;

    protected override void OnFrame()
    {
        var isOpen = !m_building.IsVisualIdle() || (GameCore.CityCamera?.IsSelection(m_building.buildingLeveled[0]) ?? false);
        // A frame of 0.1 seconds moves the share by 0.2. Reversing midway continues from the
        // current share, so the doors do not jump.
        var share = Math.Clamp(m_share + (isOpen ? Clock.Delta : -Clock.Delta) / OPENING_TIME, 0, 1);
        if (share == m_share) return;
        m_share = share;
        // Eases in and out: a share of 0.25 gives about 9, 0.5 gives 29 and 1 gives the full 58.
        var angle = SWING * share * share * (3 - 2 * share);
        foreach (var (leaf, ajar, way) in m_leaves) leaf.LocalRotation = ajar * Turn.By(0, angle * way, 0);
    }

    public void OnModelLoaded(Node piece)
    {
        if (piece.Child("LeftLeaf") is { } left) m_leaves.Add((left, left.LocalRotation, 1));
        if (piece.Child("RightLeaf") is { } right) m_leaves.Add((right, right.LocalRotation, -1));
    }
}
