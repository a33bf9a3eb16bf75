/*
 * Stores a particle effect as its length, its loop flag, its bursts as JSON text and its material
 * by name, read back in that order.
 */
namespace Quarnel.Engine;

sealed class ParticleFormat() : AssetFormat<ParticleAsset>("particles")
{
    protected override void Write(ParticleAsset effect, AssetWriter to)
    {
        to.Write(effect.Length);
        to.Write(effect.Loops);
        to.Write(Json.Write(effect.Bursts));
        to.WriteName(effect.Material);
    }

    protected override ParticleAsset Read(AssetReader from) =>
        new(from.ReadSingle(), from.ReadBoolean(), Json.Read<ParticleBurst[]>(from.ReadString())) { Material = from.ReadNamed<Material>() };
}
