/*
 * Stores animation clips and skeletons as plain runs of values, read back in the order written.
 * The clip's event list is written and read by helpers that BakedMotionFormat uses too, so a
 * change to their layout changes both formats.
 */
namespace Quarnel.Engine;

sealed class ClipFormat() : AssetFormat<AnimationClip>("clip")
{
    /// <summary>
    /// Bulk assets are the ones that UnpackAhead loads on another thread.
    /// </summary>
    internal override bool IsBulk => true;

    protected override void Write(AnimationClip clip, AssetWriter to)
    {
        to.Write(clip.Length);
        to.Write(clip.Loops);
        to.WriteAll<BonePose>(clip.Poses);
        WriteEvents(clip.Events, to);
    }

    protected override AnimationClip Read(AssetReader from) => new(from.ReadSingle(), from.ReadBoolean())
    {
        Poses = from.ReadAll<BonePose>(), Events = ReadEvents(from),
    };

    internal static void WriteEvents(ClipEvent[] events, AssetWriter to)
    {
        to.Write(events.Length);
        foreach (var (time, name, text) in events)
        {
            to.Write(time);
            to.Write(name);
            // The flag tells null from an empty text. A text follows in both cases, and ReadEvents
            // must read it even when the flag is false, or the next event would begin too early.
            to.Write(text is not null);
            to.Write(text ?? "");
        }
    }

    internal static ClipEvent[] ReadEvents(AssetReader from)
    {
        var events = new ClipEvent[from.ReadCount()];
        for (var i = 0; i < events.Length; i++)
        {
            var time = from.ReadSingle();
            var name = from.ReadString();
            var hasText = from.ReadBoolean();
            var text = from.ReadString();
            events[i] = new(time, name, hasText ? text : null);
        }
        return events;
    }
}

sealed class SkeletonFormat() : AssetFormat<Skeleton>("skeleton")
{
    protected override void Write(Skeleton skeleton, AssetWriter to)
    {
        to.WriteAll(skeleton.Bones);
        to.WriteAll<int>(skeleton.Parents);
        to.WriteAll<BonePose>(skeleton.Rest);
    }

    protected override Skeleton Read(AssetReader from) => new(from.ReadTexts(), from.ReadAll<int>(), from.ReadAll<BonePose>());
}
