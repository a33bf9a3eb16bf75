namespace Quarnel;

/// <summary>One side's energy. A cost is taken when the ability is triggered; the command that pays it later only settles the tag.</summary>
public sealed class EnergyMgr
{
    readonly HashSet<int> m_reservationTags = [];
    int m_currentTag;
    float? m_maxEnergy;

    public float CurrentEnergy { get; private set; }

    public float MaxEnergy => m_maxEnergy ??= GameCore.Configuration.GetFloat("MaxPlayerEnergy", 0);

    public void Reset()
    {
        CurrentEnergy = 0;
        m_reservationTags.Clear();
        m_currentTag = 0;
        m_maxEnergy = null;
    }

    public void AddEnergy(float amount) => CurrentEnergy = MathF.Max(0, MathF.Min(CurrentEnergy + amount, MaxEnergy));

    public void Deduct(float amount)
    {
        if (amount > CurrentEnergy)
            Log.Error($"EnergyMgr:  Attempt to reserve more energy than is available. ({amount} reserved, {CurrentEnergy} available)");
        CurrentEnergy = MathF.Max(0, CurrentEnergy - amount);
    }

    /// <summary>Answers the reservation's tag.</summary>
    public int Reserve(float amount)
    {
        Deduct(amount);
        m_reservationTags.Add(m_currentTag);
        return m_currentTag++;
    }

    public void Remove(float amount, int tag)
    {
        if (!m_reservationTags.Remove(tag)) Deduct(amount);
    }
}
