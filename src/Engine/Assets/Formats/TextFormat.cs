/*
 * Stores a text asset as its bare bytes; reading takes all that remains.
 */
namespace Quarnel.Engine;

sealed class TextFormat() : AssetFormat<TextAsset>("text")
{
    protected override void Write(TextAsset asset, AssetWriter to) => to.Write(asset.Bytes);
    protected override TextAsset Read(AssetReader from) => new(from.ReadRest());
}
