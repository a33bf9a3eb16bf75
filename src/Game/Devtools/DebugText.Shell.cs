/*
 * Reaches its instance through World.State; both text methods draw nothing and only leave a note
 * through Unbuilt.
 */
namespace Quarnel;

public sealed partial class DebugText
{
    public static DebugText Instance => World.State<DebugText>();

    public void SetText(string text, Vector3 position, int duration, Vector4 color) => Unbuilt.Note("DebugText.SetText");

    public void SetText2D(string text, Vector4 color) => Unbuilt.Note("DebugText.SetText2D");
}
