using net.quarnel.proto;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Sheets and texts, built as the game gets them.</summary>
public sealed class BuiltContentTests : WorldTest
{
    [Fact]
    public void The_game_finds_its_sheets_texts_and_lists()
    {
        var folder = Directory.CreateTempSubdirectory("quarnel").FullName;
        try
        {
            new ContentBuilder(folder, [.. DesignSheets.Jobs(), .. GameTexts.Jobs()]).Build();
            BuiltContent.Offer(folder);
            var design = new Bundle("design", File.ReadAllBytes(Path.Combine(ContentBuilder.BundlesIn(folder), "design.ab")));
            var heroes = QuarnelSerializer.Read<DataSpreadsheet>(design.Load<TextAsset>("HeroDefb")!.Bytes);

            Assert.Contains(heroes.rows, row => row.rowEntries.Contains("Hero_Brann"));
            Assert.Contains("design,", BuiltIn.Load<TextAsset>("buildin_manifest")!.Text);

            BuiltIn.Load<Node>("Localization")!.Copy();
            Assert.Equal("en", Locale.LanguageCode);
            Assert.Equal(GameTexts.All["STARTUP/READY"], Locale.Text("STARTUP/READY"));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public void Whatever_a_sheet_names_is_made()
    {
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
