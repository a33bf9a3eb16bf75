/*
 * Queues texts and hands them one at a time to the base class, which shows them. OnFrame takes the
 * next one when this unit's pause is over and no other unit has printed in this frame; OnLateFrame
 * opens the way for the next frame. Create supplies the entry a text is shown with, either a used
 * one made ready again or a new one with its sprite and icons.
 */
namespace Quarnel;

/// <summary>Lets numbers and words rise over a unit, one after the other: never two of its own within a moment, never two of all in one frame.</summary>
public sealed class QHUDText : HudText
{
    const float RESTRAIN_SCALE = 3;

    /// <summary>
    /// One counter for all units of a world, which is what keeps two of them from printing in one
    /// frame.
    /// </summary>
    sealed class Shared { public int s_frameThrottle; }

    /// <summary>A text that waits.</summary>
    public sealed record TextEntry(object obj, Vector4 color, float stayDuration, string? icon, string? restrainIcon, bool buffIcon);

    public Vector2 effectDistance = new(5, 4);
    public float m_queueTime = 0.2f;
    public int spriteSize = 30;
    public bool useIcon;
    public Material? iconMaterial;
    public float iconSizeScale = 0.8f;      // of the letters
    public Atlas? atlas;

    readonly Queue<TextEntry> m_queuedEntries = [];
    /// <summary>
    /// Begins at 0, so the first text too waits for m_queueTime.
    /// </summary>
    float m_timeSinceLastPrint;

    /// <summary>No text waits; some may still show.</summary>
    public bool IsEmpty => m_queuedEntries.Count == 0;

    static Shared S => World.State<Shared>();

    public void Enqueue(object obj, Vector4 c, float stayDuration, string? icon, string? inRestrainIcon, bool isBuffIcon) =>
        m_queuedEntries.Enqueue(new(obj, c, stayDuration, icon, inRestrainIcon, isBuffIcon));

    protected override void OnFrame()
    {
        base.OnFrame();
        m_timeSinceLastPrint += Clock.Delta;
        // TryDequeue stands last so that a text leaves the queue only when it may be shown. One
        // held back by another unit keeps its place and tries again next frame.
        if (m_timeSinceLastPrint < m_queueTime || S.s_frameThrottle > 0 || !m_queuedEntries.TryDequeue(out var next)) return;
        Add(next.obj, next.color, next.stayDuration, next.icon, next.restrainIcon, next.buffIcon);
        m_timeSinceLastPrint = 0;
        S.s_frameThrottle++;
    }

    /// <summary>
    /// Belongs in the late frame: reset in OnFrame, the counter would let a second unit print in
    /// the same frame.
    /// </summary>
    protected override void OnLateFrame() => S.s_frameThrottle = 0;

    protected override HudEntry Create()
    {
        if (Spare.Count > 0)
        {
            var used = base.Create();
            used.Label.FontSize = FontSize;
            used.Label.Depth = Widgets.NextDepth(Node);
            // The last text may have left its icons showing.
            Hide(used.Icon);
            Hide(used.RestrainIcon);
            return used;
        }
        // Read before base.Create, so the sprite's number doesn't depend on what that call does to
        // the counter.
        var number = Counter;
        var entry = base.Create();
        entry.Label.Effect = entry.Label.Effect with { Distance = effectDistance };
        entry.Sprite = MakeSprite(number);
        if (useIcon) entry.Icon = MakeIcon(entry.Label, iconSizeScale);
        // Three times the usual icon: letters of 22 at 0.8 give 17.6, rounded up to 18, and here
        // 52.8, so 53. Without the setting RestrainIcon stays null.
        if (GameCore.Configuration.GetBool("RestrainIconInCombat", false)) entry.RestrainIcon = MakeIcon(entry.Label, iconSizeScale * RESTRAIN_SCALE);
        return entry;
    }

    protected override void ShowImage(Widget on, string name) => UIUtility.SetImage(on.Node, name);

    Sprite MakeSprite(int number)
    {
        var sprite = new Node($"Sprite_{number}", Node) { Layer = Node.Layer }.Add<Sprite>();
        // Without an atlas of its own it takes the first one known, or none if there are none.
        sprite.Atlas = atlas ?? Atlases.All.FirstOrDefault();
        sprite.Width = spriteSize;
        sprite.Height = spriteSize;
        sprite.Depth = int.MaxValue;
        return sprite;
    }

    Picture MakeIcon(Label beside, float scale)
    {
        // Hangs under the label, so it moves with it, and starts hidden.
        var icon = new Node("icon", beside.Node) { Layer = Node.Layer, Active = false }.Add<Picture>();
        icon.Width = icon.Height = (int)MathF.Ceiling(FontSize * scale);
        (icon.Material, icon.Depth) = (iconMaterial, beside.Depth);
        return icon;
    }

    static void Hide(Picture? icon)
    {
        icon.Show(false);
    }
}
