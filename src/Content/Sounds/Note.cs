namespace Quarnel.Content.Sounds;

/// <summary>A note: pitch, length in seconds, and the factor that its pitch reaches at the end.</summary>
readonly record struct Note(float Hz, float Length, float Bend, int Seed)
{
    public float At(float t) => Hz * MathF.Pow(Bend, MathF.Min(1, t / MathF.Max(Length, .001f)));
}
