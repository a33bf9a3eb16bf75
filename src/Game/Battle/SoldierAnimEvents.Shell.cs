namespace Quarnel;

public sealed partial class SoldierAnimEvents : Component;
