/*
 * Lays out the family of combat reports: which class derives from which, and what each takes when
 * it is made. The server's reply, the animation flag and the two levels go down to
 * CombatReportSnapshot in each case. Reports built on CombatReportNormalSnapshot pass the battle
 * mode down too and share its fields, while the pvp, rol and random dungeon reports keep their
 * extra values themselves.
 */
namespace Quarnel;

public abstract partial class CombatReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
{
    /// <summary>
    /// Field and parameter share a name. The initializer reads the parameter, while members of this
    /// and derived classes read the field. Readonly fixes the reference, not the contents of the
    /// reply.
    /// </summary>
    public readonly MsgCombatEndRsp rsp = rsp;
    /// <summary>
    /// The player's level before and after, fixed once the report is made.
    /// </summary>
    public readonly int m_levelUpFrom = levelUpFrom, m_levelUpTo = levelUpTo;

    /// <summary>
    /// Unlike the reply and the levels, this may still be changed after construction.
    /// </summary>
    public bool PlayAnimation { get; set; } = playAnimation;
}

public partial class CombatReportNormalSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo)
{
    public BattleMode battleMode = mode;
    /// <summary>
    /// Not set by the constructor, so it is null until someone assigns it.
    /// </summary>
    public UIPlayerInfo? lastPlayerInfo;
}

public sealed partial class CombatReportAllianceWarSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode);

public sealed partial class CombatReportTournamentSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode);

public sealed partial class MiniBossReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode);

public sealed partial class SpecialChallengeReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode);

public sealed partial class CombatReportAllianceSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportAllianceMiniBossSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportWorldBossSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportAwakeningSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo);

public sealed partial class CombatReportPvpSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, bool isTest, GameMode mode)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo)
{
    /// <summary>
    /// Both values are fixed at construction, unlike the writable battleMode of other reports.
    /// </summary>
    public readonly bool isTestBattle = isTest;
    public readonly GameMode gameMode = mode;
}

public sealed partial class CombatReportRolSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo)
{
    /// <summary>
    /// Kept here because the base constructor takes no mode.
    /// </summary>
    public BattleMode battleMode = mode;
}

public sealed partial class CombatReportRandomDungeonSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo, BattleMode mode)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo)
{
    /// <summary>
    /// Held by this class itself, since it does not derive from the normal report that has such a
    /// field.
    /// </summary>
    public BattleMode battleMode = mode;
}
