/*
 * IsExist is false, so a caller that tests it first skips TryUnload, which only leaves a note. In
 * HeroInfo the position and the scale each have a flag for their use.
 */
namespace Quarnel;

public sealed partial class HeroGroupViewer
{
    public sealed record HeroInfo(string model, string awakeningType, int row, int col, bool isTower, bool notShow, float rotate,
        Vector3 localPosition, bool useLocalPosition, Vector3 localScale, bool useLocalScale, Element element);

    public static bool IsExist => false;

    public static HeroGroupViewer Instance => World.State<HeroGroupViewer>();

    public void TryUnload() => Unbuilt.Note("HeroGroupViewer.TryUnload");
}
