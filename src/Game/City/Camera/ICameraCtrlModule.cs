namespace Quarnel;

/// <summary>Moves the city's camera.</summary>
public interface ICameraCtrlModule
{
    void Update(float deltaTime);
    void Reset();
    void OnDrag(Vector2 movement);
    void OnPinch(float amount);
    void ModuleActivate(CameraModuleCtrl ctrl);
    void ModuleDeactivate();
    void SetFocus(BuildingType name, bool zoom, bool force);
    void ReleaseFocus();
    void ReleaseAlignToBuilding(BuildingType name);
    bool IsIdleFocus();
    bool AllowsFXs();

    /// <summary>The way to a building begins, or there is none.</summary>
    event Action? FocusBegin;
}

/// <summary>Decides which building a tap means.</summary>
public interface ICameraCtrlSelector
{
    void Reset();
    void Update(float deltaTime);
    void OnDrag(Gesture gesture);
    void OnTap(Gesture gesture);
    void OnPinch(Gesture gesture);

    /// <summary>Whether the city may have a finger that goes down there.</summary>
    bool TouchFilter(int fingerIndex, Vector2 position);

    BuildingSelectHelper? MySelection { get; }
    void UnSelect();
    void SelectorActivate(CameraModuleCtrl ctrl, int mask);
    void SelectorDeactivate();
}

/// <summary>Changes the camera's pose after the module has chosen it.</summary>
public interface ICameraFx
{
    void Update(float deltaTime, bool enabled, ref Vector3 position, ref Quaternion rotation, ref float fov);
    void Activate();
    void Deactivate();
}
