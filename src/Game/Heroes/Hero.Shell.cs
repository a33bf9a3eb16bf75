namespace Quarnel;

public sealed partial class Hero;
