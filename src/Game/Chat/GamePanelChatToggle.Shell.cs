namespace Quarnel;

public sealed partial class GamePanelChatToggle : Component;
