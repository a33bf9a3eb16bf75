/*
 * Checks how pictures get textures by name: from their layout, from a layout file saved while the
 * game runs, and from code. The constructor installs a loader that answers by name, so the tests
 * can tell textures apart by Name alone, and registers this assembly's layouts for NamedPictures.
 */
namespace Quarnel.Tests;

public sealed class NamedTextureTests : WidgetTest
{
    public NamedTextureTests()
    {
        // The assignment inside the comparison fills the out parameter and gives the result at
        // once: true for a texture, false with null for other types.
        ResourceMgr.ExternalLoader = static (string _, string name, Type type, out EngineObject? asset) => (asset = type == typeof(Texture) ? new Texture(1, 1) { Name = name } : null) is not null;
        Layouts.Use(typeof(NamedTextureTests).Assembly);
    }

    [Fact]
    public void A_picture_shows_the_texture_of_its_layout_unless_code_was_first()
    {
        Layouts.Make("NamedPictures", Ui.Root.Node);
        // Set before the node is activated, this texture must outlast the activation.
        Picture("second").MainTexture = new Texture(1, 1) { Name = "of code" };
        Picture("second").Node.Active = true;

        Assert.Equal(("icon_exp", "of code"), (Picture("first").MainTexture?.Name, Picture("second").MainTexture?.Name));
    }

    [Fact]
    public void Another_texture_in_a_saved_layout_shows_at_once()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Layouts.Watch(folder);
        Layouts.Make("NamedPictures", Ui.Root.Node);

        // The path below the watched folder repeats the layout's own path in the source tree,
        // which is how the saved file is matched to it.
        var file = Path.Combine(folder, "tests/Game.Tests/Ui/Common/NamedPictures.ui.xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, """<node><picture name="first" texture="icon_gold" size="100"/></node>""");
        Ui.Run(1);

        Assert.Equal("icon_gold", Picture("first").MainTexture?.Name);
    }

    [Fact]
    public void A_picture_that_shows_something_else_waits_no_longer()
    {
        Layouts.Make("NamedPictures", Ui.Root.Node);
        // Setup leaves a component waiting for portrait_late. SetTexture must remove it, or the
        // late portrait could replace icon_gold.
        UITexturePlaceholder.Setup(Picture("first"), "portrait_late", "later", null);

        UIUtility.SetTexture(Picture("first"), "icon_gold");

        Assert.Null(Ui.Find("first").Get<UITexturePlaceholder>());
    }

    Picture Picture(string name) => Ui.Find(name).Get<Picture>()!;
}
