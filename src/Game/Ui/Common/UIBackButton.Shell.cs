namespace Quarnel;

public sealed partial class UIBackButton : Component;
