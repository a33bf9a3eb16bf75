namespace Quarnel;

/// <summary>All death effects of one fighter. A model that brings none turns grey and stays.</summary>
sealed class DeathFxSet
{
    readonly List<DeathFxBase> m_effects;

    public DeathFxSet(Node figure)
    {
        m_effects = figure.GetAllDown<DeathFxBase>(inactiveToo: true);
        if (m_effects.Count > 0) return;
        var grey = figure.Add<DeathDecayDesatura>();
        grey.SetDelayTime(DeathDecayDesatura.DefaultDelayTime);
        m_effects.Add(grey);
    }

    public bool IsComplete => m_effects.TrueForAll(static effect => effect.IsComplete);

    public void Start()
    {
        foreach (var effect in m_effects) effect.StartDeathFx();
    }

    public void Restore()
    {
        foreach (var effect in m_effects) effect.OrNone()?.Restore();
    }
}
