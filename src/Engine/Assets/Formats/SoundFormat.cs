namespace Quarnel.Engine;

sealed class SoundFormat() : AssetFormat<Sound>("sound")
{
    protected override void Write(Sound sound, AssetWriter to)
    {
        to.WriteAll<short>(sound.Samples);
        to.Write(sound.Channels);
        to.Write(sound.Rate);
        to.Write(sound.Frames);
    }

    protected override Sound Read(AssetReader from) => new(from.ReadAll<short>(), from.ReadInt32(), from.ReadInt32(), from.ReadInt32());
}
