/*
 * Hangs copies of part templates at named nodes of a troop's model, then sorts the renderers into
 * detail steps. Assemble calls SetupLODs last, so that the renderers of new parts are counted too.
 */
namespace Quarnel;

/// <param name="path">Of the node below the model at which it hangs.</param>
public sealed record AssemblePartInfo(string path, string partTemplate);

/// <summary>Fits parts into a troop's model, and sorts its renderers into steps of detail by their names.</summary>
public static class TroopHelper
{
    static ReadOnlySpan<float> LOD_SIZES => [0.5f, 0.2f, 0.1f, 0.05f];

    public static void Assemble(Node? modelRoot, IEnumerable<AssemblePartInfo?> parts)
    {
        if (modelRoot == null) return;
        foreach (var part in parts)
        {
            if (string.IsNullOrEmpty(part?.path) || string.IsNullOrEmpty(part.partTemplate)) continue;
            if (modelRoot.Child(part.path) is not { } point || BuiltIn.Load<Node>(part.partTemplate) is not { } template) continue;
            // Point and template have both been found by now, so a part that cannot be resolved
            // leaves what already hangs there.
            QUtility.ClearChildren(point);
            var made = template.Copy(point);
            made.Name = template.Name;
            made.LocalPosition = default;
            made.SetLayer(modelRoot.Layer);
        }
        SetupLODs(modelRoot);
    }

    public static void SetupLODs(Node modelRoot)
    {
        if (modelRoot.Get<DetailSteps>() is not { } group) return;
        var renderers = modelRoot.GetAllDown<Renderer>(inactiveToo: true);
        group.Steps = new DetailSteps.Step[LOD_SIZES.Length];
        for (var i = 0; i < LOD_SIZES.Length; i++)
        {
            // Step 1, for example, has size 0.2 and takes names ending in "_LOD01". A renderer
            // without such a suffix joins no step.
            var suffix = $"_LOD{i:d2}";
            group.Steps[i] = new(LOD_SIZES[i], [.. renderers.Where(renderer => renderer.Node.Name.EndsWith(suffix, StringComparison.Ordinal))]);
        }
        group.Measure();
    }
}
