namespace Quarnel;

public sealed partial class CombatReportAllianceSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportAllianceMiniBossSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportRolSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo)
{
    public BattleMode battleMode = mode;
}

public sealed partial class CombatReportRandomDungeonSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo)
{
    public BattleMode battleMode = mode;
}
