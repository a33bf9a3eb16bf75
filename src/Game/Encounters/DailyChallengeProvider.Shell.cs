/*
 * Shares one provider through World.State that reports no cost, no enemies with power 0, and
 * ownership of the challenge.
 */
namespace Quarnel;

public sealed partial class DailyChallengeProvider
{
    public static DailyChallengeProvider Instance => World.State<DailyChallengeProvider>();

    public static void Reset() { }

    public int CostNum => 0;

    public List<UIBattlePveHeroInfo> GetArmyHeros(out int power)
    {
        power = 0;
        return [];
    }

    public bool IsOwnChallenge() => true;
}
