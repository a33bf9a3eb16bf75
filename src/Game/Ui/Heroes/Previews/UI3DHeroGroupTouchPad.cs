/*
 * Turns touches on a picture into presses and releases on the viewer of its UI3DHeroGroup, which
 * sets the group field in Init.
 */
namespace Quarnel;

/// <summary>Tells the group viewer where its picture is touched; the choice follows the finger from unit to unit.</summary>
public sealed class UI3DHeroGroupTouchPad : Component
{
    public Picture? texture;
    public UI3DHeroGroup? group;

    protected override void OnFirstFrame()
    {
        texture = texture.OrNone() ?? Node.Get<Picture>();
        if (texture is null)
        {
            Node.Destroy(this);
            return;
        }
        var touch = Node.GetOrAdd<Trigger>();
        touch.OnPress.Add(Press);
        touch.OnRelease.Add(Release);
        touch.OnDrag.Add(OnDrag);
    }

    void Release() => group.OrNone()?.Viewer?.HandleOnPress(false, default);

    void Press()
    {
        var local = Node.PointToLocal(Root.WorldAt(UiInput.TouchPosition));
        var area = texture!.Area;
        // Gives shares of the picture from its left and bottom edges: with Left at -200 and a
        // width of 400, a local X of -20 becomes 180 / 400 = 0.45.
        group.OrNone()?.Viewer?.HandleOnPress(true, new((local.X - area.Left) / texture.Width, (local.Y - area.Bottom) / texture.Height));
    }

    void OnDrag(Vector2 delta)
    {
        // Letting go first frees the unit chosen before, so the press can choose the one now under
        // the finger.
        Release();
        Press();
    }
}
