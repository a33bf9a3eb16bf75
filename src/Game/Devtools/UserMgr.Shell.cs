namespace Quarnel;

public sealed partial class UserMgr
{
    public bool SoundsEffect { get; set; } = true;

    public void Init() => Unbuilt.Note("UserMgr.Init");
}
