/*
 * Stands for the guardians' side of the alliance with fixed results: lookups and the provider give
 * null, and message methods only pass their names to Unbuilt.Note. Nothing here fills m_guardians
 * or guardiansHireable.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    AllianceGuardiansDetail? m_guardians;

    /// <summary>
    /// A public field that any caller may write; null until one does, so readers must check it.
    /// </summary>
    public List<AllianceGuardianInfo>? guardiansHireable;

    /// <summary>
    /// Always null, so a caller has to test it before asking for guardians.
    /// </summary>
    public IAllianceGuardInfoProvider? guardInfoProvider => null;

    public AllianceGuardianInfo? GetGuardianHeroDetail(string heroId) => null;

    public AllianceGuardianInfo? GetHireableGuardian(string id) => null;

    public AllianceGuardianInfo? GetGuardian(string id) => null;

    /// <summary>
    /// No cap is applied, and the result is the same object as the argument.
    /// </summary>
    public static HeroInfo CapHeroHired(HeroInfo hero) => hero;
}

public static partial class AllianceMessage
{
    public static void SendAllianceGuardiansHireableReq(BattleMode mode) => Unbuilt.Note("AllianceMessage.SendAllianceGuardiansHireableReq");

    public static void HandleAllianceGuardiansRsp(MsgAllianceGuardiansRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardiansRsp");

    public static void HandleAllianceGuardianDispatchRsp(MsgAllianceGuardianDispatchRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardianDispatchRsp");

    public static void HandleAllianceGuardianRecallRsp(MsgAllianceGuardianRecallRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardianRecallRsp");

    public static void HandleAllianceGuardiansHireableRsp(MsgAllianceGuardiansHireableRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceGuardiansHireableRsp");
}
