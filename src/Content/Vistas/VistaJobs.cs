namespace Quarnel.Content.Vistas;

/// <summary>The great pictures, in bundles that the program opens by itself. Those that show while the game starts have one each.</summary>
public static class VistaJobs
{
    public const string TITLE = "loading_title";
    const string PREFIX = "loading_", LATE_BUNDLE = "add_icon_5", CODE = "Modelling Scenery Cast Vistas";
    const int WIDTH = 1920, HEIGHT = 1080, LATE = 2;

    public static IEnumerable<ContentJob> All() => VistaBook.All.Select(Job);

    /// <summary>The chapters' pages. Each is read when it is first shown.</summary>
    public static IEnumerable<ContentJob> Pages() => Road.Titles.Select(title => PageJob(MapPages.Of(title.Chapter), title.Chapter));

    /// <summary>Null if there is no great picture of that name.</summary>
    public static ContentJob? Find(string name) =>
        name.StartsWith(PREFIX) || name.StartsWith(MapPages.PREFIX) ? All().Concat(Pages()).FirstOrDefault(job => job.Name == name) : null;

    static ContentJob PageJob(Vista page, int chapter) =>
        new(page.Name, page.Name, context => Photograph.Take(page, MapPages.WIDTH, MapPages.HEIGHT, context))
        {
            Code = CODE, Chapter = chapter, Cost = page.Cost,
        };

    static ContentJob Job(Vista vista) => new(vista.IsLate ? LATE_BUNDLE : vista.Name, vista.Name, context => Photograph.Take(vista, WIDTH, HEIGHT, context))
    {
        Code = CODE, Chapter = vista.IsLate ? LATE : vista.Name == TITLE ? 0 : 1, Cost = vista.Cost,
    };
}
