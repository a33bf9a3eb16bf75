namespace Quarnel.Content.Sounds;

/// <summary>One line of sounds.txt; a layer is an instrument or another sound, with its numbers.</summary>
sealed record SoundLine(string Name, int Versions, float Loudness, Room Room, string[][] Layers)
{
    /// <summary>With versions, names end in _01, _02 and so on.</summary>
    public IEnumerable<(string Name, int Version)> Files => Versions == 0 ? [(Name, 0)]
        : Enumerable.Range(1, Versions).Select(version => ($"{Name}_{version:d2}", version));
}

/// <summary>How the sounds of a group are recorded: echo, channels, and the length of a loop (0 = none).</summary>
sealed record Room(float Wet, float Size, bool IsMono, float Loop);
