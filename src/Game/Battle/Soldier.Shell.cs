namespace Quarnel;

public sealed partial class Soldier : Component;
