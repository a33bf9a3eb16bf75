using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content.Vistas;

/// <summary>Light as it fell on each pixel, from the top row on, with one more number beside it.</summary>
sealed class Film(int width, int height)
{
    public int Width => width;
    public int Height => height;
    public Vector4[] Pixels { get; } = new Vector4[width * height];

    /// <summary>Beyond the edge the edge goes on.</summary>
    public Vector4 this[int x, int y] => Pixels[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)];

    public static Film Of(int width, int height, Func<int, int, Vector4> pixel, ParallelOptions? cores = null)
    {
        var film = new Film(width, height);
        Parallel.For(0, height, cores ?? new() { MaxDegreeOfParallelism = 1 }, y =>
        {
            for (var x = 0; x < width; x++) film.Pixels[y * width + x] = pixel(x, y);
        });
        return film;
    }

    /// <summary>Half as wide and high, and a little softer.</summary>
    public Film Halved()
    {
        var half = Of(width / 2, height / 2, (x, y) => (this[x * 2, y * 2] + this[x * 2 + 1, y * 2] + this[x * 2, y * 2 + 1] + this[x * 2 + 1, y * 2 + 1]) / 4);
        return half.Smeared(1, 0).Smeared(0, 1);
    }

    /// <summary>Between pixels; both ways run from 0 to 1.</summary>
    public Vector4 At(Vector2 place)
    {
        float x = place.X * width - .5f, y = place.Y * height - .5f;
        int left = (int)Floor(x), top = (int)Floor(y);
        return Vector4.Lerp(Vector4.Lerp(this[left, top], this[left + 1, top], x - left), Vector4.Lerp(this[left, top + 1], this[left + 1, top + 1], x - left), y - top);
    }

    public Texture Print()
    {
        var bytes = new byte[Pixels.Length * 4];
        for (var i = 0; i < bytes.Length; i++) bytes[i] = (byte)Math.Clamp(Pixels[i / 4][i % 4] * 255 + .5f, 0, 255);
        return new(width, height, TextureFormat.Rgba8, bytes);
    }

    /// <summary>Light becomes colour; bright places run out softly.</summary>
    public static Vector3 Developed(Vector3 light)
    {
        light = light * (light * 2.51f + new Vector3(.03f)) / (light * (light * 2.43f + new Vector3(.59f)) + new Vector3(.14f));
        return new(Pow(light.X, 1 / 2.2f), Pow(light.Y, 1 / 2.2f), Pow(light.Z, 1 / 2.2f));
    }

    /// <summary>The light that becomes this colour.</summary>
    public static Vector3 Undeveloped(Vector3 colour)
    {
        var shown = Studio.Linear(colour);
        Vector3 a = new Vector3(2.51f) - shown * 2.43f, b = new Vector3(.03f) - shown * .59f;
        return (Vector3.SquareRoot(b * b + a * shown * .56f) - b) / (a * 2);
    }

    Film Smeared(int right, int down) => Of(width, height, (x, y) => (this[x - right, y - down] + this[x, y] * 2 + this[x + right, y + down]) / 4);
}
