namespace Quarnel;

public partial interface ICombatReportInfo;

public partial interface ICombatReportNormalInfo : ICombatReportInfo;
