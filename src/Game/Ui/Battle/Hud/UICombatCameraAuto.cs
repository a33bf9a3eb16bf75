namespace Quarnel;

/// <summary>Marks the button that gives the camera back to the battle.</summary>
public sealed class UICombatCameraAuto : Component;
