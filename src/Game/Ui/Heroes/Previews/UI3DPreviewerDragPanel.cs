namespace Quarnel;

/// <summary>Turns a previewer's model, which does not turn by itself meanwhile.</summary>
public sealed class UI3DPreviewerDragPanel : UIDragPanel
{
    /// <summary>Without one, that on its own node or round it.</summary>
    public UI3DPreviewer? previewer;

    protected override void OnCreated()
    {
        base.OnCreated();
        previewer ??= Node.GetUp<UI3DPreviewer>();
        var touch = Node.GetOrAdd<Trigger>();
        touch.OnPress.Add(() => previewer?.isOnPress = true);
        touch.OnRelease.Add(() => previewer?.isOnPress = false);
    }

    protected override void DoDragLogic(float deltaDegree) => previewer?.RotateModel(deltaDegree);
}
