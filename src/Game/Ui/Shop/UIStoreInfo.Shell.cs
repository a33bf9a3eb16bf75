namespace Quarnel;

public sealed partial class UIStoreInfo;

public sealed partial class UIAirshipListItemInfo;
