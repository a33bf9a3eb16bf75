namespace Quarnel;

public sealed partial class CombatReportAllianceSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportAllianceMiniBossSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);
