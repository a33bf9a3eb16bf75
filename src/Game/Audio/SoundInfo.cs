namespace Quarnel;

/// <summary>How a sound is played. Its recording is loaded when it is first heard.</summary>
public sealed class SoundInfo
{
    public string name = "";
    public float volume, fadeout, fadein;
    public int pitchVariations;
    public float pitchMin = 1, pitchMax = 1;
    public Sound? clip;
    /// <summary>False once its recording could not be found.</summary>
    public bool exist = true;
    /// <summary>The recording only stands in until the real one's bundle is there.</summary>
    public bool isPlaceholder;
}

/// <summary>A kind of sound source: who is heard first, how far, and in which group of the mixer.</summary>
public sealed class AudioSourceInfo
{
    public string name = "", group = "";
    public int priority;
    public Rolloff rolloff;
    public float maxDistance;
}
