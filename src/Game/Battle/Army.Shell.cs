namespace Quarnel;

public sealed partial class Army : Component;
