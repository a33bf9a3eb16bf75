/*
 * Turns drags and pinches straight into steps of the camera's position, scaled for each axis; with
 * the default scales a drag of (8, 4) moves it by (2, -1, 0).
 */
namespace Quarnel;

/// <summary>Follows the fingers at once and without limits.</summary>
public sealed class CameraModuleFreePanZoom : ICameraCtrlModule
{
    public float xScale = 0.25f, yScale = 0.25f, zScale = 0.25f;

    CameraModuleCtrl? MyCtrl;

    public event Action? FocusBegin;

    public void ModuleActivate(CameraModuleCtrl ctrl) => MyCtrl = ctrl;
    public void ModuleDeactivate() { }
    public void Reset() { }
    public void Update(float deltaTime) { }
    public void ReleaseFocus() { }
    public void ReleaseAlignToBuilding(BuildingType name) { }
    public bool IsIdleFocus() => false;
    public bool AllowsFXs() => true;

    public void OnDrag(Vector2 movement) => Move(new(movement.X * xScale, -movement.Y * yScale, 0));
    public void OnPinch(float amount) => Move(new(0, 0, amount * zScale));
    /// <summary>
    /// Nothing moves here, but whoever waits for FocusBegin, such as the building selector, must
    /// hear it or would wait on.
    /// </summary>
    public void SetFocus(BuildingType name, bool zoom, bool force) => FocusBegin?.Invoke();

    void Move(Vector3 way)
    {
        if (MyCtrl is { } ctrl) ctrl.Position += way;
    }
}
