/*
 * Stores meshes, baked motions and mesh animations. Corners, indices and pixels go in as whole
 * arrays, while links from one asset to another go in as names that ReadNamed resolves.
 * Constructor arguments and initializers read straight from the stream, so their order in the code
 * is the order of the bytes.
 */
namespace Quarnel.Engine;

sealed class MeshFormat() : AssetFormat<Mesh>("mesh")
{
    /// <summary>
    /// Lets UnpackAhead load meshes on another thread, where it also asks for their Bounds.
    /// </summary>
    internal override bool IsBulk => true;

    protected override void Write(Mesh mesh, AssetWriter to)
    {
        to.WriteAll<Corner>(mesh.Corners);
        to.WriteAll<ushort>(mesh.Indices);
        to.WriteAll(mesh.Bones);
        to.WriteName(mesh.Motion);
        to.WriteName(mesh.Lighter);
        to.Write(mesh.LighterBelow);
    }

    /// <summary>
    /// IsOnlyShown isn't stored: every mesh read here gets it, whatever it had when it was written.
    /// </summary>
    protected override Mesh Read(AssetReader from) => new(from.ReadAll<Corner>(), from.ReadAll<ushort>())
    {
        Bones = from.ReadTexts(), Motion = from.ReadNamed<BakedMotion>(), Lighter = from.ReadNamed<Mesh>(), LighterBelow = from.ReadSingle(), IsOnlyShown = true,
    };
}

sealed class BakedMotionFormat() : AssetFormat<BakedMotion>("motion")
{
    internal override bool IsBulk => true;

    protected override void Write(BakedMotion motion, AssetWriter to)
    {
        to.Write(motion.Corners);
        to.Write(motion.Frames);
        to.Write(motion.FrameRate);
        // Written as an array of one, which is why Read takes element 0.
        to.WriteAll<Bounds>([motion.Bounds]);
        to.WriteAll<byte>(motion.Texture.Pixels);
        to.Write(motion.Clips.Length);
        foreach (var clip in motion.Clips)
        {
            to.Write(clip.Name);
            to.Write(clip.Begin);
            to.Write(clip.End);
            to.Write(clip.Loops);
            ClipFormat.WriteEvents(clip.Events, to);
        }
    }

    protected override BakedMotion Read(AssetReader from) =>
        new(from.ReadInt32(), from.ReadInt32(), from.ReadSingle(), from.ReadAll<Bounds>()[0], from.ReadAll<byte>()) { Clips = ReadClips(from) };

    /// <summary>
    /// Each clip reads its name, begin, end, loop flag and events in turn, just as the loop in
    /// Write puts them.
    /// </summary>
    static BakedClip[] ReadClips(AssetReader from)
    {
        var clips = new BakedClip[from.ReadCount()];
        for (var i = 0; i < clips.Length; i++)
            clips[i] = new(from.ReadString(), from.ReadSingle(), from.ReadSingle(), from.ReadBoolean(), ClipFormat.ReadEvents(from));
        return clips;
    }
}

sealed class MeshAnimationFormat() : AssetFormat<MeshAnimation>("frames")
{
    protected override void Write(MeshAnimation animation, AssetWriter to)
    {
        to.WriteName(animation.Body);
        to.Write(animation.Clip.Name);
        to.Write(animation.PlaybackSpeed);
        to.Write((byte)animation.Wrap);
    }

    /// <summary>
    /// The mesh is required, so a missing one fails the asset. The clip is stored by its name
    /// alone, which goes to the constructor together with the mesh.
    /// </summary>
    protected override MeshAnimation Read(AssetReader from) =>
        new(from.ReadNamed<Mesh>() ?? throw new InvalidDataException("An animation has lost its mesh."), from.ReadString())
        {
            PlaybackSpeed = from.ReadSingle(), Wrap = (WrapMode)from.ReadByte(),
        };
}
