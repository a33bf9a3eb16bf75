namespace Quarnel;

/// <summary>One spark of energy on its way.</summary>
public sealed class UIEnergyFlyEffect : AbstractUIEnergyFlyEffect
{
    public Func<float, float> alphaCurve = static _ => 1;

    /// <summary>What fades; the node's own if none is given.</summary>
    public Widget? widget;

    protected override void Draw(float share)
    {
        widget ??= Node.Get<Widget>();
        widget?.Alpha = alphaCurve(share);
    }
}
