/*
 * Init hands its own name to Unbuilt.Note and loads nothing itself.
 */
namespace Quarnel;

public static partial class TournamentResMgr
{
    public static void Init() => Unbuilt.Note("TournamentResMgr.Init");
}
