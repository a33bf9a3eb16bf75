/*
 * Gives a camera module its camera and the calls it has to answer, with an OnActivate that does
 * nothing unless overridden.
 */
namespace Quarnel;

public abstract partial class CombatCameraModuleBase(Camera camera)
{
    public Camera MyCamera => camera;

    public virtual void OnActivate() { }
    public abstract void PanCamera(Vector2 movement);
    public abstract void ZoomCamera(float distance);
    public abstract void Update(float deltaTime);
}
