namespace Quarnel;

/// <summary>Tells the camera in each frame where the fight is, and how far it spreads.</summary>
public sealed class CombatCameraWatcher2 : Component
{
    const float k_sizePad = 8;

    public CombatCameraControl CameraCtrl { get; private set; } = null!;
    public bool EnableCenter { get; set; }
    public bool EnableBattleSize { get; set; }
    public bool Fast { get; set; }

    /// <summary>Armies as far out along x are fleeing, and the camera lets them go.</summary>
    public float fieldBoundaryValue { get; set; }

    public bool GetCenter(out Vector3 location, out float width, out float height)
    {
        var box = Bounds.None;
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army == null || Math.Abs(army.Position.X) >= fieldBoundaryValue) continue;
            if (army is { IsOnBattleField: true, IsAlive: true, IgnoresCameraWatcher: false }) box = box.With(army.Position);
        }
        location = box.IsNone ? default : box.Centre;
        width = box.IsNone ? 0 : box.Size.X + k_sizePad;
        height = box.IsNone ? 0 : box.Size.Z + k_sizePad;
        return !box.IsNone;
    }

    protected override void OnCreated() => CameraCtrl = Node.Get<CombatCameraControl>()!;

    protected override void OnFrame()
    {
        if (!GetCenter(out var center, out var width, out var height)) return;
        if (EnableCenter) CameraCtrl.SetBattleCenter(center);
        if (EnableBattleSize) CameraCtrl.SetBattleSize(width, height, Fast);
    }
}
