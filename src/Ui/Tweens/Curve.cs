/*
 * Turns the share of time passed into a share of the change; its ready-made curves run from 0 at 0
 * to about 1 at 1.
 */
namespace Quarnel.Ui;

/// <summary>How a tween runs from 0 to 1.</summary>
public sealed class Curve(Func<float, float> shape)
{
    public static Curve Linear { get; } = new(static t => t);
    public static Curve EaseIn { get; } = new(static t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static Curve EaseOut { get; } = new(static t => MathF.Sin(t * MathF.PI / 2));
    public static Curve EaseInOut { get; } = new(static t => (1 - MathF.Cos(t * MathF.PI)) / 2);

    public Func<float, float> At { get; } = shape;
}
