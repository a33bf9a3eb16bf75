/*
 * Offers a team snapshot property that reads null each time.
 */
namespace Quarnel;

public sealed partial class RandomDungeonEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_randomDungeonEditTeamSnapshot => null;
}
