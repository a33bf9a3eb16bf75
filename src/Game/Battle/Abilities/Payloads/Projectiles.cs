using static net.quarnel.proto.AbilityPayloadDeliveryType;

namespace Quarnel;

/// <summary>What commanders' and soldiers' projectiles have in common.</summary>
static class Projectiles
{
    const float SCATTER = 1;

    /// <summary>A troop's arrows scatter around a lone figure, or they would all meet in one point.</summary>
    public static Vector3 SoldierAim(AbilityDataPayload data, ICombatObject shooter, ICombatObject target)
    {
        var aim = target.ICO_RandomSoldierTargetPoint.Position;
        var scatters = target.ICO_Soldiers.Count <= 1 && shooter.ICO_Soldiers.Count > 0 && data.Delivery == APD_Projectile;
        return scatters ? aim + new Vector3(Whim.Float(-SCATTER, SCATTER), 0, Whim.Float(-SCATTER, SCATTER)) : aim;
    }

    /// <summary>Not playing if it could not be made.</summary>
    public static PlayedFX Create(Node template, IAbilitySoldierQuery shooter, Vector3 launchPoint, Vector3 aim)
    {
        if (shooter.IASQ_Transform is not { } figure) return default;
        var direction = aim - figure.Position;
        if (direction.LengthSquared() <= float.Epsilon)
        {
            Log.Warn("Zero magnitude direction vector specified, Projectile not created.");
            return default;
        }
        var fx = PlayedFX.At(launchPoint, template, figure.Layer, Turn.Towards(direction));
        if (!fx.IsPlaying) Log.Warn($"Invalid projectile FX ({template.Name}).  Projectile not created.");
        return fx;
    }

    /// <param name="chased">What a homing projectile follows; an arc ends at <paramref name="aim"/>.</param>
    public static bool Launch(Node projectile, AbilityDataPayload data, Vector3 aim, Node chased,
        Action<Vector3, int> onHit, int index)
    {
        switch (data.Delivery)
        {
            case APD_Projectile:
                TrajectoryHelper.StartBallisticVariG(projectile, aim, data.ProjectileLaunchAngle,
                    data.ProjectileSpeed, onHit, aim, index);
                return true;
            case APD_HomingProjectile:
                TrajectoryHelperHoming.StartHoming(projectile, chased, data.ProjectileSpeed, onHit, aim, index);
                return true;
            default:
                Log.Error($"Invalid Payload Delivery Type: {data.Delivery}");
                return false;
        }
    }
}
