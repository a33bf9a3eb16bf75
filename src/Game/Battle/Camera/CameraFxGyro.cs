namespace Quarnel;

/// <summary>Tilts a camera by a few degrees as the player tilts the device, if the options allow it.</summary>
public sealed class CameraFxGyro(float pitchLimit, float yawLimit, bool smoothOnDisable) : ICameraFx
{
    const float k_smoothTime = 0.1f;
    const float k_filter = 0.25f;
    const float k_initialSettingsCheckTime = 1, k_settingsCheckTime = 5;

    float m_pitchOffset, m_pitchVel, m_yawOffset, m_yawVel;
    Vector3? m_gravityNormal;
    float m_settingsCheckTimer;
    bool m_userEnabledGyro;
    bool m_active;

    /// <summary>As the device feels it. A desktop has no sensor, so there it never changes.</summary>
    public Vector3 Gravity { get; set; } = -Vector3.UnitY;

    /// <summary>Whatever the player's options say.</summary>
    public bool AlwaysOn { get; set; }

    /// <summary>Half of the earth's pull gives the whole turn, against the tilt.</summary>
    public static float GyroValToRotation(float gyroDelta, float maxRotation) => -maxRotation * Math.Clamp(2 * gyroDelta, -1, 1);

    public void Activate()
    {
        m_gravityNormal = null;
        m_userEnabledGyro = false;
        m_settingsCheckTimer = k_initialSettingsCheckTime;
        m_active = true;
        if (!Device.HasGyro) Log.Info("CameraFxGyro: Gyro not found");
    }

    public void Deactivate() => m_active = false;

    public void Update(float deltaTime, bool enabled, ref Vector3 position, ref Quaternion rotation, ref float fov)
    {
        if (!m_active || TutorialMgr.IsRequireTapBuilding) return;
        CheckSettings(deltaTime);

        float pitch = 0, yaw = 0;
        if (enabled && m_userEnabledGyro)
        {
            m_gravityNormal ??= Gravity;
            var tilt = Gravity - m_gravityNormal.Value;
            pitch = Steadied(GyroValToRotation(tilt.Y, pitchLimit), m_pitchOffset);
            yaw = Steadied(GyroValToRotation(tilt.X, -yawLimit), m_yawOffset);
        }
        else
        {
            m_gravityNormal = null;
            if (!smoothOnDisable) m_pitchOffset = m_pitchVel = m_yawOffset = m_yawVel = 0;
        }

        m_pitchOffset = Damp.Towards(m_pitchOffset, pitch, ref m_pitchVel, k_smoothTime, deltaTime);
        m_yawOffset = Damp.Towards(m_yawOffset, yaw, ref m_yawVel, k_smoothTime, deltaTime);
        if (m_pitchOffset != 0 || m_yawOffset != 0) rotation = Turn.By(Turn.Degrees(rotation) + new Vector3(m_pitchOffset, m_yawOffset, 0));
    }

    /// <summary>A trembling hand moves nothing.</summary>
    static float Steadied(float target, float offset) => Math.Abs(target - offset) < k_filter ? offset : target;

    void CheckSettings(float deltaTime)
    {
        m_settingsCheckTimer -= deltaTime;
        if (m_settingsCheckTimer > 0) return;
        m_settingsCheckTimer = k_settingsCheckTime;
        var wanted = AlwaysOn || GameCore.Instance is { UserMgr.UseGyro: true };
        if (wanted != m_userEnabledGyro) m_gravityNormal = null;
        m_userEnabledGyro = wanted;
    }
}
