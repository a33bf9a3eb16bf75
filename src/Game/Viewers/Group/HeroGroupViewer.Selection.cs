/*
 * Handles touches on the group picture. A press casts a ray to find a stage, outlines its unit and
 * raises onSelect with true; letting go restores the shader and raises it with false.
 */
namespace Quarnel;

public sealed partial class HeroGroupViewer
{
    public delegate void SelectDelegate(bool isSelected, HeroGroupViewerStage stage);

    /// <summary>Which shader stands in for which while a unit is touched.</summary>
    public sealed class ShaderMappingInfo
    {
        public string name = "";
        public Shader? selectedShader;
    }

    public bool selectionEffectEnabled = true;
    public List<ShaderMappingInfo> shaders = [];
    public Vector4 selectedOutlineColor = Vector4.One;

    /// <summary>
    /// While this is set further presses are ignored. FreeAllStages also empties it, but without
    /// raising onSelect.
    /// </summary>
    HeroGroupViewerStage? m_selectedStage;

    public event SelectDelegate? onSelect;

    /// <param name="point">From 0, 0 at the picture's bottom left to 1, 1.</param>
    public void HandleOnPress(bool isPressed, Vector2 point)
    {
        if (!isPressed) Release();
        else if (m_selectedStage == null && Pick(point) is { } stage) Select(stage);
    }

    public void NotifyOnSelect(bool isSelected, HeroGroupViewerStage stage) => onSelect?.Invoke(isSelected, stage);

    HeroGroupViewerStage? Pick(Vector2 point)
    {
        if (camera == null) return null;
        // The ray meets colliders, not renderers, so they must first take on the units' present
        // pose.
        foreach (var stage in m_stageMgr.UsedStages) (stage as HeroGroupViewerStage)?.UpdateCollider();
        var isHit = Physics.Cast(camera.RayAt(point * camera.PixelSize), float.MaxValue, camera.Mask, out var hit);
        return isHit ? hit.Collider.Node.GetUp<HeroGroupViewerStage>() : null;
    }

    void Select(HeroGroupViewerStage stage)
    {
        // Without a material or a mapping for its shader the unit is still selected, just not
        // outlined.
        if (selectionEffectEnabled && stage.MainMaterial is { } material && GetProperSelectedShader(stage.OriginalShader) is { } outlined)
        {
            material.Shader = outlined;
            material.Set(Property.OUTLINE, selectedOutlineColor);
        }
        m_selectedStage = stage;
        NotifyOnSelect(true, stage);
    }

    void Release()
    {
        if (m_selectedStage.OrNone() is not { } stage) return;
        stage.RestoreShader();
        // Emptied before the notice, so a handler already finds nothing selected.
        m_selectedStage = null;
        NotifyOnSelect(false, stage);
    }

    Shader? GetProperSelectedShader(Shader? original) => shaders.Find(mapping => mapping.name == original?.Label)?.selectedShader;
}
