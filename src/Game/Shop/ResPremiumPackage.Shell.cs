namespace Quarnel;

public sealed partial class ResPremiumPackage;
