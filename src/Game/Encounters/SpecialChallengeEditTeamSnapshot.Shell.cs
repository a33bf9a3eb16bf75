/*
 * Offers a team snapshot property that reads null each time.
 */
namespace Quarnel;

public sealed partial class SpecialChallengeEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_specialChallengeEditTeamSnapshot => null;
}
