/*
 * Hands out the instance that World.State holds for this type.
 */
namespace Quarnel;

public sealed partial class RandomDungeonSetupSnapshot
{
    public static RandomDungeonSetupSnapshot GetInstance() => World.State<RandomDungeonSetupSnapshot>();
}
