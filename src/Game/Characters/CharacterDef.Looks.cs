namespace Quarnel;

/// <summary>Changes how a figure's surface looks. Figures that are drawn many at once keep their material and differ by renderer.</summary>
public sealed partial class CharacterDef
{
    const float STATUE_GRAIN = 10;

    sealed class Scratch { public readonly PropertyBlock Block = new(); }

    public static void SetColor(Renderer? renderer, Vector4 color) => Set(renderer, Property.COLOUR, color);
    public static void SetTintColor(Renderer? renderer, Vector4 color) => Set(renderer, Property.TINT, color);
    public static void SetMeshDyeColor(Renderer? renderer, Vector4 color) => Set(renderer, Property.DYE, color);
    public static void SetDecay(Renderer? renderer, float value) => Set(renderer, Property.DECAY, new(value, 0, 0, 0));
    public static void SetDesatura(Renderer? renderer, float value) => Set(renderer, Property.DESATURATION, new(value, 0, 0, 0));
    public static void SetBrightness(Renderer? renderer, float value) => Set(renderer, Property.BRIGHTNESS, new(value, 0, 0, 0));

    public static float GetBrightness(Renderer? renderer)
    {
        if (SharedMaterial(renderer) is not { } shared) return 0;
        return shared.Instanced ? renderer!.Block?.Number(Property.BRIGHTNESS) ?? 0 : shared.Number(Property.BRIGHTNESS);
    }

    /// <summary>The colour of its side, on all that shows one.</summary>
    public static void SetDyeColor(Node? obj, Vector4 color) => SetAllMeshDyeColor(obj, color);
    public static void SetDyeColor(Renderer? renderer, Vector4 color) => SetMeshDyeColor(renderer, color);
    public static void SetBustDyeColor(Node? obj, Vector4 color) => SetAllMeshDyeColor(obj, color);

    public static void SetCharacterModelOrSMRDyeColor(Node? obj, Vector4 color)
    {
        if (obj != null) foreach (var renderer in ModelRenderers(obj)) SetMeshDyeColor(renderer, color);
    }

    public static void SetAllMeshDyeColor(Node? obj, Vector4 color)
    {
        if (obj.OrNone() is null) return;
        foreach (var renderer in obj!.GetAllDown<Renderer>()) if (renderer is MeshRenderer or SkinRenderer) SetMeshDyeColor(renderer, color);
    }

    /// <summary>What draws the figure itself: marked so, bent by bones, or moved without them.</summary>
    public static List<Renderer> ModelRenderers(Node obj) => obj.GetAllDown<Renderer>().FindAll(static renderer =>
        renderer is SkinRenderer || renderer.Node.Tag == TAG_CHARACTER_MODEL || MeshOf(renderer)?.Motion != null || renderer.Node.Get<MeshAnimator>() is not null);

    /// <summary>How far a figure rises from where it stands, with all that it wears and holds; 0 while there is nothing of it to see.</summary>
    public static float HeightOf(Node figure)
    {
        var all = ModelRenderers(figure).Aggregate(Bounds.None, static (box, renderer) => box.With(renderer.Bounds));
        return all.IsNone ? 0 : all.High.Y - figure.Position.Y;
    }

    static Material? SharedMaterial(Renderer? renderer) => renderer.OrNone()?.Shared.FirstOrDefault().OrNone();

    static void Set(Renderer? renderer, int property, Vector4 value)
    {
        if (SharedMaterial(renderer) is not { } shared) return;
        if (!shared.Instanced)
        {
            renderer!.OwnMaterial!.Set(property, value);
            return;
        }
        var block = World.State<Scratch>().Block;
        renderer!.Read(block);
        block.Set(property, value);
        renderer.Write(block);
    }

    /// <summary>With the disc that he stands on.</summary>
    static void TurnToStone(Node model)
    {
        foreach (var renderer in model.GetAllDown<Renderer>())
            if (SharedMaterial(renderer) is { Shader.IsTransparent: false }) Set(renderer, Property.DETAIL, new(STATUE_GRAIN, 0, 0, 0));
    }
}
