using static Quarnel.CameraDampBase;

namespace Quarnel;

/// <summary>A free camera for pictures: W, A, S, D move it, E and C lift and lower it, the arrows turn it.</summary>
public sealed class CombatCameraModuleMarketing(Camera camera) : CombatCameraModuleBase(camera)
{
    /// <summary>Metres or degrees in a second.</summary>
    const float SPEED = 10;

    readonly CameraDampVector3 m_dampPosition = new(), m_dampRotation = new();
    float m_realtimeSinceStartUpSaved;

    public override void OnActivate()
    {
        m_dampPosition.SetCurrent(Eye.Position);
        m_dampRotation.SetCurrent(Eye.Angles);
        m_realtimeSinceStartUpSaved = QUtility.realtimeSinceStartup;
    }

    /// <summary>By the real clock: it flies through a battle that stands still.</summary>
    public override void Update(float deltaTime)
    {
        var now = QUtility.realtimeSinceStartup;
        var step = now - m_realtimeSinceStartUpSaved;
        m_realtimeSinceStartUpSaved = now;
        KeyProcess(step);
        m_dampPosition.UpdateValue(step);
        m_dampRotation.UpdateValue(step);
        Eye.Position = m_dampPosition.GetValue();
        Eye.Angles = m_dampRotation.GetValue();
    }

    void KeyProcess(float step)
    {
        if ((Input.Mods & KeyMods.Control) != 0) return;
        var move = new Vector3(-Axis(Key.A, Key.D), Axis(Key.E, Key.C), Axis(Key.W, Key.S));
        var turn = new Vector3(-Axis(Key.Up, Key.Down), -Axis(Key.Left, Key.Right), 0);
        if (move != default) m_dampPosition.AddTarget(Turned(move, Eye.Angles.Y) * (step * SPEED), DampSpeed.MediumFast);
        if (turn != default) m_dampRotation.AddTarget(turn * (step * SPEED), DampSpeed.MediumFast);
    }

    static int Axis(Key first, Key second)
    {
        if (Input.IsHeld(first)) return 1;
        return Input.IsHeld(second) ? -1 : 0;
    }
}
