namespace Quarnel.Engine;

public enum TextureFormat : byte
{
    Rgba8,      // colour with straight alpha
    R8,         // coverage: letters, masks
    Rgba16,     // baked movement: place within bounds, packed normal
    Rgba32F,
}

/// <summary>A picture. Rows run from the top. The window uploads it when first drawn and again where it changed.</summary>
public class Texture(int width, int height, TextureFormat format = TextureFormat.Rgba8, byte[]? pixels = null) : Asset
{
    readonly Numbers<byte> m_pixels = new(pixels);

    public int Width { get; } = width;
    public int Height { get; } = height;
    public TextureFormat Format { get; } = format;
    public byte[]? Pixels { get => m_pixels.All; set => m_pixels.All = value; }

    public bool Smooth { get; set; } = true;
    public bool Repeats { get; set; }
    public bool HasLevels { get; set; }     // smaller copies for far views

    /// <summary>Hardly anybody reads the pixels: once they are on the graphics card, the window lets go of them.</summary>
    public bool IsOnlyShown { get; set; }

    /// <summary>Grows with each change; the rectangle covers all changes since the window last took them.</summary>
    public int Version { get; private set; }
    public (int Left, int Top, int Right, int Bottom) Changed { get; private set; }

    public void MarkChanged(int left, int top, int width, int height)
    {
        Version++;
        var (l, t, r, b) = Changed;
        Changed = r == 0 ? (left, top, left + width, top + height)
            : (Math.Min(l, left), Math.Min(t, top), Math.Max(r, left + width), Math.Max(b, top + height));
    }

    /// <summary>Called by the window once the changes are on the graphics card.</summary>
    public void Taken() => Changed = default;

    /// <summary>Called by a window that can read the pixels back.</summary>
    public void LetGo(Func<byte[]> readBack) => m_pixels.LetGo(readBack);
}

/// <summary>A picture that a camera draws into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height);
