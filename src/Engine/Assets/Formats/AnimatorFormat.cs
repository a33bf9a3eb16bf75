/*
 * Turns animators and animator overrides into an asset's bytes and back. The bytes carry no field
 * names, so each Read must take values in exactly the order in which its Write put them. Layers
 * hold states, states hold ways and ways hold conditions; at each level the generic Write and Read
 * handle a count followed by the items. Clips are stored by name and looked up on reading, through
 * code that both formats share.
 */
namespace Quarnel.Engine;

/// <summary>States and ways of an animator. Hooks are code: whoever needs them builds the asset in code.</summary>
sealed class AnimatorFormat() : AssetFormat<AnimatorAsset>("animator")
{
    protected override void Write(AnimatorAsset animator, AssetWriter to)
    {
        WriteClips(animator, to);
        Write(animator.Layers, to, layer =>
        {
            Write(layer.States, to, state => WriteState(state, to));
            Write(layer.FromAny, to, way => WriteWay(way, to));
            to.Write(layer.Weight);
            to.WriteAll(layer.Bones);
        });
    }

    protected override AnimatorAsset Read(AssetReader from)
    {
        // Clips come first in the bytes, so they are read before there is an animator to put them
        // into.
        var clips = ReadClips(from);
        // States are a constructor argument and so are read before FromAny, Weight and Bones,
        // which the initializer takes in textual order; swapping any of them would misread all
        // that follows.
        var animator = new AnimatorAsset
        {
            Layers = Read(from, () => new AnimatorLayer(Read(from, () => ReadState(from)))
            {
                FromAny = Read(from, () => ReadWay(from)), Weight = from.ReadSingle(), Bones = from.ReadTexts(),
            }),
        };
        foreach (var (name, clip) in clips) animator.Clips[name] = clip;
        return animator;
    }

    internal static void WriteClips(AnimatorAsset animator, AssetWriter to) => Write([.. animator.Clips], to, clip =>
    {
        to.Write(clip.Key);
        to.WriteName(clip.Value);
    });

    /// <summary>
    /// An entry whose clip isn't found is dropped only after its name and reference were read, so
    /// the next entry still begins at the right byte.
    /// </summary>
    internal static (string Name, AnimationClip Clip)[] ReadClips(AssetReader from) =>
        [.. Read(from, () => (Name: from.ReadString(), Clip: from.ReadNamed<AnimationClip>()!)).Where(entry => entry.Clip is not null)];

    static void WriteState(AnimatorState state, AssetWriter to)
    {
        if (state.Hooks.Length > 0) throw new InvalidOperationException($"The animator state \"{state.Name}\" has hooks, which no file can hold.");
        to.Write(state.Name);
        to.Write(state.Clip);
        Write(state.Ways, to, way => WriteWay(way, to));
        to.Write(state.Speed);
        // Null is written as an empty text, which ReadState turns back into null.
        to.Write(state.SpeedBy ?? "");
    }

    static AnimatorState ReadState(AssetReader from) => new(from.ReadString(), from.ReadString(), Read(from, () => ReadWay(from)))
    {
        Speed = from.ReadSingle(), SpeedBy = from.ReadString() is { Length: > 0 } name ? name : null,
    };

    static void WriteWay(AnimatorWay way, AssetWriter to)
    {
        to.Write(way.To);
        Write(way.When, to, condition =>
        {
            to.Write(condition.Parameter);
            // Stored as the enum's number, so renumbering AnimatorTest would change the meaning of
            // bundles already packed.
            to.Write((byte)condition.Test);
            to.Write(condition.Value);
        });
        to.Write(way.After);
        to.Write(way.Fade);
        to.Write(way.ToItself);
    }

    static AnimatorWay ReadWay(AssetReader from) =>
        new(from.ReadString(), Read(from, () => new AnimatorCondition(from.ReadString(), (AnimatorTest)from.ReadByte(), from.ReadSingle())))
        {
            After = from.ReadSingle(), Fade = from.ReadSingle(), ToItself = from.ReadBoolean(),
        };

    static void Write<T>(T[] items, AssetWriter to, Action<T> write)
    {
        to.Write(items.Length);
        foreach (var item in items) write(item);
    }

    static T[] Read<T>(AssetReader from, Func<T> read)
    {
        var items = new T[from.ReadCount()];
        for (var i = 0; i < items.Length; i++) items[i] = read();
        return items;
    }
}

sealed class AnimatorOverrideFormat() : AssetFormat<AnimatorOverride>("animator override")
{
    protected override void Write(AnimatorOverride animator, AssetWriter to)
    {
        to.WriteName(animator.Source);
        AnimatorFormat.WriteClips(animator, to);
    }

    protected override AnimatorOverride Read(AssetReader from)
    {
        // The constructor needs the source, so a missing one fails the whole asset, while a
        // missing clip is merely left out.
        var source = from.ReadNamed<AnimatorAsset>() ?? throw new InvalidDataException("An animator override lacks its source.");
        var animator = new AnimatorOverride(source);
        foreach (var (name, clip) in AnimatorFormat.ReadClips(from)) animator.Clips[name] = clip;
        return animator;
    }
}
