/*
 * Carries out the camera effects that abilities ask for. SetPresentation picks the hero or enemy
 * close-up and makes it the active module, while Shake moves a separate node whose offset OnFrame
 * adds to the camera. SetPresentationLights only sets targets; UpdatePresentation, called from
 * OnFrame, fades the light towards them, and RestoreLights puts the saved intensity back when the
 * component is disabled.
 */
using static Quarnel.CameraDampBase;

namespace Quarnel;

// What abilities ask of the camera: close-ups, shakes, and a stage light.
public sealed partial class CombatCameraControl
{
    const float DIMMED_KEY_LIGHT = 0.17f, SPOT_INTENSITY = 3, BRIGHTEST = 8;
    const float SPOT_ANGLE = 37;
    const float LIGHT_FADE_TIME = 0.1f;

    CombatCameraModulePresentationHero m_presentationModuleHero = null!;
    CombatCameraModulePresentationEnemy m_presentationModuleEnemy = null!;
    /// <summary>
    /// The close-up chosen last, which FinishPresentation ends; OnCreated points it at the hero
    /// one, so it is set before any close-up has run.
    /// </summary>
    CombatCameraModulePresentationBase m_presentationModule = null!;
    Node m_cameraShaker = null!;
    Node? m_presentationObj;
    Node? m_presentationLight;
    /// <summary>
    /// Null while the scene's light is untouched; this is what tells the other light methods
    /// whether there is anything to fade or restore.
    /// </summary>
    Lighting? m_envLight;
    float m_envLightIntensitySaved;
    readonly CameraDampFloat m_envLightIntensityDamp = new(0.1f) { FastTime = LIGHT_FADE_TIME };
    readonly CameraDampFloat m_spotLightIntensityDamp = new(0.1f) { FastTime = LIGHT_FADE_TIME };

    public float FriendAbilityZoomDistance { get; set; }
    public float EnemyAbilityZoomDistance { get; set; }

    public void SetPresentation(Vector3 targetPoint, float distance, Node focusObj, Node? focusPoint, float focusPointOffset,
        List<Node> renderObjects, float duration, IAbilityPresentationCallback? owner, bool isHeroType)
    {
        // A flyover is not interrupted: the request is dropped, and neither the close-up nor its
        // owner hears of it.
        if (m_inSurroundFlyoverProcess) return;
        // A running close-up must give back its layers and tell its owner before it forgets them.
        if (ActiveModule == m_presentationModuleHero) SetCameraModule(m_transitionModule);

        m_presentationModule = isHeroType ? m_presentationModuleHero : m_presentationModuleEnemy;
        // The close-up gets its data before SwitchTo, because switching calls its OnActivate.
        m_presentationModule.SetPresentation(m_normalModule.GetCurrentDistance(), distance, focusObj, focusPoint, focusPointOffset,
            renderObjects, duration, owner);
        SwitchTo(m_presentationModule);
    }

    public void FinishPresentation() => m_presentationModule.FinishPresentation();

    /// <summary>
    /// Without camera settings, or for a size other than large and small, nothing shakes.
    /// </summary>
    public void Shake(AbilityFXPack.ScreenShakeSize size)
    {
        if (CombatMgr.Instance.CameraSettings?.GetSettings() is not { } settings) return;
        if (size == AbilityFXPack.ScreenShakeSize.Large) Shake(settings.BigShakeVector, settings.BigShakeTime);
        else if (size == AbilityFXPack.ScreenShakeSize.Small) Shake(settings.SmallShakeVector, settings.SmallShakeTime);
    }

    public void SetPresentationFocusObject(Node? focusObj)
    {
        // The former object goes back to the default layer first, so passing the same object again
        // still leaves it on the viewer's layer, and passing null only gives the old one back.
        m_presentationObj.OrNone()?.SetLayer(Layers.Find("Default"));
        m_presentationObj = focusObj.OrNone();
        m_presentationObj?.SetLayer(Layers.Find("HeroViewer"));
    }

    /// <summary>Dims the sun and shines a spot from the camera, for as long as the scene lasts.</summary>
    public void SetPresentationLights()
    {
        // The spot's node is made once, as a child of the camera's node, so it follows the camera
        // and is reused by later scenes.
        if (m_presentationLight is null)
        {
            m_presentationLight = new Node("Presentation Light", Node);
            m_presentationLight.LocalPosition = new(0, 0.85f, 0);
            m_presentationLight.LocalAngles = new(17, 0.5f, -1);
            m_spotLightIntensityDamp.SetLimits(0, BRIGHTEST);
        }
        // The intensity is saved only when the light is first taken. A repeated call would
        // otherwise save the dimmed value, and RestoreLights would leave the sun dark.
        if (m_envLight is null)
        {
            m_envLight = MyCamera.Light ?? Lighting.Current;
            m_envLightIntensitySaved = m_envLight.KeyIntensity;
            m_envLightIntensityDamp.SetLimits(0, BRIGHTEST);
            m_envLightIntensityDamp.SetCurrent(m_envLightIntensitySaved);
            // The spot starts from dark even if an earlier scene left its damp value bright.
            m_spotLightIntensityDamp.SetCurrent(0);
        }
        m_envLightIntensityDamp.SetTarget(DIMMED_KEY_LIGHT, DampSpeed.Fast);
        m_spotLightIntensityDamp.SetTarget(SPOT_INTENSITY, DampSpeed.Fast);
    }

    public void UpdatePresentation(float deltaTime)
    {
        if (m_envLight is null || m_presentationLight is not { } spot) return;
        m_envLightIntensityDamp.UpdateValue(deltaTime);
        m_spotLightIntensityDamp.UpdateValue(deltaTime);
        m_envLight.KeyIntensity = m_envLightIntensityDamp.GetValue();
        m_envLight.Spot = new(spot.Position, spot.Forward, SPOT_ANGLE, m_spotLightIntensityDamp.GetValue());
    }

    /// <summary>The World's light outlives the scene.</summary>
    void RestoreLights()
    {
        if (m_envLight is null) return;
        m_envLight.KeyIntensity = m_envLightIntensitySaved;
        m_envLight.Spot = default;
        // Forgetting the light stops UpdatePresentation from writing to it and makes the next
        // scene save the intensity afresh.
        m_envLight = null;
    }

    /// <summary>From rest: a shake that began within another would end where that one had just thrown it.</summary>
    void Shake(Vector3 amount, float seconds)
    {
        Tween.Stop(m_cameraShaker);
        m_cameraShaker.Position = Vector3.Zero;
        Tween.Shake(m_cameraShaker, amount, seconds);
    }
}
