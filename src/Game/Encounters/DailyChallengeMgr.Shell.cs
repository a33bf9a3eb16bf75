/*
 * Holds one daily challenge, set by the constructor or by Initial, and reads two help level limits
 * from the configuration. Opening, updating, sharing and responses only pass their own names to
 * Unbuilt.Note, and the town registrations do nothing, so none of them alters the held challenge.
 */
namespace Quarnel;

public sealed partial class DailyChallengeMgr
{
    public DailyChallenge? DailyChallenge { get; private set; }

    public static void Reset() { }

    /// <summary>
    /// Neither the code nor the response is read here.
    /// </summary>
    public static void HandleDailyChallengeRsp(ErrorCode code, MsgDailyChallengeRsp? rsp) => Unbuilt.Note("DailyChallengeMgr.HandleDailyChallengeRsp");

    public DailyChallengeMgr(DailyChallenge challenge) => DailyChallenge = challenge;

    /// <summary>
    /// Swaps the challenge on an existing instance, so references to the manager stay valid.
    /// </summary>
    public void Initial(DailyChallenge challenge) => DailyChallenge = challenge;

    public static void RegistCityTroop(CityTroopVisual.SetupSelectedParam param) { }

    public static void SetDailyChallengeHeroObj(Node model, CityTroopVisual.SetupParam param) { }

    public void OpenMyDailyChallengeView() => Unbuilt.Note("DailyChallengeMgr.OpenMyDailyChallengeView");

    public static void UpdateMyDailyChallenge() => Unbuilt.Note("DailyChallengeMgr.UpdateMyDailyChallenge");

    public static void DailyChallengeShare(string battleId, string ownerName, string campaignId, int ownerLevel, string ownerId, int contextPrefix, string power) =>
        Unbuilt.Note("DailyChallengeMgr.DailyChallengeShare");

    /// <summary>
    /// Both limits fall back to 0 when the configuration has no such key.
    /// </summary>
    public static int GetHelpLevelUpLimit() => GameCore.Configuration.GetInt("DailyChallengeHelpLevelUpLimit", 0);
    public static int GetHelpLevelLowLimit() => GameCore.Configuration.GetInt("DailyChallengeHelpLevelLowLimit", 0);
    public static void OpenDailyChallenge(string? userId, string challengeId, int startTime, MessageSource source) => Unbuilt.Note("DailyChallengeMgr.OpenDailyChallenge");
}
