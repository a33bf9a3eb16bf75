/*
 * Writes a text asset's bytes without a length and reads back the rest.
 */
namespace Quarnel.Engine;

sealed class TextKind() : AssetKind<TextAsset>("text")
{
    protected override void Write(TextAsset asset, AssetWriter to) => to.Write(asset.Bytes);
    protected override TextAsset Read(AssetReader from) => new(from.ReadRest());
}
