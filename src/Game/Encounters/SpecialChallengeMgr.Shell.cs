namespace Quarnel;

public static partial class SpecialChallengeMgr
{
    public static void OnSpecialChallengeRsp(MsgSpecialChallengeRsp? rsp) => Unbuilt.Note("SpecialChallengeMgr.OnSpecialChallengeRsp");

    public static void OnSpecialRefreshRsp(MsgSpecialChallengeRsp? rsp) => Unbuilt.Note("SpecialChallengeMgr.OnSpecialRefreshRsp");

    public static void Reset() { }
}
