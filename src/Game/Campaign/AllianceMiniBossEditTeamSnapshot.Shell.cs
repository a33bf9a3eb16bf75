/*
 * Answers null for the snapshot, so callers must handle having none.
 */
namespace Quarnel;

public sealed partial class AllianceMiniBossEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_editTeamSnapshot => null;
}
