namespace Quarnel;

public sealed partial class FPSDisplay : Component;
