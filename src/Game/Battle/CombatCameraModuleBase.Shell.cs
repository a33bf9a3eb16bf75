namespace Quarnel;

public abstract partial class CombatCameraModuleBase;
