/*
 * Tests the word completion, the text maps, the judging of command pages, the camera's finger
 * gestures, the terrain tiles and the upload of reports, each on its own objects. Most call the
 * code directly and compare the values it returns. The tile test starts a running core first, and
 * the upload test talks to Serve, a small FTP server on the local machine that runs on a thread of
 * its own.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quarnel.Tests;

/// <summary>The parts of the developers' tools that need no game round them.</summary>
public sealed class DevtoolsTests : WorldTest
{
    [Fact]
    public void Completion_offers_what_begins_so_and_a_word_beside_the_longer_one()
    {
        var trie = new Trie();
        foreach (var word in (string[])["Combat win", "combat all", "combat", "chat", "combat"]) trie.Add(word);
        // Case is ignored on both sides, "combat" was added twice but is offered once, and it
        // comes after the longer words that begin with it.
        Assert.Equal([" combat win", " combat all", " combat"], trie.Match("COM"));
        Assert.Equal(2, trie.Match("", 2).Count);
        // A word that is only the beginning of what was typed is no match.
        Assert.Empty(trie.Match("combats"));
    }

    [Fact]
    public void A_map_reads_what_it_writes_and_keeps_colons_in_values()
    {
        var map = new ResMap();
        map["time"] = "12:30";
        for (var i = 1; i <= 2; i++)
        {
            var part = new ResMap();
            part["id"] = i;
            map.ArrayAddElement("all", part);
        }
        var read = ResMap.LoadFrom(map.ToString());
        Assert.Equal("12:30", read.GetStr("time"));
        // The parts come back as text and need a LoadFrom of their own; their order is kept.
        Assert.Equal([1, 2], read.GetArray("all")!.ConvertAll(part => ResMap.LoadFrom(part).GetInt("id")));
        // Missing keys read as an empty text and as 0, not as an error.
        Assert.Equal(("", 0), (read.GetStr("none"), read.GetInt("none")));
    }

    /// <summary>
    /// The verdict depends on the words between the body tags. Tags in the wrong order leave the
    /// page as it is, and like an empty page it counts as failed.
    /// </summary>
    [Theory]
    [InlineData("<html><body>level 3</body></html>", "level 3", true)]
    [InlineData("<body>An ERROR of yours</body>", "An ERROR of yours", false)]
    [InlineData("</body><body>", "</body><body>", false)]
    [InlineData("", "", false)]
    public void A_page_is_judged_by_its_words(string page, string text, bool isGood) =>
        Assert.Equal((text, isGood), (DebugConsoleMgr.ParseGMResult(page, out var success), success));

    /// <summary>
    /// The last row shows the wrap of angles: (-100, 1) lies at about 179.4 degrees and (-100, -1)
    /// at -179.4. Plain subtraction gives nearly 359, but the fingers turned by little more than 1.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 0, 0, 100, 9, "Rotate")]           // turned by 5 degrees
    [InlineData(100, 0, 0, 0, 130, 0, "Zoom")]
    [InlineData(100, 0, 0, 5, 100, 0, "Tilt")]
    [InlineData(0, 100, 0, 5, 0, 100, "Pan")]              // one finger above the other
    [InlineData(-100, 1, 0, 0, -100, -1, "none")]          // over the 180th degree, but hardly turned
    public void Two_fingers_mean_what_they_do_first(float x, float y, float moveX, float moveY, float nextX, float nextY, string meaning)
    {
        var helper = new CameraPDragHelper { ExclusiveZoomRotate = true };
        helper.SetFingers(GestureState.Started, new(x, y), default, default);
        // A first step without movement comes between the start and the real one, so the meaning
        // must be found from the third call alone.
        helper.SetFingers(GestureState.InProgress, new(x, y), default, default);
        helper.SetFingers(GestureState.InProgress, new(nextX, nextY), default, new(moveX, moveY));
        var found = helper.IsRotate ? "Rotate" : helper.IsZoom ? "Zoom" : helper.IsTilt ? "Tilt" : helper.IsDeltaReady ? "Pan" : "none";
        Assert.Equal(meaning, found);
    }

    [Fact]
    public void A_tile_that_is_replaced_goes_back_to_the_pool()
    {
        RunningCore.Start();
        // The world stays inactive until the manager has its template and grid, which it needs
        // when it wakes.
        var world = new Node("World") { Active = false };
        var terrain = world.Add<TerrainMgr>();
        terrain.tileTemplate = new("Tile");
        terrain.grid = new Node("Grid", world).Add<TerrainGrid>();
        terrain.useTestData = true;
        world.Active = true;
        // All three updates go to the same coordinate with another bottom each time, so exactly
        // one tile may remain under the grid.
        for (var i = 0; i < 3; i++) terrain.grid.UpdateTile(new() { coord = new() { x = 3, y = -2 }, bottomId = i });
        Assert.Equal("<3,-2>", Assert.Single(terrain.grid.Node.Children).Name);
        // The tile's y becomes the z of the world: (3, -2) stands at (3, 0, -2).
        Assert.Equal(new System.Numerics.Vector3(3, 0, -2), terrain.grid.GetTile(3, -2)!.tile!.Node.Position);
        // The corners span one eighth each way. That agrees with a sheet of 8 by 8, where 9 is
        // column 1 of row 1 and starts at (0.125, 0.125).
        Assert.Equal([new(0.125f, 0.125f), new(0.25f, 0.125f), new(0.125f, 0.25f), new(0.25f, 0.25f)], TerrainTile.GetUVs(TerrainUtility.CreateTileId(9, 0)));
    }

    [Theory]
    [InlineData("226 Stored", "")]
    [InlineData("552 No room", "552 No room")]
    public void A_report_has_arrived_only_when_its_server_says_so(string lastWord, string error)
    {
        // Port 0 lets the system choose a free port, so the real numbers are read from
        // LocalEndpoint afterwards.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        using var data = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        data.Start();
        // Other tests keep the shared threads busy, and the server would wait for one.
        var received = Task.Factory.StartNew(() => Serve(listener, data, lastWord), TestContext.Current.CancellationToken, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        var upload = FtpUtil.Upload("report.csv", Encoding.ASCII.GetBytes("a,b\n"), $"127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}", "ann", "secret", "in");
        Assert.True(SpinWait.SpinUntil(() => upload.Done, TimeSpan.FromSeconds(90)));
        Assert.Equal(error, upload.Error);
        // The result holds both the path the client asked for and the content that arrived, even
        // when the server refused it in the end.
        Assert.Equal("STOR in/report.csv a,b\n", received.Result);
    }

    /// <summary>
    /// Serves one client and returns its STOR line followed by the content, or an empty text if
    /// nothing was stored. The loop also ends when the client hangs up, because ReadLine then gives
    /// null.
    /// </summary>
    static string Serve(TcpListener listener, TcpListener data, string lastWord)
    {
        using var client = listener.AcceptTcpClient();
        using var reader = new StreamReader(client.GetStream());
        using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        writer.WriteLine("220 Ready");
        var file = "";
        while (reader.ReadLine() is { } line)
        {
            switch (line.Split(' ')[0])
            {
                case "USER": writer.WriteLine("331 Password?"); break;
                case "EPSV": writer.WriteLine($"229 Entering (|||{((IPEndPoint)data.LocalEndpoint).Port}|)"); break;
                case "STOR":
                    writer.WriteLine("150 Go on");
                    // ReadToEnd returns only when the client closes the data connection, so the
                    // last word is sent after the whole content is in.
                    using (var content = new StreamReader(data.AcceptTcpClient().GetStream())) file = $"{line} {content.ReadToEnd()}";
                    writer.WriteLine(lastWord);
                    // After a refusal the server does not wait for QUIT but hangs up.
                    if (lastWord[0] != '2') return file;
                    break;
                case "QUIT": writer.WriteLine("221 Bye"); return file;
                // Whatever has no case of its own, such as the password, is answered with consent.
                default: writer.WriteLine("230 Well"); break;
            }
        }
        return file;
    }
}
