/*
 * Checks the tutorial's sheets against one another and against the game's sources. Lessons, steps
 * and lesson ids are read once into static fields that the tests share. The tests follow names
 * from lessons to steps, neighbours, campaign stops, buildings and buttons, and the message of
 * most failures tells which row leads nowhere.
 */
using System.Runtime.CompilerServices;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>The lessons of the tutorial as they are: a name that leads nowhere would shut a player in.</summary>
public sealed class LessonTests
{
    const int SHORTEST_STEM = 6;

    static readonly SheetRow[] LESSONS = [.. DesignSheets.Get("TutorialLessonMap").Rows];
    static readonly SheetRow[] STEPS = [.. DesignSheets.Get("TutorialLessons").Rows];
    /// <summary>
    /// An id is the lesson's name with its affix joined on. Doubles vanish in the set, which is why
    /// comparing its size with the number of rows reveals them.
    /// </summary>
    static readonly HashSet<string> IDS = [.. LESSONS.Select(row => row["Lesson Name"] + row["Affix"])];

    [Fact]
    public void Every_lesson_has_steps_and_knows_its_neighbours()
    {
        Assert.Equal(LESSONS.Length, IDS.Count);
        foreach (var lesson in LESSONS)
        {
            Assert.True(STEPS.Any(step => step.Tab == lesson["Lesson Name"] && step["Affix"] == lesson["Affix"] && step["Action1"] != ""), $"{lesson} has no steps");
            // Empty follow-ups are dropped. The one flag named below is accepted although it need
            // not be a lesson.
            foreach (var other in lesson.List("Pre Lessons").Concat(lesson.List("Force End Lessons")).Append(lesson["Follow Lesson"]).Where(id => id != ""))
                Assert.True(IDS.Contains(other) || other == "tutorial_flag_get_rune", $"{lesson}: there is no lesson {other}");
        }
        foreach (var step in STEPS) Assert.True(IDS.Contains(step.Tab + step["Affix"]), $"{step} belongs to no lesson");
    }

    [Fact]
    public void Stops_that_end_a_lesson_are_on_the_road()
    {
        var stops = DesignSheets.Get("CampaignInfo").Rows.Select(row => row["Name"]).ToHashSet();
        foreach (var lesson in LESSONS) Assert.True(lesson["Done By"] == "" || stops.Contains(lesson["Done By"]), $"{lesson}: no stop {lesson["Done By"]}");
    }

    [Fact]
    public void Buildings_that_lessons_look_for_stand_in_the_town()
    {
        // The sheet of the town leaves out the prefix that the lessons' sheet writes, so it is
        // added here before comparing.
        var town = DesignSheets.Get("BuildingInfo").Rows.Select(row => "BUILDING_" + row["Building Type"]).ToHashSet();
        foreach (var step in DesignSheets.Get("TutorialRequireBuildingTap").Rows) Assert.Contains(step["Building Type"], town);
    }

    /// <summary>Names are written in the game's code and layouts, whole or up to what differs, as "RegionNode" is.</summary>
    [Fact]
    public void Buttons_that_lessons_want_exist()
    {
        // Found from the place of this source file, so the test needs the source tree where it was
        // compiled.
        var game = Path.Combine(Path.GetDirectoryName(Here())!, "../../src/Game");
        // All sources become one text. Taking out "{0}" turns a format such as "RegionNode{0}"
        // into a plain quoted stem.
        var written = string.Concat(new[] { "*.cs", "*.ui.xml" }.SelectMany(kind => Directory.GetFiles(game, kind, SearchOption.AllDirectories)).Select(File.ReadAllText)).Replace("{0}", "");
        // Tries each beginning of the name from six letters up to the whole, followed by a closing
        // quote or an opening brace. "RegionNode7" is found at length 10 through "RegionNode".
        // Shorter stems would match too much by chance.
        bool IsWritten(string name) => Enumerable.Range(SHORTEST_STEM, name.Length - SHORTEST_STEM + 1)
            .Any(length => written.Contains($"\"{name[..length]}\"") || written.Contains($"\"{name[..length]}{{"));

        foreach (var sheet in (string[])["TutorialRequireButton", "TutorialSetButtonEnable", "TutorialWaitButtonFire"])
            foreach (var button in DesignSheets.Get(sheet).Rows.Select(row => row["Button Type"]).Where(name => !name.StartsWith('<')))
                Assert.True(IsWritten(button), $"{sheet}: there is no button {button}");

        // The compiler fills in the caller's path, as the argument is left out.
        static string Here([CallerFilePath] string file = "") => file;
    }
}
