namespace Quarnel;

/// <summary>The city's camera, as screens, buildings and the tutorial know it. There is none outside the city.</summary>
public interface ICityCamera
{
    Camera MyCamera { get; }

    /// <summary>Goes up to a building. Nobody waits for it.</summary>
    void FocusTo(BuildingType buildingType);

    /// <summary>Rests in front of a building.</summary>
    bool IsCameracIdleFocus { get; }

    void SetSelection(Node? selectedObj);
    bool IsSelection(Node? selectedObj);
    void ResetSelection();

    /// <summary>Hands the camera to a battle's camera module; null takes it back.</summary>
    void SetDebugCamera(CombatCameraModuleBase? debugModule);

    /// <summary>Back to the first view.</summary>
    void ResetCamera();

    bool IsCameraEnabled { get; set; }

    void SetCameraModule(ICameraCtrlModule? ctrlModule);

    /// <summary>Has come to rest after its start or an alignment. The tutorial clears it before it asks for one.</summary>
    bool IsTutorialInited { get; set; }

    /// <summary>Slides along until it faces the building, and goes no nearer.</summary>
    void ReleaseFocusToBuilding(BuildingType buildingType);
}
