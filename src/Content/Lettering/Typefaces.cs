using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Quarnel.Engine;

namespace Quarnel.Content.Lettering;

/// <summary>The game's fonts: its own face, cut from letters.txt, for titles, and Inter for text.</summary>
public static class Typefaces
{
    const string LETTERS = "Lettering/letters.txt";

    /// <summary>The program needs them before it opens any other bundle.</summary>
    public static IEnumerable<ContentJob> Jobs() =>
    [
        Carved("Quarnel Carved", Pen.SemiBold),
        Carved("Quarnel Carved Bold", Pen.Black),
        Inter("Inter", "Inter-Medium.ttf"),
        Inter("Inter Bold", "Inter-Bold.ttf"),
    ];

    /// <summary>A font that needs no building, for what is said before anything is built.</summary>
    public static byte[] PlainText => FromPackage("Inter-Medium.ttf");

    static ContentJob Carved(string name, Pen pen) => new(ContentPlan.BUILT_IN, name, _ => new TextAsset(TrueType.Write(new(ContentFiles.Text(LETTERS), pen))))
    {
        Code = "Lettering", Inputs = pen + ContentFiles.Text(LETTERS), Cost = 0.5f,
    };

    static ContentJob Inter(string name, string file) => new(ContentPlan.BUILT_IN, name, _ => new TextAsset(FromPackage(file))) { Code = "Lettering", Inputs = file };

    /// <summary>
    /// The font's package hides its files in the only resource of its library: an index of their paths, then the files.
    /// </summary>
    static byte[] FromPackage(string file)
    {
        using var library = new PEReader(ContentFiles.Open("Inter.dll"));
        var code = library.GetMetadataReader();
        var resource = code.ManifestResources.Select(code.GetManifestResource).Single(one => code.GetString(one.Name) == "!AvaloniaResources");
        var section = library.GetSectionData(library.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        var content = section.GetContent((int)resource.Offset, section.Length - (int)resource.Offset).ToArray();

        using var reader = new BinaryReader(new MemoryStream(content));
        reader.ReadInt32();                                     // length of the resource
        var files = reader.ReadInt32() + (int)reader.BaseStream.Position;
        reader.ReadInt32();                                     // version of the index
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (path, offset, size) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
            if (path.EndsWith(file)) return content[(files + offset)..(files + offset + size)];
        }
        throw new FileNotFoundException($"The package of Inter holds no {file}.");
    }
}
