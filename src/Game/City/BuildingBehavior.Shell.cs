/*
 * Hands out one instance through World.State; its Init methods only note their names, and GetInst
 * answers null for any type.
 */
namespace Quarnel;

public sealed partial class BuildingBehavior
{
    public static void Init() => Unbuilt.Note("BuildingBehavior.Init");

    public static void Reset() { }

    public static BuildingBehavior Instance => World.State<BuildingBehavior>();

    public void InitPlayerRegister() => Unbuilt.Note("BuildingBehavior.InitPlayerRegister");

    public BuildingInst? GetInst(BuildingType type) => null;
}
