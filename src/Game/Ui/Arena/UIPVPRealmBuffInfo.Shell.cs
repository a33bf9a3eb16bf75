namespace Quarnel;

public sealed partial class UIPVPRealmBuffInfo;
