/*
 * Animates one material property over time on the node that holds the renderer. Begin adds or
 * reuses the component and calls Trigger, which notes the original value; OnFrame then writes the
 * curve's value until the time is up and destroys the component, and its destruction puts the
 * original back.
 */
namespace Quarnel;

/// <summary>Leads one number of a part's material along a curve, puts it back, and goes.</summary>
public sealed class MaterialPropertyAnimation : Component
{
    public string property = "_Brightness";
    /// <summary>Values at even steps of the time.</summary>
    public float[] curve = [];
    public float duration = 1;

    float m_beginTime;
    Material? m_mat;
    int m_propertyId;
    float? m_originalValue;

    public static void Begin(Node part, string property, float duration, float[] curve)
    {
        if (part.Get<Renderer>() is null)
        {
            Log.Warn($"Render not exist on \"{part.Name}\".");
            return;
        }
        var animation = part.GetOrAdd<MaterialPropertyAnimation>();
        animation.duration = duration;
        animation.property = property;
        animation.curve = curve;
        animation.Trigger();
    }

    public void Trigger()
    {
        Restore();      // or the value in the middle of the last run would pass for the original
        m_beginTime = Clock.Now;
        m_mat = Node.Get<Renderer>()?.OwnMaterial;
        m_propertyId = Material.IdOf(property);
        // A material without the property leaves no original, so Restore has nothing to write.
        if (m_mat?.Has(m_propertyId) == true) m_originalValue = m_mat.Number(m_propertyId);
    }

    public void SetProperty(float value) => m_mat?.Set(m_propertyId, value);

    protected override void OnCreated()
    {
        if (Node.Get<Renderer>() is not null) return;
        Log.Warn($"Render not exist on\"{Node.Name}\".");
        Node.Destroy(this);
    }

    protected override void OnFrame()
    {
        // A duration of zero or less counts as finished: the last value is written and the
        // component goes in the same frame.
        var share = duration > 0 ? Math.Min((Clock.Now - m_beginTime) / duration, 1) : 1;
        if (curve.Length > 0) SetProperty(ValueAt(share));
        if (share >= 1) Node.DestroyNow(this);
    }

    protected override void OnDestroyed() => Restore();

    float ValueAt(float share)
    {
        // With three values and a share of 0.75, at is 1.5: halfway between the second and the
        // third. At share 1, before is already the last index, and Math.Min keeps the next one
        // inside the array.
        var at = share * (curve.Length - 1);
        var before = (int)at;
        return float.Lerp(curve[before], curve[Math.Min(before + 1, curve.Length - 1)], at - before);
    }

    /// <summary>
    /// Writes through the material and id of the last run, so Trigger must call it before it
    /// replaces them.
    /// </summary>
    void Restore()
    {
        if (m_originalValue is { } original) SetProperty(original);
        m_originalValue = null;
    }
}
