namespace Quarnel;

/// <summary>The tiles of which a bar's marks are made.</summary>
public sealed class UIHPBarMeterSpriteConfig
{
    public sealed class SpriteInfo
    {
        public string sprite = "";
        public int markerSize = 1;
        public float spriteSizeMultiplier = 1;
    }

    public int spriteSize = 32;

    /// <summary>From the finest to the coarsest.</summary>
    public List<SpriteInfo> sprites = [];

    /// <summary>The finest whose mark is still seen when a tile covers so many pixels of the screen.</summary>
    public SpriteInfo? SpriteFor(float pixels, float screenPixelMin)
    {
        foreach (var look in sprites)
            if (pixels * look.markerSize / (spriteSize * look.spriteSizeMultiplier) >= screenPixelMin) return look;
        return sprites.LastOrDefault();
    }
}
