/*
 * Turns gestures into camera movement and selection. A drag drops the selection as it starts, then
 * moves the debug module if there is one, else the damped view. A tap selects what its ray hits,
 * or nothing, through Select.
 */
namespace Quarnel;

public sealed partial class CityCamera
{
    const float m_wheelScale = 0.1f;

    public int selectionLayer;
    public float dragScale = 4;

    Node? m_selection;

    // Neither tells anybody.
    public void SetSelection(Node? selectedObj) => m_selection = selectedObj;
    public void ResetSelection() => m_selection = null;

    public bool IsSelection(Node? selectedObj) => ReferenceEquals(m_selection, selectedObj);

    void OnDrag(Gesture gesture)
    {
        if (gesture.State == GestureState.Started) Select(null);
        // At the default scale, a drag over a quarter of the screen's height gives 0.25 * -4 = -1.
        var movement = gesture.Move * (-dragScale / Screen.Height);
        if (m_debugModule is { } module) module.PanCamera(movement);
        else if (!m_forceCamera && gesture.State != GestureState.Ended) MoveCamera(movement);
    }

    void OnPinch(Gesture gesture)
    {
        if (gesture.Delta != 0) m_debugModule?.ZoomCamera(-gesture.Delta * m_wheelScale);
    }

    void OnTap(Gesture gesture) =>
        Select(Physics.Cast(MyCamera.RayAt(gesture.Place), float.PositiveInfinity, selectionLayer, out var hit) ? hit.Collider.Node : null);

    void Select(Node? target)
    {
        if (IsSelection(target)) return;
        var former = m_selection.OrNone();
        // Cleared first, so a listener that asks IsSelection while it is told gets no for the
        // former object.
        m_selection = null;
        ISelectable.Tell(former, false);
        m_selection = target;
        ISelectable.Tell(target, true);
    }
}
