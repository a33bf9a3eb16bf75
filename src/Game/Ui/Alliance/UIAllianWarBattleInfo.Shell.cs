namespace Quarnel;

public partial class UIAllianWarBattleInfo;

public sealed partial class UIAllianceWarPrepareInfo : UIAllianWarBattleInfo;
