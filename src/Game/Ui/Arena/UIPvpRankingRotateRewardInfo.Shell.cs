namespace Quarnel;

public sealed partial class UIPvpRankingRotateRewardInfo : UIGameThingInfo;
