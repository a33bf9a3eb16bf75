/*
 * Fades a node's materials by their alpha and switches its colliders with them. OnCreated gathers
 * both once; after that FadeIn lets taps through when the fade has ended, while FadeOut shuts them
 * off at once, before it begins.
 */
namespace Quarnel;

/// <summary>Belongs to one of the board's two views, and answers taps only there.</summary>
public class CampaignFadeObject : Component
{
    public float fade_in_time = 0.6f, fade_out_time = 0.3f;
    public Ease fade_in_type = Ease.Linear, fade_out_type = Ease.Linear;

    Material[] m_mat = [];
    List<Collider> m_colliders = [];

    public void FadeIn()
    {
        Tween.Stop(Node);
        // With nothing to fade, the colliders still have to come on, so the end is called
        // directly.
        if (m_mat.Length == 0) OnFadeInEnd();
        else Tween.Value(Node, 0, 1, fade_in_time, OnUpdateFade).Eased(fade_in_type).Then(OnFadeInEnd);
    }

    public void FadeOut(float deadline)
    {
        Tween.Stop(Node);
        EnableColliders(false);
        // The deadline can shorten the fade but not lengthen it: 1 second gives 0.3, and 0 gives
        // 0. It starts from full alpha, even if a fade in was cut short.
        if (m_mat.Length > 0) Tween.Value(Node, 1, 0, Math.Min(deadline, fade_out_time), OnUpdateFade).Eased(fade_out_type);
    }

    protected override void OnCreated()
    {
        m_colliders = Node.GetAll<Collider>();
        // Takes the materials of one renderer; with none the array is empty and just the colliders
        // switch.
        m_mat = [.. Node.GetDown<Renderer>()?.Shared.OfType<Material>() ?? []];
    }

    void OnUpdateFade(float value)
    {
        // W is the alpha; the colour itself is kept.
        foreach (var material in m_mat) material.Set(Property.COLOUR, material.Colour(Property.COLOUR) with { W = value });
    }

    void OnFadeInEnd() => EnableColliders(true);

    void EnableColliders(bool enable)
    {
        foreach (var collider in m_colliders) collider.Enabled = enable;
    }
}

/// <summary>Seen inside a chapter.</summary>
public class CampaignRegionObject : CampaignFadeObject;

/// <summary>Seen with the whole road.</summary>
public class CampaignWorldObject : CampaignFadeObject;
