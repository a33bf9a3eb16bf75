/*
 * Gives null at each read, so callers must be ready for that.
 */
namespace Quarnel;

public sealed partial class AwakeningTrialEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_awakeningTrialEditTeamSnapshot => null;
}
