/*
 * Plays the effects, weapon trails and camera shakes that go with an ability's cast and blow.
 * PlayCastFX and the weapon trails end in PlayFX, which plays only while the ability runs, so they
 * have to come between Start and Execute. ShakeAt is apart from that rule and acts at the moment
 * the FX pack names. CancelFX raises the event that tells listeners of a cancel.
 */
namespace Quarnel;

// What is seen of the caster between the start and the blow.
public partial class Ability
{
    public event Action? IAC_cancel;

    public void CancelFX() => IAC_cancel?.Invoke();

    /// <param name="parent">Instead of the commander's own points.</param>
    /// <param name="param">The one hand that casts, as "Point02"; without it all do.</param>
    public void PlayCastFX(Node? parent = null, string? param = null)
    {
        if (QUtility.IsNull(m_myArmy) || AbilityData.FXPack is not { } pack) return;
        var commander = m_myArmy.ICO_Commander;
        if (commander.IASQ_GameObject is not { Layer: var layer }) return;
        if (pack.m_coreCastFX is { } core) PlayFX(core, parent ?? commander.IASQ_CoreCastPoint, layer);
        if (pack.m_abilityCastFX is { } cast) PlayFX(cast, parent ?? commander.IASQ_AbilityCast01, layer);
        // param limits only the hand effects: "Point02" plays at the second hand alone, and a name
        // that fits no point plays at none. A given parent takes the place of each hand's point,
        // so without param a commander with three points gets three effects on that one parent.
        if (pack.m_handCastFX is { } hand)
        {
            PlayAtHand("Point01", commander.IASQ_CastPoint01);
            if (commander.HasCastPoint02) PlayAtHand("Point02", commander.IASQ_CastPoint02);
            if (commander.HasCastPoint03) PlayAtHand("Point03", commander.IASQ_CastPoint03);
            if (commander.HasCastPoint04) PlayAtHand("Point04", commander.IASQ_CastPoint04);
            if (commander.HasCastPoint05) PlayAtHand("Point05", commander.IASQ_CastPoint05);

            void PlayAtHand(string name, Node? point)
            {
                if (string.IsNullOrEmpty(param) || param == name) PlayFX(hand, parent ?? point, layer);
            }
        }
        ShakeAt(AbilityFXPack.ScreenShakePoint.Cast);
    }

    public void PlayFX(Node fxLink, Node? parent, int renderLayer)
    {
        // After Execute or Cancel the ability no longer runs, so a late call adds no effect.
        if (!m_isRunning) return;
        var effect = PlayedFX.Under(parent, fxLink, renderLayer).Node;
        if (effect is null) Log.Error($"{AbilityData.Name} Ability: Unable to play FX.  FXMgr returned null");
        else if (effect.Get<FXAnimCtrl>() is { } controller) controller.RegisterOwner(this);
        else Log.Info($"{AbilityData.Name} Cannot register as owner of {effect.Name} because FXAnimCtrl component is null.");
    }

    public void PlayWeaponTrail01() => PlayWeaponTrail(AbilityData.FXPack?.m_weaponTrail01);

    public void PlayWeaponTrail02() => PlayWeaponTrail(AbilityData.FXPack?.m_weaponTrail02);

    public void PlayWeaponTrail03() => PlayWeaponTrail(AbilityData.FXPack?.m_weaponTrail03);

    public void PlayWeaponTrail(Node? trail)
    {
        if (trail is not null && m_commander?.IASQ_GameObject is { } figure)
            PlayFX(trail, m_commander.IASQ_Transform, figure.Layer);
    }

    void ShakeAt(AbilityFXPack.ScreenShakePoint moment)
    {
        // Compared with the moment given, so that one pack shakes at Cast or at Execute, not at
        // both.
        if (AbilityData.FXPack is not { m_screenShake: true } pack || pack.m_screenShakePoint != moment) return;
        if (m_myArmy.ICO_Team == Team.TEAM_FRIEND)
            Camera.Main.OrNone()?.Node.Get<CombatCameraControl>()?.Shake(pack.m_screenShakeSize);
    }
}
