/*
 * Draws gallery views into picture files. The constructor builds the small bundles that every view
 * needs; Draw then enters a new World, opens a window, connects the content, opens the view, steps
 * through time, and paints and saves the result. Large content is built only on demand: a vista
 * when it is asked for, the game's full content when a view shows figures. In wraps all work, so
 * that the former World is current again afterwards.
 */
using Quarnel.Content;
using Quarnel.Content.Vistas;
using Quarnel.Desktop;
using Quarnel.Engine;
using Quarnel.Ui;
using Quarnel.Ui.Testing;

namespace Quarnel.Cli;

/// <summary>Takes pictures of views, each in a World and a window of its own, so that none leaves traces in the next.</summary>
sealed class GalleryStudio
{
    /// <summary>
    /// Each step moves the view by this much, however long the step itself takes.
    /// </summary>
    const float FRAME = 1 / 30f;
    const string ICONS = "icons", SHEETS = "design", BACKDROP = "loading_wendle";

    readonly string m_bundles;
    readonly string m_vistas;
    readonly string m_content;
    readonly float m_seconds;
    readonly string? m_language;

    /// <summary>Builds fonts, texts, the interface's pictures and icons at the first call.</summary>
    public GalleryStudio(string dataFolder, int width, int height, float seconds, string? language)
    {
        Display.DoWithout();
        var builder = new ContentBuilder(Path.Combine(dataFolder, "gallery"), ContentPlan.All.Where(static job => job.Bundle is ContentPlan.BUILT_IN or ICONS or SHEETS));
        builder.Build();
        m_content = Path.Combine(dataFolder, "content");
        m_vistas = Path.Combine(dataFolder, "gallery", "vistas");
        Width = width;
        Height = height;
        m_bundles = builder.BundleFolder;
        m_seconds = seconds;
        m_language = language;
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// Each reading enters a World of its own, with layouts but no window.
    /// </summary>
    public IReadOnlyList<string> Names => In(new World(), static () =>
    {
        Layouts.Use(typeof(GameCore).Assembly);
        return Gallery.Names;
    });

    /// <summary>Answers the picture's pixels too.</summary>
    public byte[] Draw(string name, string path) => In(new World(TimeProvider.System) { Package = new BuiltFiles(m_content) }, () =>
    {
        using var window = new Window("Quarnel", Width, Height);
        Host.Current = window;
        Quality.Current.Samples = 4;
        World.Current.Frame.On(Phase.Drawing, window.Draw);
        Layouts.Use(typeof(GameCore).Assembly);
        // Has to come before the backdrop and the view, which are found through the sources added
        // here.
        ShowContent();
        if (Gallery.ShowsFigures(name)) OpenBackstage();
        var backdrop = BuiltIn.Load<Texture>(BACKDROP);
        if (!Gallery.Open(name, backdrop, Tongue.Find(m_language)))
            throw new UsageException($"There is no view \"{name}\". There are: {string.Join(", ", Gallery.Names)}.");
        // One second gives 30 steps; 0 still gives one, so that the view is drawn at all.
        for (var i = 0; i < Math.Max(1, MathF.Round(m_seconds / FRAME)); i++)
        {
            World.Current.Step(FRAME);
            while (!CharacterLoader.IsEmpty) StandStill();
        }
        // Paints while World and window both still stand; the window is disposed only on return.
        var pixels = window.Drawing.PaintAll(Width, Height);
        PictureFile.Save(path, pixels, Width, Height);
        World.Current.Close();
        return pixels;
    });

    /// <summary>Loads go on, while no time passes in the picture.</summary>
    static void StandStill()
    {
        // Leaves other threads a moment to load, instead of spinning.
        Thread.Sleep(1);
        World.Current.Step(0);
    }

    void OpenBackstage()
    {
        // Builds into the same folder that the World's package reads from.
        new ContentBuilder(m_content, ContentPlan.All).Build();
        BuiltContent.Offer();
        var backstage = new Node("Backstage").Add<Backstage>();
        while (!backstage.IsReady) StandStill();
    }

    /// <summary>
    /// Puts the former World back even if the work throws, as it does for an unknown view or
    /// language.
    /// </summary>
    static T In<T>(World world, Func<T> work)
    {
        var before = World.Enter(world);
        try { return work(); }
        finally { World.Enter(before); }
    }

    void ShowContent()
    {
        var builtIn = Open(ContentPlan.BUILT_IN);
        var icons = Open(ICONS);
        var sheets = Open(SHEETS);
        Skin.Load(builtIn);
        BuiltIn.AddSource(builtIn.Load);
        BuiltIn.AddSource(Vista);
        Speak(builtIn.Load<Node>("Localization")!.Copy().Get<LocaleSource>()!.languages);
        ResourceMgr.ExternalLoader = (string _, string name, Type type, out EngineObject? asset) =>
        {
            // Icons go before sheets if both know the name; false tells the caller that neither
            // does.
            asset = icons.Load(name, type) ?? sheets.Load(name, type);
            return asset is not null;
        };
    }

    /// <summary>Each takes a while, so only those are built that a view shows.</summary>
    Texture? Vista(string name, Type type)
    {
        // Null for a name that is no vista.
        if (VistaJobs.Find(name) is not { } job) return null;
        var folder = Path.Combine(m_vistas, name);
        new ContentBuilder(folder, [job]).Build();
        return new CarriedVistas(new BuiltFiles(folder)).Load(name, type);
    }

    void Speak(List<LocaleTable> languages)
    {
        // A language known to Tongue is not looked up here, as Draw hands it to Gallery.Open.
        if (m_language is null || Tongue.Find(m_language) is not null) return;
        // Takes a table's code or its full name, but selects by the name.
        var table = languages.Find(table => table.code == m_language || table.language == m_language);
        if (table is not null && Locale.Select(table.language)) return;
        var known = languages.Select(static table => table.code).Concat(Tongue.ALL.Select(static tongue => tongue.Name));
        throw new UsageException($"There is no language \"{m_language}\". There are: {string.Join(", ", known)}.");
    }

    /// <summary>
    /// Throws unless exactly one file has this name, whatever its ending.
    /// </summary>
    Bundle Open(string name) => new(name, File.ReadAllBytes(Directory.GetFiles(m_bundles, name + ".*").Single()));
}
