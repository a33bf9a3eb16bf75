/*
 * Init reads two sheets into lists in which an entry is repeated by its weight, so an even draw
 * from the list is a weighted one. Tips and pictures share Draw, which filters by category, passes
 * over the names that a StringRecorder remembers and records the new one. Lists and recorders live
 * in World.State; until Init has run the lists are empty and draws give null.
 */
namespace Quarnel;

/// <summary>Tips and pictures for the loading screen, drawn by weight, without those of the last times.</summary>
public static class TipMgr
{
    const string RECENT_TIPS_KEY = "RecentTips", RECENT_IMAGES_KEY = "RecentImages";
    const int RECENT_TIPS_COUNT = 5, RECENT_IMAGES_COUNT = 3, FIND_TRY_COUNT_MAX = 10, MOST_WEIGHT = 100;

    public sealed record TipInfo(string text, string category, int weight);

    public sealed record ImageInfo(string image, string category, int weight)
    {
        public Vector4 backgroundColor, frameColor, ghostBarColor, progressForegroundColor, progressBackgroundColor, progressThumbColor;
    }

    sealed class Shared
    {
        // An entry stands here as often as its weight says.
        public List<TipInfo> s_tips = [];
        public List<ImageInfo> s_images = [];
        public readonly StringRecorder s_tipRecorder = new(RECENT_TIPS_KEY, RECENT_TIPS_COUNT), s_imageRecorder = new(RECENT_IMAGES_KEY, RECENT_IMAGES_COUNT);
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Looks at the tips alone, and stays false if no tip row has a text and a weight above 0.
    /// </summary>
    public static bool IsInit => S.s_tips.Count > 0;

    public static void Init()
    {
        S.s_tips = Load("Tip", "LocTagText", static (sheet, tab, row, text) =>
            new TipInfo(text, sheet.GetString(tab, "Category", row, ""), WeightOf(sheet, tab, row)), static tip => tip.weight);
        S.s_images = Load("LoadingImage", "Image", ReadImage, static image => image.weight);
    }

    /// <summary>
    /// The index counts repeated entries: a first picture of weight 3 takes indexes 0 to 2. Outside
    /// the list the result is null.
    /// </summary>
    public static ImageInfo? GetImage(int index) => S.s_images.ElementAtOrDefault(index);

    public static ImageInfo? GetRandomImage(string? category) => Draw(S.s_images, category, static i => i.category, static i => i.image, S.s_imageRecorder, leavesOne: true);

    public static string? GetRandomTip(string? category) => Draw(S.s_tips, category, static t => t.category, static t => t.text, S.s_tipRecorder, leavesOne: false)?.text;

    static List<T> Load<T>(string name, string key, Func<Spreadsheet, string, int, string, T> read, Func<T, int> weight)
    {
        var (sheet, all) = (new Spreadsheet(name, null), new List<T>());
        // Rows with an empty key are skipped, and an entry of weight 0 is added zero times, so it
        // can't be drawn.
        foreach (var (tab, row) in sheet.Rows)
            if (sheet.GetString(tab, key, row, "") is { Length: > 0 } id && read(sheet, tab, row, id) is var entry) all.AddRange(Enumerable.Repeat(entry, weight(entry)));
        return all;
    }

    static ImageInfo ReadImage(Spreadsheet sheet, string tab, int row, string image)
    {
        return new(image, sheet.GetString(tab, "Category", row, ""), WeightOf(sheet, tab, row))
        {
            backgroundColor = Colour("Color", "183076FF"), frameColor = Colour("Frame Color", "00183A5B"), ghostBarColor = Colour("Ghost Bar Color", "273B9D2B"),
            progressForegroundColor = Colour("Progress Foreground Color", "F9AC4BFF"), progressBackgroundColor = Colour("Progress Background Color", "273B9DFF"),
            progressThumbColor = Colour("Progress Thumb Color", "FFBF18FF"),
        };

        Vector4 Colour(string column, string usual) => QUtility.ToColor(sheet.GetString(tab, column, row, usual));
    }

    /// <summary>
    /// A negative weight would make Enumerable.Repeat throw, and the upper bound limits a row to
    /// 100 entries.
    /// </summary>
    static int WeightOf(Spreadsheet sheet, string tab, int row) => Math.Clamp(sheet.GetInt(tab, "Random Weight", row, 1), 0, MOST_WEIGHT);

    /// <param name="leavesOne">Whether something is drawn even when there are just as many recent ones as candidates.</param>
    static T? Draw<T>(List<T> all, string? category, Func<T, string> categoryOf, Func<T, string> nameOf, StringRecorder recorder, bool leavesOne) where T : class
    {
        var candidates = string.IsNullOrEmpty(category) ? all : all.FindAll(entry => categoryOf(entry) == category);
        if (candidates.Count == 0) return null;
        var recent = recorder.GetRecords();
        // For pictures, three recent names and three candidates of weight 1 give a slice of the
        // last two, so one candidate stays free. Tips are shortened only when the recent names
        // outnumber the candidates, so with five of each all five can be excluded and the result
        // is null.
        var isShortened = leavesOne ? recent.Length >= candidates.Count : recent.Length > candidates.Count;
        var excluded = isShortened ? recent[^(candidates.Count - 1)..] : recent;
        // Draws at random instead of filtering, so ten unlucky tries give null even if a free
        // candidate exists; callers must expect that.
        for (var i = 0; i < FIND_TRY_COUNT_MAX; i++)
        {
            var drawn = QUtility.GetRandom(candidates)!;
            if (excluded.Contains(nameOf(drawn))) continue;
            recorder.UpdateRecords([.. recent, nameOf(drawn)]);
            return drawn;
        }
        return null;
    }
}
