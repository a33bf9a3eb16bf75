/*
 * Answers null for the shared snapshot, so readers must expect that.
 */
namespace Quarnel;

public sealed partial class DungeonEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_dungeonEditTeamSnapshot => null;
}
