/*
 * Holds the stray and the difficulty chosen in one instance kept by World.State.
 */
namespace Quarnel;

public sealed partial class MiniBossEditTeamSnapshot
{
    public static MiniBossEditTeamSnapshot Instance => World.State<MiniBossEditTeamSnapshot>();

    public string miniBossId = "";
    public int difficulty;

    public static BattleEditTeamBasicSnapshot? s_miniBossEditTeamSnapshot => null;
}
