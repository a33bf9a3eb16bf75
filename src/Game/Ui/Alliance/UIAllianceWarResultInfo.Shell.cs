namespace Quarnel;

public sealed partial class UIAllianceWarResultInfo;
