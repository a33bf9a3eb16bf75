namespace Quarnel.Engine;

/// <summary>Sounds lie packed; one made of samples is packed on its way into the bundle.</summary>
sealed class SoundFormat() : AssetFormat<Sound>("sound")
{
    internal override bool IsBulk => true;

    protected override void Write(Sound sound, AssetWriter to)
    {
        if (sound.Rate != Sound.RATE) throw new ArgumentException($"A sound of {sound.Rate} samples a second fits no bundle.");
        to.Write(sound.Channels);
        to.Write(sound.Frames);
        to.WriteAll<byte>(sound.Packed ?? SoundCodec.Pack(sound.Samples, sound.Channels));
    }

    protected override Sound Read(AssetReader from)
    {
        var (channels, frames) = (from.ReadInt32(), from.ReadInt32());
        return new(from.ReadAll<byte>(), channels, frames);
    }
}
