namespace Quarnel.Ui;

public sealed partial class DrawList
{
    /// <summary>Adds a widget's picture, moved to its pixels and cut at the clip. It joins the last run if that one has room for its textures.</summary>
    internal void Add(Quads picture, Material? material, in Matrix3x2 toPixels, float alpha, ClipArea clip)
    {
        Span<byte> slots = stackalloc byte[TextureSlots.COUNT];
        var quads = picture.Corners;
        var share = (uint)(alpha * 256 + 0.5f);
        var isOpen = false;
        for (var i = 0; i < quads.Length; i += 4)
        {
            var (a, b, c, d) = (At(quads[i], toPixels), At(quads[i + 1], toPixels), At(quads[i + 2], toPixels), At(quads[i + 3], toPixels));
            var (low, high) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
            if (clip.Misses(low, high)) continue;
            if (!isOpen) OpenRun(picture.Textures, material, slots);
            isOpen = true;

            var corners = Take(1);
            quads.Slice(i, 4).CopyTo(corners);
            (corners[0].X, corners[0].Y, corners[1].X, corners[1].Y) = (a.X, a.Y, b.X, b.Y);
            (corners[2].X, corners[2].Y, corners[3].X, corners[3].Y) = (c.X, c.Y, d.X, d.Y);
            var slot = slots[corners[0].Slot];
            foreach (ref var corner in corners)
            {
                corner.Slot = slot;
                if (share < 256) corner.Colour = Colours.Faded(corner.Colour, share);
            }
            if (!clip.Covers(low, high)) CutLast(clip);
        }
    }

    static Vector2 At(in UiCorner corner, in Matrix3x2 toPixels) => Vector2.Transform(new(corner.X, corner.Y), toPixels);

    void CutLast(ClipArea clip)
    {
        Span<UiCorner> whole = stackalloc UiCorner[4];
        Corners[^4..].CopyTo(whole);
        Quads--;
        Last.Count--;
        clip.Add(whole, this);
    }

    /// <summary>Tells for each of the picture's textures where the run has it.</summary>
    void OpenRun(ReadOnlySpan<Texture?> textures, Material? material, Span<byte> slots)
    {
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
