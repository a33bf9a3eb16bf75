/*
 * Keeps two sets of rays: the placed ones, which ShowGodrays and HideGodrays switch together, and
 * a copy of each that flashes on a tap. OnCreated makes the copies, and TapCityGodRayEffect
 * activates the one for a type, which then turns itself off.
 */
namespace Quarnel;

/// <summary>The rays of light that mark buildings.</summary>
public sealed class CityBuildingGodraysMgr : Component
{
    /// <summary>Shines for a moment where the player has tapped.</summary>
    public sealed class GodRayTapEffect : Component
    {
        const float EXIST_TIME = 1;

        float timer;

        /// <summary>
        /// Starts the second afresh whenever the node is enabled again, so one copy serves repeated
        /// taps.
        /// </summary>
        protected override void OnEnabled() => timer = 0;

        protected override void OnFrame()
        {
            timer += Clock.Delta;
            if (timer >= EXIST_TIME) Node.Active = false;
        }
    }

    public Node?[] buildingGodrays = [];
    public BuildingType[] buildingTypes = [];

    readonly Dictionary<BuildingType, Node> m_godRayTapEffect = [];

    public void ShowGodrays() => Switch(true);
    public void HideGodrays() => Switch(false);

    public void TapCityGodRayEffect(BuildingType type)
    {
        if (m_godRayTapEffect.GetValueOrDefault(type).OrNone() is { } effect) effect.Active = true;
    }

    protected override void OnCreated()
    {
        // Rays and types are paired by position, and surplus entries of the longer array get no
        // tap effect.
        foreach (var (ray, type) in buildingGodrays.Zip(buildingTypes))
        {
            if (ray.OrNone() is not { } source) continue;
            var effect = source.Copy(Node);
            effect.Name = $"TAP_EFFECT_{source.Name}";
            effect.Add<GodRayTapEffect>();
            effect.Active = false;
            m_godRayTapEffect[type] = effect;
        }
    }

    void Switch(bool isOn)
    {
        foreach (var ray in buildingGodrays)
        {
            if (ray.OrNone() is not { } live) continue;
            UIUtility.PlayTweener(live, false);
            live.Active = isOn;
            // Started only after the ray is active.
            if (isOn) UIUtility.PlayTweener(live, true);
        }
    }
}
