namespace Quarnel;

public sealed partial class MapTreasureProvider;
