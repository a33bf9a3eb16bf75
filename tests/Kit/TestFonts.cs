/*
 * Registers two weights of Inter, read from the resources of a library that is itself embedded in
 * the test assembly. Read treats the library as a plain PE file and never loads it as code. Each
 * font is extracted once per process, and Add hands over the same bytes at every call.
 */
using System.Reflection.PortableExecutable;
using Quarnel.Ui;

namespace Quarnel.Tests;

/// <summary>Inter, out of its package: an index of paths, offsets and sizes, then the files.</summary>
public static class TestFonts
{
    static readonly Lazy<byte[]> s_plain = new(() => Read("Inter-Regular.ttf")), s_bold = new(() => Read("Inter-SemiBold.ttf"));

    public static void Add()
    {
        Fonts.Add(Fonts.TEXT, s_plain.Value);
        Fonts.Add(Fonts.TEXT + " Bold", s_bold.Value);
    }

    static byte[] Read(string file)
    {
        using var library = new PEReader(typeof(TestFonts).Assembly.GetManifestResourceStream("Inter.dll")!);
        var place = library.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress;
        var resource = library.GetSectionData(place).GetContent();
        using var reader = new BinaryReader(new MemoryStream([.. resource]));
        reader.ReadInt32();                                     // the resource's own size
        // The length just read leaves out the two numbers before the index: 1,000 bytes of index
        // put the first file at 1,008.
        var files = reader.ReadInt32() + 2 * sizeof(int);       // they begin after the index
        reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (path, offset, size) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
            // The whole entry is read before it is skipped, or the next would begin in the wrong
            // place.
            if (!path.EndsWith(file, StringComparison.Ordinal)) continue;
            reader.BaseStream.Position = files + offset;
            return reader.ReadBytes(size);
        }
        throw new FileNotFoundException(file);
    }
}
