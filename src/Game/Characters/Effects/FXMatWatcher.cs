/*
 * Stops surfaces that move by material numbers while CombatTimebase is paused. Its pause and
 * unpause events, heard only while the component is enabled, both go through SetAll, which writes
 * either the paused or the remembered value of each property.
 */
namespace Quarnel;

/// <summary>Holds an effect's moving surfaces still while the battle's clock stands.</summary>
public sealed class FXMatWatcher : Component
{
    public sealed class MaterialPropertyCfg
    {
        public string name = "";
        public float pausedValue;

        public MaterialPropertyCfg() { }

        public MaterialPropertyCfg(string name, float pausedValue) => (this.name, this.pausedValue) = (name, pausedValue);

        public float OriginalValue { get; internal set; }
    }

    public MaterialPropertyCfg[] properties = [new("_XSpeed", 0), new("_YSpeed", 0)];

    Renderer? m_renderer;
    bool m_initialized;

    protected override void OnCreated()
    {
        m_renderer = Node.Get<Renderer>();
        if (properties.Length == 0 || m_renderer is null) Node.Destroy(this);
    }

    protected override void OnEnabled()
    {
        CombatTimebase.Instance.OnPause += OnPause;
        CombatTimebase.Instance.OnUnpause += OnUnpause;
    }

    protected override void OnDisabled()
    {
        // When the timebase is already gone there is nothing to leave, and Instance is not asked
        // for.
        if (GameCore.IsQuiting || !CombatTimebase.InstanceValid) return;
        CombatTimebase.Instance.OnPause -= OnPause;
        CombatTimebase.Instance.OnUnpause -= OnUnpause;
    }

    protected override void OnDestroyed()
    {
        // Until SetAll has got hold of a material, there is none to destroy.
        if (m_initialized) Node.Destroy(m_renderer?.OwnMaterial);
    }

    void OnPause() => SetAll(static property => property.pausedValue);

    void OnUnpause() => SetAll(static property => property.OriginalValue);

    void SetAll(Func<MaterialPropertyCfg, float> value)
    {
        if (m_renderer.OrNone()?.OwnMaterial is not { } material) return;
        foreach (var property in properties)
        {
            var id = Material.IdOf(property.name);
            if (!material.Has(id)) continue;
            // Read only in the first pass, before the value is overwritten. A speed of 0.5 is
            // remembered at the first pause and restored afterwards; reading it again at unpause
            // would remember the paused 0 and the surface would stay still.
            if (!m_initialized) property.OriginalValue = material.Number(id);
            material.Set(id, value(property));
        }
        m_initialized = true;
    }
}
