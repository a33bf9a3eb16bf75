namespace Quarnel;

public sealed partial class TournamentMgr
{
    public static TournamentMgr Instance => World.State<TournamentMgr>();

    public void SendUpdate() { }
}
