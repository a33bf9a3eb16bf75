namespace Quarnel.Engine;

/// <summary>Addresses that lead to files instead of servers.</summary>
static class LocalFiles
{
    /// <summary>The status of what came without a server.</summary>
    public const int FOUND = 0;

    /// <summary>Begins the addresses of what came with the program, where that lies in no folder.</summary>
    public const string PACKAGE = "package://";

    const string FILE = "file://";

    public static bool Holds(string address) => address.StartsWith(PACKAGE) || address.StartsWith(FILE);

    public static byte[] Read(string address, World world)
    {
        using var file = Open(address, world);
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    public static Stream Open(string address, World world) =>
        address.StartsWith(FILE)
            ? File.OpenRead(new Uri(address).LocalPath)
            : world.Package.Open(PathIn(address)) ?? throw new FileNotFoundException($"There is no file at {address}.");

    static string PathIn(string address) => Uri.UnescapeDataString(address[PACKAGE.Length..]).TrimStart('/');
}
