/*
 * Builds real and small made-up jobs into a temporary folder and reads the bundles back as the
 * game would. ContentBuilder writes them, and BuiltFiles is given the builder's WhenReady, so that
 * a reader can tell a finished bundle from one still to come. The last test builds nothing: it
 * compares names in the sheets with the names of the planned jobs.
 */
using net.quarnel.proto;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Sheets and texts, built as the game gets them.</summary>
public sealed class BuiltContentTests : IDisposable
{
    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel").FullName;

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void The_game_finds_its_sheets_texts_and_lists_even_while_they_are_built()
    {
        var builder = new ContentBuilder(m_folder, [.. DesignSheets.Jobs(), .. GameTexts.Jobs()]);
        // Enter hands back the world that was current, which the finally block puts in place again
        // for other tests.
        var before = World.Enter(new World { Package = new BuiltFiles(m_folder, builder.WhenReady) });
        var building = new Thread(() => builder.Build());
        building.Start();
        try
        {
            // The other thread may still be building here, so this read has to cope with a bundle
            // that is not finished.
            var design = new Bundle("design", World.Current.Package.Read("design.ab")!);
            var heroes = QuarnelSerializer.Read<DataSpreadsheet>(design.Load<TextAsset>("HeroDefb")!.Bytes);
            Assert.Contains(heroes.rows, row => row.rowEntries.Contains("Hero_Brann"));

            BuiltContent.Offer();
            BuiltIn.Load<Node>("Localization")!.Copy();
            Assert.Equal("en", Locale.LanguageCode);
            Assert.Equal(GameTexts.All["STARTUP/READY"], Locale.Text("STARTUP/READY"));

            // The manifest is looked at only after the whole build has ended.
            building.Join();
            Assert.Contains("design,", BuiltIn.Load<TextAsset>("buildin_manifest")!.Text);
        }
        finally
        {
            // Needed when an assertion fails early: the builder must have stopped writing before
            // Dispose deletes the folder. After a first Join this one returns at once.
            building.Join();
            World.Enter(before);
        }
    }

    [Fact]
    public void A_bundle_that_is_being_built_anew_is_not_there_yet()
    {
        var job = new ContentJob("notes", "note", _ => new TextAsset("words")) { Code = "Building" };
        new ContentBuilder(m_folder, [job]).Build();
        // Only the inputs differ, so an older notes.ab lies on the disk, and Has must still deny
        // it until this builder has run.
        var builder = new ContentBuilder(m_folder, [job with { Inputs = "changed" }]);
        var files = new BuiltFiles(m_folder, builder.WhenReady);

        Assert.False(files.Has("notes.ab"));
        builder.Build();
        Assert.True(files.Has("notes.ab"));
    }

    [Fact]
    public void The_console_is_offered_bare_commands()
    {
        new ContentBuilder(m_folder, ContentPlan.All.Where(job => job.Name == "gm_auto_completion")).Build();
        var chaos = new Bundle("chaos", File.ReadAllBytes(Path.Combine(ContentBuilder.BundlesIn(m_folder), "chaos.ab")));
        var lines = chaos.Load<TextAsset>("gm_auto_completion")!.Text.Split('\n');

        Assert.Contains("resetbyid id={PlayerID}", lines);
        // "$" ends a word in the console's tree
        Assert.DoesNotContain(lines, line => line == "" || line[0] is '#' or '=' || line.Contains('$'));
    }

    [Fact]
    public void Whatever_a_sheet_names_is_made()
    {
        // A cell may name the first of a numbered set: "hit" passes if a job makes "hit_01". Empty
        // cells are passed over.
        var made = ContentPlan.All.Select(job => job.Name).ToHashSet();
        var missing = from column in SheetColumns.All
                      where new[] { "icon", "fx", "pack", "sound" }.Any(column.Has)
                      from row in DesignSheets.Get(column.Sheet).Rows
                      let name = row[column.Heading]
                      where name != "" && !made.Contains(name) && !made.Contains(name + "_01")
                      select $"{row} {column.Heading}: nobody makes {name}";

        Assert.Empty(missing);
    }
}
