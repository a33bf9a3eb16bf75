/*
 * Checks how localized texts are looked up in CSV tables and how the language is chosen, announced
 * and remembered. Source places a set of tables in the world, and the static Locale answers from
 * the sources placed there.
 */
namespace Quarnel.Tests;

public sealed class LocaleTests : WorldTest
{
    static LocaleSource Source(params LocaleTable[] tables)
    {
        var template = Node.Template("Localization");
        // The tables are set on a template, whose components do not run, so the copy already has
        // them when it is created.
        template.Add<LocaleSource>().languages = [.. tables];
        return template.Copy().Get<LocaleSource>()!;
    }

    static LocaleTable Table(string language, string code, string rows) => new() { language = language, code = code, texts = new("key,text\n" + rows) };

    [Fact]
    public void Texts_come_from_the_first_source_that_has_the_key()
    {
        Source(Table("English", "en", "A,\"one, \"\"two\"\"\nthree\"\nEMPTY,"));
        var second = Source(Table("English", "en", "A,other\r\nB,last"));
        Assert.Equal("one, \"two\"\nthree", Locale.Text("A"));
        Assert.Equal("last", Locale.Text("B"));
        Assert.True(Locale.Find("EMPTY", out var empty) && empty == "");
        // The header row must not be taken for a text.
        Assert.False(Locale.Find("key", out _));
        Node.DestroyNow(second.Node);
        Assert.Null(Locale.Text("B"));
    }

    [Fact]
    public void The_remembered_language_comes_back_and_labels_hear_of_a_switch()
    {
        var tables = new[] { Table("German", "de", "A,eins"), Table("English", "en", "A,one"), Table("Hebrew", "he", "A,אחד 1") };
        Source(tables);
        var switches = 0;
        Locale.Changed += () => switches++;
        Assert.Equal(("English", "en"), (Locale.Language, Locale.LanguageCode));
        Assert.False(Locale.Select("Klingon"));
        Assert.True(Locale.Select("Hebrew", remember: true));
        // The refused Klingon raises no event.
        Assert.Equal(1, switches);
        // Right-to-left text is wrapped in the Unicode isolate marks U+2067 and U+2069.
        Assert.True(Locale.Find("A", out var isolated, fixRightToLeft: true) && isolated == "\u2067אחד 1\u2069");
        Settings.Save();
        // A new world over the same files stands for a restart; the choice survives because
        // Settings.Save wrote it.
        using (new Visit(new World { Files = World.Files }))
        {
            Source(tables);
            Assert.Equal("Hebrew", Locale.Language);
        }
    }
}
