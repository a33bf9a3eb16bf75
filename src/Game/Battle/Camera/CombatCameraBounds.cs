/*
 * Waits frame by frame until a battle camera exists, then hands it the collider's low and high
 * corners, flattened to height zero, as normal or deploy bounds. Switching its own node off
 * afterwards is what ends the waiting. A node without a collider is switched off with an error.
 */
namespace Quarnel;

/// <summary>Tells the battle camera, once, over which ground it may look: what its collider covers.</summary>
public sealed class CombatCameraBounds : Component
{
    public enum BoundsType { Normal, Deploy }

    public BoundsType m_boundsType;

    protected override void OnFrame()
    {
        if (Node.Get<Collider>() is not { } collider)
        {
            Log.Error("CombatCameraBounds:  Does not contain a collider");
            Node.Active = false;
            return;
        }
        if (CombatCameraControl.Instance is not { } camera) return;

        var topLeft = collider.Bounds.Low with { Y = 0 };
        var bottomRight = collider.Bounds.High with { Y = 0 };
        if (m_boundsType == BoundsType.Deploy) camera.SetDeployBounds(topLeft, bottomRight);
        else camera.SetNormalBounds(topLeft, bottomRight);
        Node.Active = false;
    }
}
