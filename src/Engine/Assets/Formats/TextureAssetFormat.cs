/*
 * Stores a texture as its size, format and flags, followed by its pixels, and reads them back in
 * that order.
 */
namespace Quarnel.Engine;

sealed class TextureAssetFormat() : AssetFormat<Texture>("texture")
{
    internal override bool IsBulk => true;

    protected override void Write(Texture texture, AssetWriter to)
    {
        to.Write(texture.Width);
        to.Write(texture.Height);
        to.Write((byte)texture.Format);
        to.Write(texture.Smooth);
        to.Write(texture.Repeats);
        to.Write(texture.HasLevels);
        to.WriteAll<byte>(texture.Pixels);
    }

    /// <summary>
    /// IsOnlyShown isn't in the bytes; every texture read here gets it.
    /// </summary>
    protected override Texture Read(AssetReader from) => new(from.ReadInt32(), from.ReadInt32(), (TextureFormat)from.ReadByte())
    {
        Smooth = from.ReadBoolean(), Repeats = from.ReadBoolean(), HasLevels = from.ReadBoolean(), Pixels = from.ReadAll<byte>(), IsOnlyShown = true,
    };
}
