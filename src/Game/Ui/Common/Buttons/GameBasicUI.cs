using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>Gives an element a name by which the tutorial finds it, points at it and hides it.</summary>
public class GameBasicUI : Component
{
    public string id = "";
    public ArrowType indicatorArrowDirection = ArrowType.Down;
    public float boundsScale = 0.8f;

    public string Id => id;

    /// <summary>In canvas units round the middle of the screen.</summary>
    public Bounds Bounds => UIUtility.GetBounds(Node);

    /// <summary>What the tutorial's mask leaves open: never less than the whole button.</summary>
    public Bounds RequireBounds => UIUtility.GetBounds(Node, Math.Max(1, boundsScale));

    public virtual void ScriptAwake(string? _id)
    {
        if (string.IsNullOrEmpty(_id)) return;
        id = _id;
        ButtonMgr.Instance.RegisterUI(this);
    }

    protected override void OnCreated() => ScriptAwake(id);

    protected override void OnEnabled()
    {
        if (ButtonMgr.Instance.IsHideButton(id)) Node.Active = false;
    }
}
