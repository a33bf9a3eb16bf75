/*
 * Pairs a frame rank with its colour as vector and text.
 */
namespace Quarnel;

public sealed partial class ItemFrameRank
{
    public int rank;
    public Vector4 color;
    public string colorStr = "";
}
