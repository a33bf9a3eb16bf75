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
        var channels = from.ReadInt32();
        var frames = from.ReadInt32();
        var packed = from.ReadAll<byte>();
        var isSilent = packed.Length == 0;
        // The device's thread unpacks it, where a fault would end the program.
        if (channels is not (1 or 2) || frames < 0 || !isSilent && packed.Length != SoundCodec.PackedSize(frames, channels))
            throw new InvalidDataException("The sound is not as long as it says.");
        return new(packed, channels, frames);
    }
}
