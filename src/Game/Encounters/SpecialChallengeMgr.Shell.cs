/*
 * Answers as if no special challenge were running: no challenge, no tier, zero cost and time, and
 * IsEnd true. The response handlers and OpenSpecialChallenge only call Unbuilt.Note, while Reset
 * and the two city model calls do nothing. No answer is stored, so a response leaves these values
 * as they are.
 */
namespace Quarnel;

public static partial class SpecialChallengeMgr
{
    public static void OnSpecialChallengeRsp(MsgSpecialChallengeRsp? rsp) => Unbuilt.Note("SpecialChallengeMgr.OnSpecialChallengeRsp");

    public static void OnSpecialRefreshRsp(MsgSpecialChallengeRsp? rsp) => Unbuilt.Note("SpecialChallengeMgr.OnSpecialRefreshRsp");

    public static ResSpecialChallengeTier? GetMySpecialChallengeTier() => null;

    public static void Reset() { }

    public static void RegistCityTroop(CityTroopVisual.SetupSelectedParam param) { }

    public static void SetHeroObj(Node model, CityTroopVisual.SetupParam param) { }

    /// <summary>
    /// Null on each read, so callers have to test it before use.
    /// </summary>
    public static SpecialChallenge? challenge => null;

    public static bool IsUnbelievebleVictory(ChallengeDifficulty difficulty) => false;

    public static int GetCurrentTier(ChallengeDifficulty difficulty) => 0;

    public static int FoodCost => 0;

    public static bool ShowInTopLeft => false;

    public static bool IsEnd => true;

    public static int RemainTime => 0;

    public static void OpenSpecialChallenge() => Unbuilt.Note("SpecialChallengeMgr.OpenSpecialChallenge");
}
