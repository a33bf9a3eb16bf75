namespace Quarnel;

public sealed partial class GamePanelLog : Component;
