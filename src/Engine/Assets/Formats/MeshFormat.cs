namespace Quarnel.Engine;

sealed class MeshFormat() : AssetFormat<Mesh>("mesh")
{
    protected override void Write(Mesh mesh, AssetWriter to)
    {
        to.WriteAll<Corner>(mesh.Corners);
        to.WriteAll<ushort>(mesh.Indices);
        to.WriteAll(mesh.Bones);
        to.WriteName(mesh.Motion);
    }

    protected override Mesh Read(AssetReader from) =>
        new(from.ReadAll<Corner>(), from.ReadAll<ushort>()) { Bones = from.ReadTexts(), Motion = from.ReadNamed<BakedMotion>() };
}

sealed class BakedMotionFormat() : AssetFormat<BakedMotion>("motion")
{
    protected override void Write(BakedMotion motion, AssetWriter to)
    {
        to.Write(motion.Corners);
        to.Write(motion.Frames);
        to.Write(motion.FrameRate);
        to.WriteAll<Bounds>([motion.Bounds]);
        to.WriteAll<byte>(motion.Texture.Pixels);
    }

    protected override BakedMotion Read(AssetReader from) =>
        new(from.ReadInt32(), from.ReadInt32(), from.ReadSingle(), from.ReadAll<Bounds>()[0], from.ReadAll<byte>());
}
