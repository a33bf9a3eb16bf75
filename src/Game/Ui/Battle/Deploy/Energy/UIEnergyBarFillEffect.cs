/*
 * Marks the spot on a bar that new energy will reach, then after duration seconds raises the bar
 * and removes itself. Removing the component also destroys the mark, through OnDestroyed.
 */
namespace Quarnel;

/// <summary>Shows where a bar of energy is about to grow, and lets it grow a moment later.</summary>
public sealed class UIEnergyBarFillEffect : Component
{
    public Slider progressBar = null!;
    public int targetEnergy, totalEnergy = 1;
    public Node? fillEffectPrefab;
    public float duration = 0.3f;

    Node? m_fillEffect;

    protected override void OnFirstFrame()
    {
        Call(nameof(Grow), duration);
        m_fillEffect = UIUtility.AddChild(Node, fillEffectPrefab);
        if (m_fillEffect is null || progressBar.Node.Get<Widget>() is not { } bar) return;
        // Aims at the middle of the last unit gained: target 3 of 10 gives 0.25, a quarter of the
        // width left of the bar's centre.
        var share = (targetEnergy - 0.5f) / totalEnergy;
        m_fillEffect.Position = bar.Node.PointToWorld(new(bar.Width * (share - 0.5f), 0, 0));
    }

    protected override void OnDestroyed() => Node.Destroy(m_fillEffect);

    /// <summary>The bar never shrinks here.</summary>
    public void UpdateEnergy(int current, int total)
    {
        var ratio = current / (float)total;
        // Sounds only on the step to full, not when a full bar is updated again.
        if (ratio == 1 && progressBar.Value != 1) SoundMgr.PlayUISound("combat_energy_full");
        if (ratio > progressBar.Value) progressBar.Value = ratio;
    }

    void Grow()
    {
        UpdateEnergy(targetEnergy, totalEnergy);
        Node.Destroy(this);
    }
}
