/*
 * Setup returns null for every input, so callers must manage without a placeholder.
 */
namespace Quarnel;

public sealed partial class UITexturePlaceholder : Component
{
    public static UITexturePlaceholder? Setup(Picture? texture, string? textureName, string? textureBundle, string? defaultTextureName) => null;
}
