namespace Quarnel;

public sealed partial class UIAllianceWarChooseInfo;
