/*
 * Moves a group of sprites along the flight that the base class steers. The base moves the parent
 * node and calls Draw with the share of time, and Draw sets each spark's offset, scale and alpha
 * relative to that node.
 */
namespace Quarnel;

/// <summary>A swarm of sparks on its way; each strays from the line by its own curves.</summary>
public sealed class UIEnergyFlowEffect : AbstractUIEnergyFlyEffect
{
    public sealed class ParticleCfg
    {
        public Sprite sprite = null!;
        public Func<float, float> offsetX = static _ => 0, offsetY = static _ => 0, scale = static _ => 1, alpha = static _ => 1;
        public float originalAlpha;
    }

    public List<ParticleCfg> particles = [];
    public float particleOffsetScale = 100;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Must precede the first Draw, which multiplies by this alpha: left at 0, it would keep
        // the sparks invisible.
        foreach (var particle in particles) particle.originalAlpha = particle.sprite.Alpha;
        // Puts the sparks in their starting places at once.
        Draw(0);
    }

    protected override void Draw(float share)
    {
        foreach (var particle in particles)
        {
            var node = particle.sprite.Node;
            var offset = new Vector2(particle.offsetX(share), particle.offsetY(share)) * particleOffsetScale;
            node.LocalScale = new(particle.scale(share));
            node.LocalPosition = new(offset, node.LocalPosition.Z);
            particle.sprite.Alpha = particle.originalAlpha * particle.alpha(share);
        }
    }
}
