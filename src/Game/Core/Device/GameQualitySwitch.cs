/*
 * Turns its target components on or off as the quality level changes. On creation it takes over
 * the state it finds, adjusts to the current level and then listens for changes until it is
 * destroyed.
 */
namespace Quarnel;

/// <summary>Switches parts of a scene with the quality: as the table says for its key, else within its own range of levels.</summary>
public sealed class GameQualitySwitch : Component
{
    public List<Component> targets = [];
    public string configKey = "";
    public GameQualities.QualityLevel beginQuality = GameQualities.QualityLevel.Low, endQuality = GameQualities.QualityLevel.Ultra;

    bool m_enabled = true;

    public void UpdateTargets(GameQualities.QualityLevel q)
    {
        // The range serves only when the key has no row, and both ends count: Medium to High is on
        // at High and off at Ultra.
        var wanted = GameQualities.GetSwitchInfo(configKey)?.IsEnabled(q) ?? (beginQuality <= q && q <= endQuality);
        if (wanted != m_enabled) SetTargets(wanted);
    }

    public void SetTargets(bool enable)
    {
        m_enabled = enable;
        foreach (var target in targets) if (target.OrNone() is { } live) live.Enabled = enable;
        Log.Info($"GameQualitySwitch \"{(configKey == "" ? Node.Name : configKey)}\" SetTargets {enable}");
    }

    protected override void OnCreated()
    {
        // UpdateTargets acts only on a difference from m_enabled, so this must start from the real
        // state; the first target speaks for all.
        if (targets.FirstOrDefault().OrNone() is { } first) m_enabled = first.Enabled;
        UpdateTargets(GameQualities.Level);
        GameQualities.onQualityLevelChange += OnQualityLevelChanged;
    }

    /// <summary>
    /// The event lives in World state and would go on calling a destroyed switch.
    /// </summary>
    protected override void OnDestroyed() => GameQualities.onQualityLevelChange -= OnQualityLevelChanged;

    void OnQualityLevelChanged(GameQualities.QualityLevel q) => UpdateTargets(q);
}
