namespace Quarnel;

public partial class UIPopBasePanel : Component;
