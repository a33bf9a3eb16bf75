/*
 * Reports an army as not alive and starts it without soldiers.
 */
namespace Quarnel;

public sealed partial class Army : Component
{
    public string m_currentState = "";

    public bool IsAlive => false;

    public List<Soldier> Soldiers { get; } = [];

    public static void Init() => Unbuilt.Note("Army.Init");
}
