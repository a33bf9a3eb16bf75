namespace Quarnel;

public sealed partial class UIAllianceWarNodeOverViewInfo;
