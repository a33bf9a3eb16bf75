namespace Quarnel.Engine;

/// <summary>Draws a World's cameras into pictures in memory: portraits, contact sheets, screenshots.</summary>
public interface IPainter
{
    /// <summary>What the camera sees, as straight-alpha pixels from the top row on.</summary>
    byte[] Paint(Camera camera, int width, int height);

    /// <summary>The whole picture as the window would show it: all cameras and the interface.</summary>
    byte[] PaintAll(int width, int height);
}
