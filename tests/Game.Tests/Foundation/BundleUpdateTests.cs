/*
 * Runs ResourceMgr's whole update against an AssetServer that carries old bundles with the program
 * and offers newer ones. Start goes through init, update and preload in that order, while
 * BeginUpdate stops early for tests that expect the update to fail. Restart throws the manager and
 * its statics away but keeps the world's files, so the second start shows what was cached. The
 * server's Fault can answer in place of a file, and Asked tells which files were requested since
 * the last BeginUpdate.
 */
namespace Quarnel.Tests;

public sealed class BundleUpdateTests : WorldTest
{
    readonly AssetServer m_server = new();

    /// <summary>
    /// Design and add_far differ between the program and the server, while icons is the same in
    /// both, so a correct update has to leave icons alone.
    /// </summary>
    public BundleUpdateTests()
    {
        m_server.Carry(World, new() { ["design/rules"] = "old", ["icons/star"] = "star", ["add_far/giant"] = "old" });
        m_server.Offer(World, new() { ["design/rules"] = "new", ["icons/star"] = "star", ["add_far/giant"] = "new" });
    }

    public override void Dispose()
    {
        m_server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Only_what_changed_is_downloaded_and_only_once()
    {
        Start();
        // The star is unchanged and is not fetched. The changed add_far is missing too, because
        // additional bundles wait for BeginAddUpdate.
        Assert.Equal(["manifest_crc.txt", "manifest.ab", "design.ab"], m_server.Asked);
        Assert.Equal("new", Text("design", "rules"));
        Assert.Equal("star", Text("icons", "star"));
        Assert.Equal(ResourceMgr.AssetStatus.Ready, ResourceMgr.GetAssetBundleStatus("design"));
        Assert.Equal(ResourceMgr.AssetStatus.Builtin, ResourceMgr.GetAssetBundleStatus("icons"));

        Restart();
        // The checksum alone is enough this time: it tells that the cached manifest still holds,
        // so neither manifest nor design is fetched again.
        Assert.Equal(["manifest_crc.txt"], m_server.Asked);
        Assert.Equal("new", Text("design", "rules"));
    }

    [Fact]
    public void The_additional_bundles_follow_while_the_game_runs()
    {
        Start();
        Assert.True(Manager.BeginAddUpdate());
        Until(() => Manager.IsAddUpdateDone);
        Manager.Run(ResourceMgr.LoadAssetBundle("add_far", "test", 1));
        Step(3);
        Assert.Equal("new", Text("add_far", "giant"));
    }

    /// <summary>
    /// A fault that gives null lets the server answer as usual, so each case spoils only the file
    /// it names; "down" throws for whatever is asked.
    /// </summary>
    public static TheoryData<string, Func<AssetServer, string, HttpReply?>> FaultsThatSkipTheUpdate => new()
    {
        { "down", (_, _) => throw new IOException("refused") },
        { "rubbish", (_, file) => file == "manifest_crc.txt" ? new(200, "<html>"u8.ToArray()) : null },
        { "no manifest", (_, file) => file == "manifest.ab" ? new(404, []) : null },
        { "cut manifest", (server, file) => file == "manifest.ab" ? new(200, server[file][..^5]) : null },
    };

    [Theory]
    [MemberData(nameof(FaultsThatSkipTheUpdate))]
    public void Without_a_usable_server_the_game_starts_with_what_it_has(string what, Func<AssetServer, string, HttpReply?> fault)
    {
        m_server.Fault = file => fault(m_server, file);
        Start();
        Assert.Equal("old", Text("design", "rules"));
        // An update that was skipped must leave nothing behind in the cache, not even a part of
        // it.
        Assert.Empty(World.Files.List("bundles"));
        if (what == "down") Expect("ProbeNetwork(skip=False) failed after 1 retries.");
        if (what == "rubbish") Expect("Asset manifest CRC has invalid format: \"<html>\"");
    }

    /// <summary>
    /// Half a file, a file of the right length with one bit of its last byte turned, and an empty
    /// file. The second can be noticed only by its content, not by its size.
    /// </summary>
    public static TheoryData<Func<byte[], byte[]>> Damages => new() { file => file[..(file.Length / 2)], file => [.. file[..^1], (byte)(file[^1] ^ 1)], _ => [] };

    [Theory]
    [MemberData(nameof(Damages))]
    public void A_damaged_bundle_never_enters_the_cache(Func<byte[], byte[]> damage)
    {
        m_server.Fault = file => file == "design.ab" ? new(200, damage(m_server[file])) : null;
        BeginUpdate();
        Until(() => Manager.CurrentState == ResourceMgr.State.Error);
        Expect("1/1 [Asset design CRC(");
        // Two requests are the first try and one retry. After that the update ends in Error
        // instead of going on with the old bundle.
        Assert.Equal(2, m_server.Asked.Count(file => file == "design.ab"));
        Assert.DoesNotContain(World.Files.List("bundles"), file => file.Contains("design"));

        // With the fault gone a plain restart must succeed, which shows that the bad bytes left no
        // trace.
        m_server.Fault = _ => null;
        Restart();
        Assert.Equal("new", Text("design", "rules"));
    }

    [Fact]
    public void A_bundle_that_stops_coming_is_given_up_after_its_time()
    {
        World.Http = new StuckTransport(World.Http, "design.ab");
        BeginUpdate();
        var begin = Clock.RealNow;
        Until(() => Manager.CurrentState == ResourceMgr.State.Error);
        Expect("download error: \"Can't download.\"");
        // Giving up must take at least 10 and at most 14 on the real clock, so the game neither
        // gives up too early nor waits for ever.
        Assert.InRange(Clock.RealNow - begin, 2 * 5, 2 * 5 + 4);
    }

    [Fact]
    public void Announced_bundles_replace_the_present_ones_at_the_next_start()
    {
        Start();
        var design = ResourceMgr.GetAssetVersion("design", out _);
        m_server.Offer(World, new() { ["design/rules"] = "hot", ["icons/star"] = "star" });
        // The announcement names the bundle, the checksum of the file now on the server and a
        // version one above the present one. The new Offer must come first, for the checksum is
        // taken from its files.
        ResourceMgr.SetHotUpdates("77", $"design,{Crc32.Of(m_server["design.ab"])},100,{design + 1}");
        // The usual update is made to fail at its first file, so "hot" can have come only by way
        // of the announcement.
        m_server.Fault = file => file == "manifest_crc.txt" ? new(500, []) : null;
        Restart();
        Expect("ProbeNetwork");
        Assert.Equal("hot", Text("design", "rules"));
        Assert.Equal(1, Settings.Int("HotUpdatesReady"));
    }

    static ResourceMgr Manager => ResourceMgr.Instance!;

    /// <summary>
    /// Gives null when the asset is missing or is no text, so a comparison fails with a clear
    /// difference instead of an exception.
    /// </summary>
    static string? Text(string bundle, string name) => (ResourceMgr.Load(bundle, name, typeof(TextAsset)) as TextAsset)?.Text;

    /// <summary>
    /// Asked is emptied here, so the requests a test counts belong to the latest start. BeginUpdate
    /// may be called only once the manager has finished starting.
    /// </summary>
    void BeginUpdate()
    {
        m_server.Asked.Clear();
        ResourceMgr.Create().Init(15, 1, 5, 2, false, true, ["design"]);
        Until(() => !Manager.IsStarting);
        Manager.BeginUpdate([AssetServer.ADDRESS], [AssetServer.ADDRESS]);
    }

    void Start()
    {
        BeginUpdate();
        Until(() => !Manager.IsUpdating);
        Manager.BeginPreload(["design", "icons"]);
        Until(() => Manager.IsDone);
        Assert.True(Manager.Success);
    }

    /// <summary>
    /// The bundles are unloaded while their manager still lives; then its node goes and the statics
    /// are reset, so that Start meets a fresh program with an old cache.
    /// </summary>
    void Restart()
    {
        Manager.UnloadAll();
        Node.DestroyNow(Manager.Node);
        GameDestroyer.ResetStaticParams();
        Start();
    }

    /// <summary>
    /// Stops after 1000 steps so that a hanging update fails the test, and then names the state in
    /// which the manager was stuck.
    /// </summary>
    void Until(Func<bool> isSo)
    {
        for (var i = 0; i < 1000 && !isSo(); i++) Step();
        Assert.True(isSo(), $"{Manager.CurrentState}");
    }
}
