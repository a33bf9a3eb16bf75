namespace Quarnel;

public sealed partial class SeasonEventMgr
{
    public static SeasonEventMgr Instance => World.State<SeasonEventMgr>();

    public void Initialize() => Unbuilt.Note("SeasonEventMgr.Initialize");

    public static void Reset() { }
}
