namespace Quarnel;

public sealed partial class UITutorialFinger : Component;
