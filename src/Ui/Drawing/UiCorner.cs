using System.Runtime.InteropServices;

namespace Quarnel.Ui;

public enum Ink : byte
{
    Picture,        // straight-alpha colour
    Coverage,       // one channel: letters
    Premultiplied,  // what a camera drew
}

/// <summary>A corner of a quad of the interface. Quads come four by four: top left, bottom left, bottom right, top right.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiCorner
{
    public float X, Y;          // pixels from the bottom left
    public float U, V;          // within the texture, from its top left
    public uint Colour;         // RGBA from the lowest byte, straight alpha
    public byte Grey;           // 255 = without colour
    public Ink Ink;
    public byte Slot;           // which of the run's textures
    public byte Glow;           // 255 = only adds light
}
