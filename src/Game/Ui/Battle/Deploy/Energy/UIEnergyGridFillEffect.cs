/*
 * Plays a short scale and fade on a cell's "effect" sprite after a delay, then removes itself from
 * the cell. OnFrame is not used: a tween drives OnEffectUpdate, and OnDestroyed restores the cell.
 */
namespace Quarnel;

/// <summary>Lets a cell of energy pop, once.</summary>
public sealed class UIEnergyGridFillEffect : Component
{
    public float delay, duration = 0.1f;
    public Func<float, float>? scaleCurve, alphaCurve;
    public Sprite? m_effectSprite;

    protected override void OnFirstFrame()
    {
        m_effectSprite = Node.Child("effect")?.Get<Sprite>() ?? m_effectSprite;
        if (m_effectSprite == null) Node.Destroy(this);
        else Call(nameof(Pop), delay);
    }

    protected override void OnDestroyed()
    {
        m_effectSprite.Show(false);
        m_effectSprite = null;
        // Restores the cell even if the effect is removed halfway.
        Node.LocalScale = Vector3.One;
    }

    void Pop()
    {
        m_effectSprite!.Alpha = 0;
        m_effectSprite.Show(true);
        Node.Child("energy_fill").Show(true);
        Tween.Value(Node, 0, 1, duration, OnEffectUpdate).Eased(Ease.Linear).Then(() => Node.Destroy(this));
    }

    void OnEffectUpdate(float share)
    {
        // The tween belongs to the node, which outlives this component, so a late step may find
        // the sprite already cleared.
        if (m_effectSprite is null) return;
        if (alphaCurve is not null) m_effectSprite.Alpha = alphaCurve(share);
        if (scaleCurve is not null) Node.LocalScale = new(scaleCurve(share));
    }
}
