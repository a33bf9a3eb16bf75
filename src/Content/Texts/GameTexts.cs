using System.Collections.Frozen;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>The game's texts by key. Each group of keys ("STARTUP/READY") has its own file beside this one.</summary>
public static class GameTexts
{
    const string LANGUAGE = "English", CODE = "en", TEMPLATE = "Localization";

    [ProcessWide("read from the program itself")]
    static readonly FrozenDictionary<string, string> s_texts = ContentFiles.In("Texts").SelectMany(path => Csv.Rows(ContentFiles.Text(path)).Skip(1))
        .ToFrozenDictionary(row => row[0], row => row[1]);

    public static IReadOnlyDictionary<string, string> All => s_texts;

    /// <summary>The texts and the template that brings them in: the program carries them, and the bundle may hold newer ones.</summary>
    public static IEnumerable<ContentJob> Jobs() => new[] { ContentPlan.BUILT_IN, "locals" }
        .Select(bundle => new ContentJob(bundle, TEMPLATE, _ => Pack()) { Code = "Texts", Inputs = Table });

    static string Table => string.Concat(ContentFiles.In("Texts").Select((path, index) => index == 0 ? ContentFiles.Text(path) : WithoutHeadings(ContentFiles.Text(path))));
    static string WithoutHeadings(string csv) => csv[(csv.IndexOf('\n') + 1)..];

    static BundleEntry[] Pack()
    {
        var texts = new TextAsset(Table) { Name = LANGUAGE };
        var template = Node.Template(TEMPLATE);
        template.Add<LocaleSource>().languages.Add(new() { language = LANGUAGE, code = CODE, texts = texts });
        return [AssetFormat.Pack(texts), AssetFormat.Pack(template)];
    }
}
