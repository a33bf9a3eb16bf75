/*
 * Hands out its World.State instance and answers with an empty hero list and power 0.
 */
namespace Quarnel;

public sealed partial class SpecialChallengeProvider
{
    public static SpecialChallengeProvider Instance => World.State<SpecialChallengeProvider>();

    public List<UIBattlePveHeroInfo> GetArmyHeros(out int power)
    {
        power = 0;
        return [];
    }
}
