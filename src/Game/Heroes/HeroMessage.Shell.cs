/*
 * Handlers that do no more than pass their own name to Unbuilt.Note. They read none of their
 * arguments, so null is harmless to them, and they touch no unit, team or artifact themselves.
 */
namespace Quarnel;

public static partial class HeroMessage
{
    public static void HandleArtifactChangeNty(MsgArtifactChangeNty? rsp) => Unbuilt.Note("HeroMessage.HandleArtifactChangeNty");

    public static void HandleHeroSummonRsp(MsgHeroSummonRsp? rsp) => Unbuilt.Note("HeroMessage.HandleHeroSummonRsp");

    public static void HandleHeroPowerUpRsp(MsgHeroPowerUpRsp? rsp) => Unbuilt.Note("HeroMessage.HandleHeroPowerUpRsp");

    public static void HandleHeroChangeArtifactRsp(MsgHeroChangeArtifactRsp? rsp) => Unbuilt.Note("HeroMessage.HandleHeroChangeArtifactRsp");

    public static void HandleHeroPowerChangeNty(MsgHeroPowerChangedNty? rsp) => Unbuilt.Note("HeroMessage.HandleHeroPowerChangeNty");

    public static void HandleGetUnitOnUseInfoRsp(MsgGetUnitOnUseInfoRsp? rsp) => Unbuilt.Note("HeroMessage.HandleGetUnitOnUseInfoRsp");

    public static void HandleOpenHeroDiscussRsp(MsgOpenHeroDiscussRsp? rsp) => Unbuilt.Note("HeroMessage.HandleOpenHeroDiscussRsp");

    /// <summary>
    /// The type of the first argument chooses the overload: a HeroMgr leads here and only leaves a
    /// note, while a BattleTeams leads to the overload that clears and refills the teams.
    /// </summary>
    public static void HandleBattleTeam(HeroMgr heroMgr, List<BattleTeam> teams) => Unbuilt.Note("HeroMessage.HandleBattleTeam");

    public static void HandleUnitFullUpdate(HeroMgr heroMgr, List<Units> unitsList) => Unbuilt.Note("HeroMessage.HandleUnitFullUpdate");

    public static void HandleArtifactFullUpdate(HeroMgr heroMgr, List<Artifact> list) => Unbuilt.Note("HeroMessage.HandleArtifactFullUpdate");
}
