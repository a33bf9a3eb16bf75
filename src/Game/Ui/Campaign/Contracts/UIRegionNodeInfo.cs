/*
 * Holds a stop's progress, with one state field behind the three tests, so at most one is true.
 */
namespace Quarnel;

public sealed class UIRegionNodeInfo
{
    /// <summary>
    /// Locked comes first, which makes it the state of a new node.
    /// </summary>
    public enum State { Locked, Ready, Complete }

    public bool IsBossNode;
    public string nodeId = "";
    public int lastTier, maxTier;
    public State state;
    public int starLevel;

    public bool IsLocked => state == State.Locked;
    public bool IsReady => state == State.Ready;
    public bool IsComplete => state == State.Complete;

    public void SetLocked() => state = State.Locked;
    public void SetReady() => state = State.Ready;
    public void SetComplete() => state = State.Complete;
}
