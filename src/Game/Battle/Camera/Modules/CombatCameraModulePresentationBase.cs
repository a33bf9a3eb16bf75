namespace Quarnel;

/// <summary>A close-up of a commander who casts. The player cannot move it.</summary>
public abstract class CombatCameraModulePresentationBase(Camera camera) : CombatCameraModuleBase(camera)
{
    public abstract void SetPresentation(float startingDistance, float targetDistance, Node focusObj, Node? focusPoint,
        float focusPointOffset, List<Node> renderObjects, float duration, IAbilityPresentationCallback? owner);

    public virtual void FinishPresentation() { }
}
