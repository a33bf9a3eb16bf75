/*
 * Answers null for the shared snapshot, so readers must expect that.
 */
namespace Quarnel;

public sealed partial class DailyChallengeEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_dailyChallengeEditTeamSnapshot => null;
}
