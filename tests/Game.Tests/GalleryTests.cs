using Quarnel.Content;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>The gallery is the only place where some widgets run before their screens exist: none may log an error there.</summary>
public sealed class GalleryTests : WorldTest
{
    static readonly Lazy<Bundle> s_sheets = new(() => new("design", BundleWriter.Pack(ContentPlan.All.Where(job => job.Bundle == "design").SelectMany(job => job.Make(new())))));

    public static TheoryData<string> Views()
    {
        var before = World.Enter(new World());
        Layouts.Use(typeof(GameUI).Assembly);
        TheoryData<string> views = [.. Gallery.Names];
        World.Enter(before);
        return views;
    }

    [Theory]
    [MemberData(nameof(Views))]
    public void A_view_runs_with_its_sample(string view)
    {
        Layouts.Use(typeof(GameUI).Assembly);
        Ui.Skin.Load(LayoutTests.s_words.Value);
        LayoutTests.s_words.Value.Load<Node>("Localization")!.Copy();
        Atlases.Add(GameContent.SkinNames());
        UseSheets();

        Assert.True(Gallery.Open(view));
        Step(10);
        var settings = SecondLook.SettingsNow();
        Gallery.Open(view);
        Assert.Equal(settings, SecondLook.SettingsNow());
    }

    /// <summary>The design's tables, and a pixel for each picture.</summary>
    internal static void UseSheets() => ResourceMgr.ExternalLoader = static (string _, string name, Type type, out EngineObject? asset) =>
        (asset = type == typeof(Texture) ? new Texture(1, 1) : s_sheets.Value.Load(name, type)) is not null;
}
