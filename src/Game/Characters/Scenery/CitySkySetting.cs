namespace Quarnel;

/// <summary>Lets a holiday dress a sky that is a mesh.</summary>
public sealed class CitySkySetting : Component
{
    public MeshRenderer cityRender = null!;
    public List<Material> defaultSkyMaterials = [];

    public void SetSky(List<Material>? materials) => cityRender.Shared = [.. materials is { Count: > 0 } ? materials : defaultSkyMaterials];
}
