namespace Quarnel.Content.Sounds;

/// <summary>A finished piece of sound in two channels.</summary>
sealed record Recording(float[] Left, float[] Right)
{
    public int Length => Left.Length;
    public float Seconds => Length / (float)Studio.RATE;

    public static Recording Empty(float seconds)
    {
        var length = (int)(seconds * Studio.RATE);
        return new(new float[length], new float[length]);
    }
}
