/*
 * Stands in the row of camera modules without moving anything: pan, zoom and update are empty, and
 * construction leaves a note with Unbuilt.
 */
namespace Quarnel;

public sealed partial class CombatCameraModuleMarketing : CombatCameraModuleBase
{
    public CombatCameraModuleMarketing(Camera camera, float sensitivity) : base(camera) => Unbuilt.Note("CombatCameraModuleMarketing");

    public override void PanCamera(Vector2 movement) { }
    public override void ZoomCamera(float distance) { }
    public override void Update(float deltaTime) { }
}
