namespace Quarnel;

public sealed partial class UITimeZoneIteminfo;
