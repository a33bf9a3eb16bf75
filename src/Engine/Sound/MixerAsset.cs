namespace Quarnel.Engine;

/// <summary>Sources that are turned up and down together.</summary>
public sealed class MixerGroup(string name, MixerGroup? parent = null)
{
    public string Name { get; } = name;
    public MixerGroup? Parent { get; } = parent;
    public float Volume { get; set; } = 1;

    /// <summary>With the groups above it.</summary>
    public float FullVolume => Volume * (Parent?.FullVolume ?? 1);
}

/// <summary>Volumes of the groups by name, for one part of the game. A group that is not named gets 1.</summary>
public sealed class MixerSnapshot(string name, Dictionary<string, float> volumes)
{
    public string Name { get; } = name;
    public Dictionary<string, float> Volumes { get; } = volumes;
}

/// <summary>The groups of a game and what they are set to.</summary>
public sealed class MixerAsset(MixerGroup[] groups, params MixerSnapshot[] snapshots) : Asset
{
    public MixerGroup[] Groups { get; } = groups;
    public MixerSnapshot[] Snapshots { get; } = snapshots;

    public MixerGroup[] FindGroups(string name) => [.. Groups.Where(group => group.Name == name)];
    public MixerSnapshot? FindSnapshot(string name) => Snapshots.FirstOrDefault(snapshot => snapshot.Name == name);

    /// <summary>Leads all groups to a snapshot's volumes within so many real seconds.</summary>
    public void Reach(MixerSnapshot snapshot, float seconds)
    {
        foreach (var group in Groups) World.State<Sounds>().Fade(group, snapshot.Volumes.GetValueOrDefault(group.Name, 1), seconds);
    }
}
