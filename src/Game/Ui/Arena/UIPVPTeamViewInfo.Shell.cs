namespace Quarnel;

public sealed partial class UIPVPTeamViewInfo;

public sealed partial class UIPVPRankingViewInfo;

public sealed partial class UIPVPRewardsViewInfo;

public sealed partial class UIPVPHistoryViewInfo;

public sealed partial class UIPVPRefillViewInfo;
