namespace Quarnel.Desktop;

/// <summary>How the key light sees the part of the scene in which shadows may show.</summary>
readonly record struct SunView(Matrix4x4 View, float Texel, float Bias)
{
    const float BIAS = .05f;    // metres

    /// <summary>Light that casts no shadows.</summary>
    public static SunView None => new(Matrix4x4.Identity, 0, 0);

    public static SunView Fit(Camera camera, Vector3 lightFrom, Bounds casters, float distance, int size)
    {
        var turn = Towards(-Vector3.Normalize(lightFrom));
        var seen = Slice(camera, Gap(camera.Node.Position, casters) + distance, turn);
        var things = casters.Through(turn);
        var low = Vector3.Max(seen.Low, things.Low);
        var high = Vector3.Min(seen.High, things.High);
        if (low.X >= high.X || low.Y >= high.Y) return None;

        // Whole steps, so that shadows don't crawl while the camera moves.
        var side = MathF.Pow(1.25f, MathF.Ceiling(MathF.Log(Math.Max(high.X - low.X, high.Y - low.Y), 1.25f)));
        var texel = side / size;
        var centre = new Vector2(low.X + high.X, low.Y + high.Y) / 2;
        centre = new(MathF.Round(centre.X / texel) * texel, MathF.Round(centre.Y / texel) * texel);
        var (near, far) = (things.Low.Z - 1, Math.Max(seen.High.Z, things.Low.Z) + 1);
        var flat = new Matrix4x4(
            2 / side, 0, 0, 0,
            0, 2 / side, 0, 0,
            0, 0, 2 / (far - near), 0,
            -2 * centre.X / side, -2 * centre.Y / side, -(far + near) / (far - near), 1);
        return new(turn * flat, 1f / size, BIAS / (far - near));
    }

    /// <summary>The empty way from a camera that stands far off does not count.</summary>
    static float Gap(Vector3 eye, in Bounds casters) => casters.IsNone ? 0 : Vector3.Distance(eye, Vector3.Clamp(eye, casters.Low, casters.High));

    /// <summary>The camera's view up to this distance, boxed in the light's axes.</summary>
    static Bounds Slice(Camera camera, float distance, in Matrix4x4 turn)
    {
        Matrix4x4.Invert(camera.View, out var back);
        var box = Bounds.None;
        var far = Math.Min(distance, camera.Far);
        for (var i = 0; i < 8; i++)
        {
            var ahead = i < 4 ? camera.Near : far;
            var tall = camera.HalfHeightAt(ahead);
            var corner = new Vector3((i & 1) == 0 ? -tall * camera.Aspect : tall * camera.Aspect, (i & 2) == 0 ? -tall : tall, ahead);
            box = box.With(Vector3.Transform(Vector3.Transform(corner, back), turn));
        }
        return box;
    }

    static Matrix4x4 Towards(Vector3 ahead)
    {
        var right = Vector3.Normalize(Vector3.Cross(MathF.Abs(ahead.Y) > .99f ? Vector3.UnitZ : Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, right);
        return new(right.X, up.X, ahead.X, 0, right.Y, up.Y, ahead.Y, 0, right.Z, up.Z, ahead.Z, 0, 0, 0, 0, 1);
    }
}
