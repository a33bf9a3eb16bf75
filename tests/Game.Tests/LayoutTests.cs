using System.Reflection;
using Quarnel.Content;
using Quarnel.Content.Pictures;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>Every layout of the program, with its real texts and letters; of the pictures only the names.</summary>
public sealed class LayoutTests : WorldTest
{
    internal static readonly Lazy<Bundle> s_words = new(() => new("words", BundleWriter.Pack(ContentPlan.All
        .Where(job => job.Bundle == ContentPlan.BUILT_IN && job.Name != "skin").SelectMany(job => job.Make(new())))));

    [Theory]
    [InlineData("Quarnel.Ui")]
    [InlineData("Quarnel.Game")]
    public void Layouts_fit_their_classes_and_every_screen(string assembly)
    {
        Layouts.Use(typeof(GameCore).Assembly);
        Ui.Skin.Load(s_words.Value);
        s_words.Value.Load<Node>("Localization")!.Copy();
        Atlases.Add(PictureNames());

        var mistakes = LayoutCheck.Run(Assembly.Load(assembly));
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }

    internal static Atlas PictureNames()
    {
        var atlas = new Atlas(new Texture(1, 1));
        foreach (var line in TextBook.Read("Pictures/skin.txt"))
            if (line.Words is [not "colour" and var name, ..]) atlas.Add(new(name, 0, 0, 1, 1));
        foreach (var icon in ContentPlan.All.Where(static job => job.Bundle == "icons" && PictureJobs.IsInSkin(job.Name))) atlas.Add(new(icon.Name, 0, 0, 1, 1));
        return atlas;
    }
}
