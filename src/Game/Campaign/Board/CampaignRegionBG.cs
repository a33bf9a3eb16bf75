/*
 * Shows and hides a chapter's scenery, by a plain switch for Simple and by a fade for Fade. Init
 * comes first, since it finds the renderer and notes the full height. OpenRegionBG and
 * CloseRegionBG then call Prepare, which puts the materials on if they are off, and FadeTo, which
 * moves colour and height together under a transparent shader. TweenRegionEnd settles the outcome.
 */
namespace Quarnel;

public enum CampaignRegionBgType { Simple, Fade }

/// <summary>What stands in a chapter only while it is in view. It grows out of the board as it fades in.</summary>
public sealed class CampaignRegionBG : Component
{
    /// <summary>
    /// A closing fade ends here and not at 0, which leaves the height at a hundredth of m_orgY.
    /// </summary>
    const float FADED = 0.01f;

    sealed class Shared { public Shader? s_opaque, s_transparent; }

    public Renderer renderer = null!;

    /// <summary>A name for each of its materials.</summary>
    public string[] material_path = [];
    public CampaignRegionBgType type;
    public float fade_enter_time = 1, fade_exit_time = 0.3f;

    /// <summary>
    /// endInative asks TweenRegionEnd to switch the renderer's node off; active says that the
    /// materials are on.
    /// </summary>
    bool endInative, active;
    int m_opaqueMaterialIndex;
    float m_orgY = 1;

    static Shared S => World.State<Shared>();

    static Shader Opaque => S.s_opaque ??= new(Shader.PLACE);

    static Shader Transparent => S.s_transparent ??= new(Shader.CLEAR_PLACE) { IsTransparent = true };

    public void Init()
    {
        if ((renderer.OrNone() ?? Node.Get<Renderer>()) is not { } found)
        {
            Node.Destroy(this);
            return;
        }
        renderer = found;
        m_orgY = Node.LocalScale.Y;
    }

    public void EnableMaterial()
    {
        active = true;
        if (material_path.Length > 0) renderer.Shared = [.. material_path.Select(static name => BoardProps.Paint(name))];
    }

    /// <summary>
    /// Clearing the flag makes the next Prepare put the materials on again and start them unseen.
    /// </summary>
    public void DisableMaterial()
    {
        active = false;
        renderer.Shared = [];
    }

    public void OpenRegionBG(bool immediately)
    {
        Prepare();
        renderer.Node.Active = true;
        if (type == CampaignRegionBgType.Simple) return;
        // Cleared before FadeTo, because at time 0 TweenRegionEnd runs inside that call and would
        // hide what was just opened.
        endInative = false;
        FadeTo(1, immediately ? 0 : fade_enter_time);
    }

    public void CloseRegionBG(bool instant)
    {
        Prepare();
        if (type == CampaignRegionBgType.Simple)
        {
            renderer.Node.Active = false;
            return;
        }
        endInative = true;
        FadeTo(FADED, instant ? 0 : fade_exit_time);
    }

    void Prepare()
    {
        // With the materials already on, their alpha is left alone, so a fade that turns round
        // goes on from where it stands.
        if (active) return;
        EnableMaterial();
        if (type != CampaignRegionBgType.Fade) return;
        foreach (var (index, material) in renderer.Shared.Index())
        {
            if (material is null) continue;
            // Noted before the next line replaces the shader; afterwards nothing would tell which
            // material was opaque.
            if (material.Shader.Label == Opaque.Label) m_opaqueMaterialIndex = index;
            material.Shader = Transparent;
            material.Set(Property.COLOUR, material.Colour(Property.COLOUR) with { W = 0 });
        }
    }

    void FadeTo(float alpha, float time)
    {
        if (material_path.Length == 0 || renderer.Shared is not [{ } first, ..]) return;
        // The last fade may have left one material opaque, and its alpha would not show.
        foreach (var material in renderer.Shared) material?.Shader = Transparent;
        // The first material's colour stands for the whole set, since TweenRegionBgUpdate writes
        // one colour to them all.
        var now = first.Colour(Property.COLOUR);
        var to = now with { W = alpha };
        // An older fade has to stop before the new one, or both would write colour and height.
        Tween.Stop(Node);
        if (time <= 0)
        {
            TweenRegionBgUpdate(to);
            TweenRegionBgScaleUpdate(alpha);
            TweenRegionEnd();
            return;
        }
        Tween.Value(Node, now.W, alpha, time, TweenRegionBgScaleUpdate).Eased(Ease.CubicInOut);
        Tween.Colour(Node, now, to, time, TweenRegionBgUpdate).Eased(Ease.Linear).Then(TweenRegionEnd);
    }

    void TweenRegionBgUpdate(Vector4 colour)
    {
        foreach (var material in renderer.Shared) material?.Set(Property.COLOUR, colour);
    }

    /// <summary>
    /// Alpha doubles as the share of the height: at 0.5 an m_orgY of 2 gives 1.
    /// </summary>
    void TweenRegionBgScaleUpdate(float value) => Node.LocalScale = Node.LocalScale with { Y = m_orgY * value };

    void TweenRegionEnd()
    {
        if (endInative) renderer.Node.Active = false;
        endInative = false;
        renderer.Shared.ElementAtOrDefault(m_opaqueMaterialIndex)?.Shader = Opaque;
    }
}
