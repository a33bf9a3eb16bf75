using System.Collections.Immutable;

namespace Quarnel.Engine;

/// <summary>What a node belongs to for cameras, lights and rays. A mask has the bit of each layer it wants.</summary>
public static class Layers
{
    public const int ALL = -1;

    static readonly ImmutableArray<string> NAMES =
    [
        "Default", "Hidden", "Path Grid", "EnvTerrain", "LOS Targeting", "Terrain", "Unit", "Building", "Helper",
        "Hero", "HeroViewer", "HeroViewerFX", "AbilityPresentation", "GameModelView", "UI", "ShadowCaster",
        "Stage", "GroupStage", "ChestStage", "AbilityStage", "LoneStage", "EventStage",
    ];

    /// <summary>All but the sets on which models are shown in the interface: those only their own cameras see.</summary>
    public static readonly int SCENE = (1 << Find("Stage")) - 1;

    /// <summary>-1 when no layer has that name.</summary>
    public static int Find(string name) => NAMES.IndexOf(name);

    public static string NameOf(int layer) => layer >= 0 && layer < NAMES.Length ? NAMES[layer] : "";

    /// <summary>Unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names) if (Find(name) is >= 0 and var layer) mask |= 1 << layer;
        return mask;
    }
}
