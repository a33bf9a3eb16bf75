/*
 * Runs ContentBuilder on tiny jobs in a temporary folder and checks what it makes, what it leaves
 * alone and in which order. Job creates a job that notes its name in m_made when it is really
 * made, and can run an action in the middle of the work. Build takes a new builder each time over
 * the same folder, so whatever a later build knows of an earlier one comes from the disk.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class ContentBuilderTests : IDisposable
{
    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel").FullName;
    readonly List<string> m_made = [];

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Theory]
    [InlineData("design.ab", false)]
    [InlineData("design.ab", true)]
    [InlineData("buildin_manifest.txt", true)]
    [InlineData("built.csv", false)]
    public void A_damaged_or_missing_file_is_built_again(string name, bool isMissing)
    {
        ContentJob[] jobs = [Job("design", "sheet"), Job("icons", "star")];
        Build(jobs);
        var whole = File.ReadAllBytes(BundleFile(name));
        if (isMissing) File.Delete(BundleFile(name));
        else File.WriteAllBytes(BundleFile(name), new byte[whole.Length]);
        // The cached pieces are spoiled too, so the builder cannot mend the file by copying from
        // them and has to make the assets again.
        foreach (var made in Directory.GetFiles(Path.Combine(m_folder, "cache"))) File.WriteAllText(made, "rubbish");
        Assert.False(ContentBuilder.IsComplete(m_folder));

        Build(jobs);
        Assert.True(ContentBuilder.IsComplete(m_folder));
        Assert.Equal(whole, File.ReadAllBytes(BundleFile(name)));
    }

    [Fact]
    public void A_second_builder_waits_for_its_turn_and_finds_the_work_done()
    {
        var second = new ContentBuilder(m_folder, [Job("design", "sheet")]);
        var waiting = new Thread(() => second.Build());
        var hasWaited = false;
        // The second builder starts while the first is inside its only job. Join giving false
        // after 200 ms shows that it is still waiting then.
        Build([Job("design", "sheet", during: () =>
        {
            waiting.Start();
            hasWaited = !waiting.Join(200);
        })]);
        waiting.Join();

        Assert.True(hasWaited);
        // One entry for two builders: the second found the bundle finished and made nothing.
        Assert.Equal(["sheet"], m_made);
        Assert.True(second.WhenReady("design").IsCompletedSuccessfully);
    }

    [Fact]
    public void A_stopped_build_goes_on_where_it_was()
    {
        using var stop = new CancellationTokenSource();
        // The stop comes from within the second job, which still returns its asset; the third
        // belongs to a later chapter.
        var jobs = new[] { Job("design", "first"), Job("design", "second", during: stop.Cancel), Job("add_far", "third", chapter: 3) };

        Assert.ThrowsAny<OperationCanceledException>(() => Build(jobs, stop.Token));
        Assert.False(ContentBuilder.IsComplete(m_folder));
        Build(jobs);

        Assert.True(ContentBuilder.IsComplete(m_folder));
        // Each name stands here once, so the second build did not repeat what was made before the
        // stop. Sorted, because the order of making is not the point.
        Assert.Equal(["first", "second", "third"], m_made.Order());
    }

    [Fact]
    public void Progress_counts_what_is_there_and_only_what_the_game_needs_to_begin()
    {
        Build([Job("design", "old")]);
        var builder = new ContentBuilder(m_folder, [Job("design", "old"), Job("icons", "new") with { Cost = .06f }, Job("add_far", "late", chapter: 3) with { Cost = 9 }]);

        // The old job is there and the new one of .06 is not; a quarter fits .02 out of .08. The
        // late job would push the share close to zero if its 9 counted.
        Assert.Equal(.25f, builder.Progress.ShareToPlay, .001f);
    }

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        Build([Job("design", "same"), Job("design", "other"), Job("icons", "star")]);
        var icons = File.GetLastWriteTimeUtc(BundleFile("icons.ab"));
        // Forgets the first build, so that the list below tells of the second alone.
        m_made.Clear();

        Build([Job("design", "same"), Job("design", "other", inputs: "new"), Job("icons", "star")]);

        // "same" shares a bundle with "other" and is still not made again: assets are kept one by
        // one, not by bundle.
        Assert.Equal(["other"], m_made);
        Assert.Equal(icons, File.GetLastWriteTimeUtc(BundleFile("icons.ab")));
    }

    [Fact]
    public void The_same_inputs_give_the_same_bytes()
    {
        Build([Job("design", "a"), Job("design", "b"), Job("add_far", "c")]);
        var first = Directory.EnumerateFiles(BundleFile("")).ToDictionary(file => file, File.ReadAllBytes);
        // Nothing may be left to reuse, and the jobs come in another order, so equal bytes must
        // come from the inputs alone.
        Directory.Delete(m_folder, recursive: true);
        Build([Job("add_far", "c"), Job("design", "b"), Job("design", "a")]);

        // Assert.All passes on an empty set; this makes sure that there were files to compare.
        Assert.Contains(BundleFile("design.ab"), first.Keys);
        Assert.All(first, file => Assert.Equal(file.Value, File.ReadAllBytes(file.Key)));
    }

    [Fact]
    public void The_game_can_start_before_later_chapters_are_built()
    {
        var manifest = "";
        // The manifest is read while the giant is being made. At that moment add_far is already
        // listed, with zeros, and after the build the zeros must be gone.
        Build([Job("design", "sheet"), Job("add_far", "giant", chapter: 4, during: () => manifest = File.ReadAllText(BundleFile("buildin_add_manifest.txt")))]);

        Assert.Equal("add_far,0,0,0\r\n", manifest);
        Assert.DoesNotContain(",0,0,0", File.ReadAllText(BundleFile("buildin_add_manifest.txt")));
    }

    [Fact]
    public void What_somebody_waits_for_is_built_next()
    {
        // Declared before it is built, because the job's action refers to the builder that will
        // run it.
        ContentBuilder? builder = null;
        // While "one" is made somebody asks for bundle c, so "three" overtakes "two". This order
        // can only be checked if jobs run one after another.
        builder = new(m_folder, [Job("a", "one", chapter: 2, during: () => builder!.WhenReady("c")), Job("b", "two", chapter: 2), Job("c", "three", chapter: 2)]) { CoresBesideGame = 1 };
        builder.Build();
        Assert.Equal(["one", "three", "two"], m_made);
    }

    [Fact]
    public void The_map_that_a_player_has_seen_is_built_anew_before_he_plays()
    {
        ContentBuilder? builder = null;
        var wasPlayable = new List<bool>();
        // In the first round the page is new and may wait until the game is playable. In the
        // second its inputs have changed from "1" to "2" while an old page exists, and it must be
        // made before that.
        for (var version = 1; version <= 2; version++)
        {
            var page = Job("map", "page", $"{version}", chapter: 3, during: () => wasPlayable.Add(builder!.Progress.IsPlayable)) with { IsMissedAtOnce = true };
            builder = new(m_folder, [Job("design", "sheet"), page]);
            builder.Build();
        }
        Assert.Equal([true, false], wasPlayable);
    }

    void Build(IEnumerable<ContentJob> jobs, CancellationToken stop = default) => new ContentBuilder(m_folder, jobs).Build(stop);

    string BundleFile(string name) => Path.Combine(ContentBuilder.BundlesIn(m_folder), name);

    /// <summary>
    /// Code is the same for every job, so between two builds only the inputs, the name or the
    /// bundle can tell jobs apart.
    /// </summary>
    ContentJob Job(string bundle, string name, string inputs = "", int chapter = 0, Action? during = null)
    {
        Asset Make(BuildContext context)
        {
            during?.Invoke();
            // Jobs may be made on several threads at once, and a List does not bear that without a
            // lock.
            lock (m_made) m_made.Add(name);
            return new TextAsset(name);
        }
        return new(bundle, name, Make) { Code = "Building", Inputs = inputs, Chapter = chapter };
    }
}
