/*
 * Copies widget pictures into the list's shared corner array and groups them into runs. Add moves
 * each quad to pixels, drops it, keeps it or has the clip cut it, and opens or joins a run at the
 * first quad that is seen. Room only lends space behind the counted quads; nothing belongs to the
 * list until Keep raises both Quads and the last run's Count. So a run must exist before Keep, and
 * a lent span must not be used once the array may have grown.
 */
namespace Quarnel.Ui;

public sealed partial class DrawList
{
    /// <summary>Adds a widget's picture, moved to its pixels and cut at the clip. It joins the last run if that one has room for its textures.</summary>
    internal void Add(Quads picture, Material? material, in Matrix3x2 toPixels, float alpha, ClipArea clip)
    {
        if (picture.Count > 1 && IsOutside(picture.Box, toPixels, clip)) return;
        Span<byte> slots = stackalloc byte[TextureSlots.COUNT];
        Span<UiCorner> whole = stackalloc UiCorner[4];
        var quads = picture.Corners;
        // Alpha in 256ths, rounded: 0.5 gives 128 and 1 gives 256, at which Paint leaves the
        // colours alone.
        var share = (uint)(alpha * 256 + 0.5f);
        var room = Room(quads.Length);
        var isOpen = false;
        var used = 0;
        for (var i = 0; i < quads.Length; i += 4)
        {
            var corners = room.Slice(used, 4);
            var (low, high) = Move(quads.Slice(i, 4), corners, toPixels);
            // Without raising used, the next quad overwrites this one's place.
            if (clip.Misses(low, high)) continue;
            if (!isOpen) OpenRun(picture.Textures, material, slots);
            isOpen = true;
            Paint(corners, slots[corners[0].Slot], share);
            used += 4;
            if (clip.Covers(low, high)) continue;

            // The cut pieces go to the same place in the list, so the quad is saved first and
            // those before it are kept, which holds the drawing order. Afterwards Quads may have
            // moved and the array may be another, hence the new room for the quads that remain.
            corners.CopyTo(whole);
            Keep(used - 4);
            clip.Add(whole, this);
            room = Room(quads.Length - i - 4);
            used = 0;
        }
        if (isOpen) Keep(used);
    }

    /// <summary>Most rows of a long list are.</summary>
    static bool IsOutside(Rect box, in Matrix3x2 toPixels, ClipArea clip)
    {
        // Adding only the negative parts of both sides gives the low corner, only the positive
        // ones the high corner, so turned or mirrored boxes work too: a side of -10 moves low and
        // leaves high.
        var corner = Vector2.Transform(new(box.Left, box.Bottom), toPixels);
        var right = box.Width * new Vector2(toPixels.M11, toPixels.M12);
        var up = box.Height * new Vector2(toPixels.M21, toPixels.M22);
        var low = corner + Vector2.Min(right, Vector2.Zero) + Vector2.Min(up, Vector2.Zero);
        var high = corner + Vector2.Max(right, Vector2.Zero) + Vector2.Max(up, Vector2.Zero);
        return clip.Misses(low, high);
    }

    Span<UiCorner> Room(int corners)
    {
        var start = Quads * 4;
        // At least doubles, so that many small requests seldom copy the array.
        if (m_corners.Length < start + corners) Array.Resize(ref m_corners, Math.Max(start + corners, m_corners.Length * 2));
        return m_corners.AsSpan(start, corners);
    }

    void Keep(int corners)
    {
        Quads += corners / 4;
        Last.Count += corners / 4;
    }

    /// <summary>Copies a quad to its place on screen and answers the box round it.</summary>
    static (Vector2 Low, Vector2 High) Move(ReadOnlySpan<UiCorner> quad, Span<UiCorner> to, in Matrix3x2 toPixels)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < 4; i++)
        {
            var at = Vector2.Transform(new(quad[i].X, quad[i].Y), toPixels);
            to[i] = quad[i];
            to[i].X = at.X;
            to[i].Y = at.Y;
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
        }
        return (low, high);
    }

    static void Paint(Span<UiCorner> corners, byte slot, uint share)
    {
        foreach (ref var corner in corners)
        {
            corner.Slot = slot;
            if (share < 256) corner.Colour = Colours.Faded(corner.Colour, share);
        }
    }

    /// <summary>Tells for each of the picture's textures where the run has it.</summary>
    void OpenRun(ReadOnlySpan<Texture?> textures, Material? material, Span<byte> slots)
    {
        // Fits comes last because it writes into the run; a run with a view takes no quads. In the
        // new run below it finds room, as a picture has at most COUNT textures.
        if (m_runs.Count > 0 && ReferenceEquals(Last.Material, material) && Last.View is null && Fits(textures, material, slots)) return;
        Add(new DrawRun { Material = material });
        Fits(textures, material, slots);
    }

    /// <summary>A material of its own reads its picture from the first place.</summary>
    bool Fits(ReadOnlySpan<Texture?> textures, Material? material, Span<byte> slots)
    {
        ref var run = ref Last;
        var places = material is null ? TextureSlots.COUNT : textures.Length;
        for (var i = 0; i < textures.Length; i++)
        {
            byte slot = 0;
            while (slot < places && run.Textures[slot] is { } taken && !ReferenceEquals(taken, textures[i])) slot++;
            if (slot == places) return false;
            run.Textures[slot] = textures[i];
            slots[i] = slot;
        }
        return true;
    }
}
