namespace Quarnel;

public sealed partial class FXAnimCtrl : Component;
