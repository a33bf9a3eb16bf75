/*
 * Packs assets into the bytes of a bundle and reads them back, to check that values and references
 * survive, that damage is refused and that fetched bundles are cached and freed. Pack turns each
 * asset into its packed form and joins them; Load finds one by name and type and gives the same
 * object again while it is held. Tests that fetch replace World.Http by a function and need a Step
 * before the call is done.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>
/// Its public fields cover different kinds of value that must survive packing: a reference to
/// another asset, a number, a list of rows and an enum.
/// </summary>
public sealed class EffectData : DataAsset
{
    public Texture? picture;
    public float length = 1;
    public List<Row> rows = [];
    public Phase phase;
}

public sealed class BundleTests : WorldTest
{
    static readonly Vector3 PLACE = new(1, 2, 3);

    static byte[] Pack(params EngineObject[] assets) => BundleWriter.Pack(assets.Select(AssetFormat.Pack));

    [Fact]
    public void Every_format_gives_back_what_was_packed()
    {
        var picture = new Texture(2, 1, pixels: [1, 2, 3, 4, 5, 6, 7, 8]) { Name = "picture", Repeats = true };
        var material = new Material(new Shader(Shader.UNLIT) { IsTransparent = true }) { Name = "paint" };
        material.Set(Material.IdOf("_Own"), new Vector4(1, 2, 3, 4));
        material.Set(Property.PICTURE, picture);
        var mesh = new Mesh([new() { Place = PLACE }], [0, 0, 0]) { Name = "mesh", Bones = ["hip"] };
        var clip = new AnimationClip(2, loops: true) { Name = "clip", Events = [new(1, "OnHit", "x"), new(0.5f, "OnStep")], Poses = [new(Quaternion.Identity, PLACE)] };
        var animator = new AnimatorAsset
        {
            Name = "animator",
            Layers = [new(new AnimatorState("Idle", "idle", new AnimatorWay("Run", new AnimatorCondition("speed", AnimatorTest.Above, 2)) { Fade = 0.5f }) { Speed = 3 }) { Weight = 0.5f }],
            Clips = { ["idle"] = clip },
        };
        var sparks = new ParticleAsset(3, true, new ParticleBurst { Count = 9, Size = (1, 2), Colour = (Vector4.One, Vector4.Zero) }) { Name = "sparks", Material = material };
        var effect = new EffectData { Name = "effect", picture = picture, length = 2, phase = Phase.Calls, rows = [new() { name = "r", numbers = [3] }] };
        var sound = new Sound([1, -2, 3, -4], channels: 2) { Name = "sound" };
        var bundle = new Bundle("all", Pack(picture, material, mesh, clip, animator, sparks, effect, sound, new TextAsset("text") { Name = "text" }));

        Assert.Equal(9, bundle.Names.Count);
        var paint = bundle.Load<Material>("paint")!;
        Assert.Equal(new Vector4(1, 2, 3, 4), paint.Colour(Material.IdOf("_Own")));
        // The material's reference must lead to the very object that Load gives for the name, not
        // to a second copy.
        Assert.Same(bundle.Load<Texture>("picture"), paint.Picture(Property.PICTURE));
        Assert.Equal(picture.Pixels, paint.Picture(Property.PICTURE)!.Pixels);
        Assert.True(paint.Shader is { Label: Shader.UNLIT, IsTransparent: true });
        Assert.Equal((PLACE, "hip"), (bundle.Load<Mesh>("mesh")!.Corners[0].Place, bundle.Load<Mesh>("mesh")!.Bones[0]));
        Assert.Equal(clip.Events, bundle.Load<AnimationClip>("clip")!.Events);
        Assert.Equal(clip.Poses, bundle.Load<AnimationClip>("clip")!.Poses);
        var state = bundle.Load<AnimatorAsset>("animator")!.Layers[0].States[0];
        Assert.Equal(("Idle", 3, 0.5f, new AnimatorCondition("speed", AnimatorTest.Above, 2)), (state.Name, state.Speed, state.Ways[0].Fade, state.Ways[0].When[0]));
        // The clip in the animator's table is a reference as well, so it too must be the shared
        // object.
        Assert.Same(bundle.Load<AnimationClip>("clip"), bundle.Load<AnimatorAsset>("animator")!.Clip("idle"));
        Assert.Equal(sparks.Bursts[0], bundle.Load<ParticleAsset>("sparks")!.Bursts[0]);
        Assert.Equal((2, Phase.Calls, 3), (bundle.Load<EffectData>("effect")!.length, bundle.Load<EffectData>("effect")!.phase, bundle.Load<EffectData>("effect")!.rows[0].numbers[0]));
        // Four samples in two channels make two frames.
        Assert.Equal((2, 2), (bundle.Load<Sound>("sound")!.Frames, bundle.Load<Sound>("sound")!.Channels));
        Assert.Equal("text", bundle.Load<TextAsset>("text")!.Text);
        // The name exists but belongs to a text; a wrong type gives null and no exception.
        Assert.Null(bundle.Load<Mesh>("text"));
    }

    [Fact]
    public void What_is_packed_in_several_pieces_comes_back_whole()
    {
        var pixels = new byte[512 * 300 * 4];
        // 614,400 bytes of noise hardly compress, so the picture stays large when packed. The
        // fixed seed makes the same pixels in each run.
        new Random(1).NextBytes(pixels);
        var picture = new Texture(512, 300, pixels: pixels) { Name = "picture" };
        Assert.Equal(pixels, new Bundle("large", Pack(picture)).Load<Texture>("picture")!.Pixels);
    }

    [Fact]
    public void A_template_comes_back_with_its_components_and_what_they_point_to()
    {
        var mesh = new Mesh([new()], [0, 0, 0]) { Name = "mesh" };
        var template = Node.Template("Figure");
        template.Layer = Layers.Find("Hero");
        var hand = Node.Template("hand", template);
        hand.LocalPosition = PLACE;
        // Weapon and diary point into the template's own tree. A copy must point to its own hand,
        // whereas the mesh is an asset and stays shared.
        var soldier = template.Add<Soldier>();
        (soldier.weapon, soldier.diary, soldier.Health) = (hand, hand.Add<Diary>(), 5);
        template.Add<MeshRenderer>().Mesh = mesh;

        var bundle = new Bundle("figures", Pack(template, mesh));
        var read = bundle.Load<Node>("Figure")!;
        var copy = read.Copy();
        Assert.Equal((PLACE, Layers.Find("Hero"), 5), (copy.Child("hand")!.Position, copy.Layer, copy.Get<Soldier>()!.Health));
        Assert.Same(copy.Child("hand"), copy.Get<Soldier>()!.weapon);
        Assert.Same(copy.Child("hand")!.Get<Diary>(), copy.Get<Soldier>()!.diary);
        Assert.Same(bundle.Load<Mesh>("mesh"), copy.Get<MeshRenderer>()!.Mesh);
        // The diary of the template itself must be empty: loading and copying must not have set
        // its components to work.
        Assert.Equal("", read.GetDown<Diary>()!.Take());
    }

    [Fact]
    public void The_same_assets_give_the_same_file_and_a_damaged_one_is_refused()
    {
        TextAsset one = new("one") { Name = "1" }, two = new("two") { Name = "2" };
        var file = Pack(one, two);
        // The order of the arguments must not show in the bytes, or the checksum would change with
        // it.
        Assert.Equal(file, Pack(two, one));
        Assert.Throws<InvalidDataException>(() => new Bundle("cut", file[..^5]));
        Assert.Throws<InvalidDataException>(() => new Bundle("cut", file[..12]));
        Assert.Throws<InvalidDataException>(() => new Bundle("other", [.. "<html>not found</html>"u8]));
        // The first eight bytes are genuine, so this gets past the start of the file and fails on
        // what follows.
        Assert.Throws<InvalidDataException>(() => new Bundle("garbled", [.. file[..8], .. Enumerable.Repeat(byte.MaxValue, 40)]));
    }

    [Theory]
    [InlineData("mesh", new byte[] { 255, 255, 255, 127 })]                                 // more corners than bytes
    [InlineData("sound", new byte[] { 1, 0, 0, 0, 0, 1, 0, 0, 1, 0, 0, 0, 7 })]             // 256 samples in one byte
    [InlineData("template", new byte[] { (byte)'{' })]
    public void An_asset_that_cannot_be_read_counts_as_missing_and_costs_no_other(string format, byte[] damaged)
    {
        var bundle = new Bundle("town", BundleWriter.Pack([new("bad", format, damaged), AssetFormat.Pack(new TextAsset("x") { Name = "good" })]));
        Assert.Null(bundle.Load("bad", typeof(EngineObject)));
        // Load returns null instead of throwing, and the reported error must name the asset. The
        // good one beside it stays readable.
        Expect("\"bad\"");
        Assert.Equal("x", bundle.Load<TextAsset>("good")!.Text);
    }

    [Fact]
    public void A_fetched_bundle_is_kept_by_name_version_and_checksum_not_by_address()
    {
        var file = Pack(new TextAsset("x") { Name = "a" });
        var fetched = 0;
        World.Http = new FunctionTransport(_ => { fetched++; return new(200, file); });
        BundleCall Fetch(string address, int version, uint crc)
        {
            var call = new BundleCall(address, version, crc);
            Step();
            Assert.True(call.Done);
            return call;
        }
        var crc = Crc32.Of(file);
        Assert.Equal("x", Fetch("http://a/1/icons.ab?v=1", 2, crc).Bundle!.Load<TextAsset>("a")!.Text);
        // Another address with the same file name, version and checksum is answered from the
        // cache, so the count stays at 1.
        Assert.Equal("x", Fetch("http://b/2/icons.ab", 2, crc).Bundle!.Load<TextAsset>("a")!.Text);
        Assert.Equal(1, fetched);
        Fetch("http://a/1/icons.ab", 3, crc);
        // Version 3 was fetched and kept. Version 0 is fetched each time, with or without a
        // checksum, which brings the count to 4.
        Fetch("http://a/1/icons.ab", 0, crc);
        Fetch("http://a/1/icons.ab", 0, 0);
        Assert.Equal(4, fetched);
        // Version 3 took the place of version 2, so one file is left.
        Assert.Single(World.Files.List("bundles"));

        // The fifth fetch: the bytes do not match the checksum asked for, so there is an error and
        // no bundle.
        var wrong = Fetch("http://a/1/icons.ab", 4, crc + 1);
        Assert.Contains("CRC", wrong.Error);
        Assert.Null(wrong.Bundle);
        // The kept file loses its first byte. The next call must notice this and fetch again, the
        // sixth time, instead of failing.
        World.Files.Write(World.Files.List("bundles")[0], file.AsSpan(1));
        Assert.Equal("", Fetch("http://a/1/icons.ab", 3, crc).Error);
        Assert.Equal(6, fetched);
        BundleCache.Clear();
        Assert.Empty(World.Files.List("bundles"));
    }

    [Fact]
    public void Closing_leaves_assets_alive_and_dropping_frees_those_that_nobody_holds()
    {
        World.Http = new FunctionTransport(_ => new(200, Pack(new TextAsset("held") { Name = "held" }, new TextAsset("loose") { Name = "loose" })));
        var call = new BundleCall("http://a/x.ab", 0, 0);
        Step();
        var bundle = call.Bundle!;
        var held = bundle.Load<TextAsset>("held")!;
        // Only the number is kept, so nothing here holds the asset itself.
        var loose = IdOf(bundle, "loose");
        Assets.DropUnused();
        Assert.Same(held, bundle.Load<TextAsset>("held"));
        // A new number shows that the loose asset was freed and unpacked anew.
        Assert.NotEqual(loose, IdOf(bundle, "loose"));
        Assert.Same(held, Assets.Find("held", typeof(TextAsset)));
        bundle.Close();
        Assert.True(held != null);
        // Closing takes the bundle's assets out of the search by name, though the held one lives
        // on.
        Assert.Null(Assets.Find("held", typeof(TextAsset)));
    }

    /// <summary>
    /// Not inlined, so that no reference to the asset stays behind in the caller's frame and keeps
    /// it alive when unused assets are dropped.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static int IdOf(Bundle bundle, string name) => bundle.Load<TextAsset>(name)!.Id;
}
